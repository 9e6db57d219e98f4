import Text, { type TextProps } from '@/components/core/Text'
import { THEME } from '@/theme/presets'
import Button, { type ButtonProps } from './Button'

interface ButtonExtensionProps extends Omit<ButtonProps, 'children'> {
  /** Further properties of the title's text. */
  titleProps?: TextProps
}

/** A button whose title takes all the properties of a text. */
const ButtonExtension = ({ title, titleStyle, titleProps, ...rest }: ButtonExtensionProps) => (
  <Button {...rest}>
    <Text {...titleProps} style={[THEME.opacityButton.buttonText, titleStyle, titleProps?.style]}>
      {title}
    </Text>
  </Button>
)

export default ButtonExtension
