/*
 * Renders the decimal digits drawing as it is, without taking props.
 */
import { decimalDigits } from './drawings/settings'
import { Picture } from './Picture'

const DecimalDigitIcon = () => <Picture drawing={decimalDigits} />

export default DecimalDigitIcon
