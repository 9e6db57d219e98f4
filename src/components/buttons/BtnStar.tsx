/*
 * Shows one flag as both the star's colour and the spoken checked state. The caller owns it and
 * changes it in `onPress`.
 */
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import StarIcon from '@/components/icons/StarIcon'

interface BtnStarProps extends TouchableOpacityProps {
  isBlue?: boolean
}

const BtnStar = ({ isBlue = false, ...rest }: BtnStarProps) => (
  <TouchableOpacity accessibilityLabel="Follow" accessibilityRole="checkbox" aria-checked={isBlue} {...rest}>
    <StarIcon isBlue={isBlue} />
  </TouchableOpacity>
)

export default BtnStar
