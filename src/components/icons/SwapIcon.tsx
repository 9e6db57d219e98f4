/*
 * Shows the two-coloured `swap` drawing with the caller's SVG props applied.
 */
import type { SvgProps } from 'react-native-svg'
import { swap } from './drawings/general'
import { Picture } from './Picture'

const SwapIcon = (props: SvgProps) => <Picture drawing={swap} {...props} />

export default SwapIcon
