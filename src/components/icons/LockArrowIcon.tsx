/*
 * Renders the lock-with-arrows drawing and passes the caller's SVG props on.
 */
import type { SvgProps } from 'react-native-svg'
import { lockArrows } from './drawings/keychain'
import { Picture } from './Picture'

const LockArrowIcon = (props: SvgProps) => <Picture drawing={lockArrows} {...props} />

export default LockArrowIcon
