/*
 * Shows the `speaker` drawing; a caller's `width` or `height` replaces the drawn size.
 */
import type { SvgProps } from 'react-native-svg'
import { speaker } from './drawings/keychain'
import { Picture } from './Picture'

const SpeakerIcon = (props: SvgProps) => <Picture drawing={speaker} {...props} />

export default SpeakerIcon
