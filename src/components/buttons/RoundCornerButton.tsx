import { StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import Button, { type ButtonProps } from './Button'

interface RoundCornerButtonProps extends ButtonProps {
  /** The same as `isLoading`. */
  loading?: boolean
}

const styles = StyleSheet.create({
  button: { borderRadius: 8, backgroundColor: COLORS.blue5, height: 50, width: '100%' },
  title: { fontSize: FONT.SIZE.medium, ...FONT.STYLE.medium },
})

/** The button of a screen's main action. While loading it shows a spinner and takes no presses. */
const RoundCornerButton = ({
  title = '',
  style,
  titleStyle,
  loading = false,
  isLoading = loading,
  disabled = false,
  ...rest
}: RoundCornerButtonProps) => (
  <Button
    title={title}
    style={[styles.button, style]}
    titleStyle={[styles.title, titleStyle]}
    isLoading={isLoading}
    isAsync={isLoading}
    disabled={isLoading || disabled}
    {...rest}
  />
)

export default RoundCornerButton
