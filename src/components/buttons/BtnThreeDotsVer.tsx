/*
 * Puts the vertical dots into an `IconBox` that is 32 high, with a label the caller can override.
 */
import ThreeDotsVerIcon from '@/components/icons/ThreeDotsVerIcon'
import IconBox, { type IconButtonProps } from './IconBox'

const box = { height: 32, marginRight: 12 }

const BtnThreeDotsVer = (props: IconButtonProps) => (
  <IconBox box={box} accessibilityLabel="More" {...props}>
    <ThreeDotsVerIcon />
  </IconBox>
)

export default BtnThreeDotsVer
