/*
 * Renders the pancake drawing in a square of `size`, 50 by default.
 */
import { pancake } from './drawings/keychain'
import { Picture } from './Picture'

const PancakeIcon2 = ({ size = 50 }: { size?: number }) => <Picture drawing={pancake} width={size} height={size} />

export default PancakeIcon2
