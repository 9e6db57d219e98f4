/*
 * Shows the `separator` drawing unchanged, with nothing for callers to set.
 */
import { separator } from './drawings/settings'
import { Picture } from './Picture'

const SeparatorIcon = () => <Picture drawing={separator} />

export default SeparatorIcon
