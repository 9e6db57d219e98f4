import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

interface PillButtonProps extends TouchableOpacityProps {
  text?: string
  /** Is laid over the pill's own look, which `style` replaces. */
  btnStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  pill: {
    height: 40,
    minWidth: 75,
    paddingHorizontal: 16,
    borderRadius: 20,
    marginBottom: 4,
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: COLORS.lightGrey19,
  },
  text: { ...FONT.STYLE.medium, fontSize: 15, color: COLORS.black },
})

const PillButton = ({ text = '', btnStyle, ...rest }: PillButtonProps) => (
  <TouchableOpacity style={[styles.pill, btnStyle]} {...rest}>
    <Text style={styles.text}>{text}</Text>
  </TouchableOpacity>
)

export default PillButton
