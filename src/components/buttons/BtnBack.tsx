/*
 * Sets the back icon in a 32 by 32 box; callers may replace the label.
 */
import BackIcon from '@/components/icons/BackIcon'
import IconBox, { type IconButtonProps } from './IconBox'

const box = { width: 32, height: 32 }

const BtnBack = (props: IconButtonProps) => (
  <IconBox box={box} accessibilityLabel="Back" {...props}>
    <BackIcon />
  </IconBox>
)

export default BtnBack
