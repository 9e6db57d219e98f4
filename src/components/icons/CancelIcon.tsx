/*
 * Renders the cancel drawing and passes the caller's SVG props on.
 */
import type { SvgProps } from 'react-native-svg'
import { cancel } from './drawings/results'
import { Picture } from './Picture'

const CancelIcon = (props: SvgProps) => <Picture drawing={cancel} {...props} />

export default CancelIcon
