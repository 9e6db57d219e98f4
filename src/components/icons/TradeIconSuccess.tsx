/*
 * Shows the `tradeSuccess` drawing and passes the caller's SVG props on to `Picture`.
 */
import type { SvgProps } from 'react-native-svg'
import { tradeSuccess } from './drawings/results'
import { Picture } from './Picture'

const TradeIconSuccess = (props: SvgProps) => <Picture drawing={tradeSuccess} {...props} />

export default TradeIconSuccess
