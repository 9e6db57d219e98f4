/*
 * Renders the paper-with-plus drawing and passes the caller's SVG props on.
 */
import type { SvgProps } from 'react-native-svg'
import { paperPlus } from './drawings/keychain'
import { Picture } from './Picture'

const PaperPlusIcon = (props: SvgProps) => <Picture drawing={paperPlus} {...props} />

export default PaperPlusIcon
