/*
 * Renders the hamburger drawing and passes the caller's SVG props on.
 */
import type { SvgProps } from 'react-native-svg'
import { hamburger } from './drawings/keychain'
import { Picture } from './Picture'

const HamburgerIcon = (props: SvgProps) => <Picture drawing={hamburger} {...props} />

export default HamburgerIcon
