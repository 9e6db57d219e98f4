/*
 * Shows the `power` drawing at its own size and takes no props.
 */
import { power } from './drawings/menu'
import { Picture } from './Picture'

const PowerIcon = () => <Picture drawing={power} />

export default PowerIcon
