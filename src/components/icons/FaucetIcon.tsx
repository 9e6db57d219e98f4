/*
 * Renders the faucet drawing as it is, without taking props.
 */
import { faucet } from './drawings/menu'
import { Picture } from './Picture'

const FaucetIcon = () => <Picture drawing={faucet} />

export default FaucetIcon
