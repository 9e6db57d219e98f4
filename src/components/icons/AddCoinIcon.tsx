/*
 * Renders the add-coin drawing, with the caller's SVG props spread after it.
 */
import type { SvgProps } from 'react-native-svg'
import { addCoin } from './drawings/keychain'
import { Picture } from './Picture'

const AddCoinIcon = (props: SvgProps) => <Picture drawing={addCoin} {...props} />

export default AddCoinIcon
