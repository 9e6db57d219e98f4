/*
 * Renders the community drawing and passes the caller's SVG props on.
 */
import type { SvgProps } from 'react-native-svg'
import { community } from './drawings/menu'
import { Picture } from './Picture'

const CommunityIcon = (props: SvgProps) => <Picture drawing={community} {...props} />

export default CommunityIcon
