/*
 * Renders the mint drawing as it is, without taking props.
 */
import { mint } from './drawings/menu'
import { Picture } from './Picture'

const MintIcon = () => <Picture drawing={mint} />

export default MintIcon
