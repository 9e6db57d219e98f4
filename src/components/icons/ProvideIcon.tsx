/*
 * Shows the `provide` drawing and hands the caller's SVG props on to `Picture`.
 */
import type { SvgProps } from 'react-native-svg'
import { provide } from './drawings/menu'
import { Picture } from './Picture'

const ProvideIcon = (props: SvgProps) => <Picture drawing={provide} {...props} />

export default ProvideIcon
