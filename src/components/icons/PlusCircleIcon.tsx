/*
 * Draws a white outlined circle holding a plus; caller props are spread last, so a passed `stroke`
 * or `width` wins.
 */
import Svg, { Circle, Path, type SvgProps } from 'react-native-svg'
import { COLORS } from '@/theme/colors'

const PlusCircleIcon = (props: SvgProps) => (
  <Svg width={21} height={20} viewBox="0 0 21 20" fill="none" stroke={COLORS.white} strokeWidth={1.5} {...props}>
    <Circle cx={10.5} cy={10} r={9} />
    <Path d="M10.5 6v8M6.5 10h8" strokeLinecap="round" />
  </Svg>
)

export default PlusCircleIcon
