/*
 * Renders the paper drawing and passes the caller's SVG props on.
 */
import type { SvgProps } from 'react-native-svg'
import { paper } from './drawings/keychain'
import { Picture } from './Picture'

const PaperIcon = (props: SvgProps) => <Picture drawing={paper} {...props} />

export default PaperIcon
