/*
 * Fills the shared button body with a colour. The styles apply in order: `background`, then the
 * disabled look, then `wrapperStyle`, which has the last word even while disabled.
 */
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { presetButtonStyles as styles, type PresetButtonProps } from './presetButtonStyles'

interface BtnPrimaryProps extends PresetButtonProps {
  /**
   * An empty title draws no text element.
   */
  background?: string
}

/** The filled button of a screen's main action. */
const BtnPrimary = ({
  title,
  background = COLORS.blue5,
  wrapperStyle,
  textStyle,
  disabled = false,
  ...rest
}: BtnPrimaryProps) => (
  <TouchableOpacity
    {...rest}
    disabled={disabled}
    style={[styles.body, { backgroundColor: background }, disabled && styles.disabled, wrapperStyle]}
  >
    {title !== '' && <Text style={[styles.primaryText, textStyle]}>{title}</Text>}
  </TouchableOpacity>
)

export default BtnPrimary
