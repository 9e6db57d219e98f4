/*
 * Renders the currency drawing and passes the caller's SVG props on.
 */
import type { SvgProps } from 'react-native-svg'
import { currency } from './drawings/settings'
import { Picture } from './Picture'

const CurrencyIcon = (props: SvgProps) => <Picture drawing={currency} {...props} />

export default CurrencyIcon
