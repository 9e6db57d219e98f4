/*
 * Shows the `stake` drawing with its own size and colour.
 */
import { stake } from './drawings/menu'
import { Picture } from './Picture'

const StakeIcon = () => <Picture drawing={stake} />

export default StakeIcon
