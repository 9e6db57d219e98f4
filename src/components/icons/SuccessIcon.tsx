/*
 * Paints the whole `success` drawing in `fill`, or keeps its own colours without one.
 */
import { success } from './drawings/results'
import { Picture } from './Picture'

const SuccessIcon = ({ fill }: { fill?: string }) => <Picture drawing={success} paint={fill} />

export default SuccessIcon
