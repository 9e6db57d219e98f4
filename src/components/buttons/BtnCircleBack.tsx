/*
 * Sets the circled back icon in a 34 by 34 box; callers may replace the label.
 */
import CircleBack from '@/components/icons/CircleBack'
import IconBox, { type IconButtonProps } from './IconBox'

const box = { width: 34, height: 34 }

const BtnCircleBack = (props: IconButtonProps) => (
  <IconBox box={box} accessibilityLabel="Back" {...props}>
    <CircleBack />
  </IconBox>
)

export default BtnCircleBack
