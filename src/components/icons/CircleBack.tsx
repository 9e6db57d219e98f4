/*
 * Renders the back drawing in the palette's `text1`, with the caller's SVG props spread last.
 */
import type { SvgProps } from 'react-native-svg'
import { useColors } from '@/theme/useColors'
import { back } from './drawings/marks'
import { Picture } from './Picture'

const CircleBack = (props: SvgProps) => <Picture drawing={back} paint={useColors().text1} {...props} />

export default CircleBack
