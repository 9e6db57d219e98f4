/*
 * Shows the `security` drawing unchanged, with nothing for callers to set.
 */
import { security } from './drawings/settings'
import { Picture } from './Picture'

const SecurityIcon = () => <Picture drawing={security} />

export default SecurityIcon
