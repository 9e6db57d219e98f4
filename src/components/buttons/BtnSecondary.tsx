/*
 * Puts a theme-coloured border round the shared button body. The disabled look and then
 * `wrapperStyle` come after the outline and can override it.
 */
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'
import { presetButtonStyles as styles, type PresetButtonProps } from './presetButtonStyles'

/** The outlined twin of `BtnPrimary`, for the second action. */
const BtnSecondary = ({ title, wrapperStyle, textStyle, disabled = false, ...rest }: PresetButtonProps) => {
  // Built at every render, because the border colour comes from a hook; the white ground is fixed.
  const outline = { backgroundColor: COLORS.white, borderWidth: 1, borderColor: useColors().borderBtnSecondary }
  return (
    <TouchableOpacity
      {...rest}
      disabled={disabled}
      style={[styles.body, outline, disabled && styles.disabled, wrapperStyle]}
    >
      <Text style={[styles.secondaryText, textStyle]}>{title}</Text>
    </TouchableOpacity>
  )
}

export default BtnSecondary
