/*
 * Renders the curved arrow drawing and passes the caller's SVG props on.
 */
import type { SvgProps } from 'react-native-svg'
import { arrowCurved } from './drawings/keychain'
import { Picture } from './Picture'

const ArrowCurved = (props: SvgProps) => <Picture drawing={arrowCurved} {...props} />

export default ArrowCurved
