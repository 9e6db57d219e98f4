import { close } from './drawings/general'
import { Picture } from './Picture'

/** The view box grows with the surface, so the cross keeps its size and its place from the top left corner. */
const CloseIcon = ({ size = 24 }: { size?: number }) => (
  <Picture drawing={close} width={size} height={size} viewBox={`0 0 ${size} ${size}`} />
)

export default CloseIcon
