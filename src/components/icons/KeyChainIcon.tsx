/*
 * Renders the key chain drawing as it is, without taking props.
 */
import { keyChain } from './drawings/menu'
import { Picture } from './Picture'

const KeyChainIcon = () => <Picture drawing={keyChain} />

export default KeyChainIcon
