/*
 * Renders the network drawing as it is, without taking props.
 */
import { network } from './drawings/settings'
import { Picture } from './Picture'

const NetworkIcon = () => <Picture drawing={network} />

export default NetworkIcon
