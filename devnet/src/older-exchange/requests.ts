import { EXCHANGE_ADDRESS, MetadataType, QIVIDSTR } from 'chain-sdk/protocol'
import { amountIn, mustPay, textIn, type RequestTable } from '../chain/requests'

/** The older exchange takes only trades that pay what they claim. It has no pools yet, so it answers none. */
export const olderExchangeRequests: RequestTable = {
  [MetadataType.EXCHANGE_TRADE]: {
    address: EXCHANGE_ADDRESS,
    check: request =>
      mustPay(request, [
        [textIn(request, 'TokenIDToSell'), amountIn(request, 'SellAmount')],
        [QIVIDSTR, amountIn(request, 'TradingFee')],
      ]),
    effect: () => {},
  },
}
