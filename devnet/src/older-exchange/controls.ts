import { MetadataType, olderPaymentOf, ownerless, toAmount, type OlderTrade } from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'

const TRADER = ownerless('older trader')

export type OlderExchangeControls = ReturnType<typeof olderControls>

export const olderControls = (chain: NodeChain) => ({
  /**
   * Somebody else sells base units of a coin on the older exchange, which moves its price; `tradingFee` is QIV for its
   * providers. Confirms what is pending first. Gives the request's id.
   */
  olderTrade: (sellTokenID: string, buyTokenID: string, amount: string | number, tradingFee: string | number = 0) => {
    const metadata: OlderTrade = {
      Type: MetadataType.EXCHANGE_TRADE,
      TokenIDToSell: sellTokenID,
      TokenIDToBuy: buyTokenID,
      SellAmount: String(toAmount(amount)),
      MinAcceptableAmount: '0',
      TradingFee: String(toAmount(tradingFee)),
    }
    const coins = olderPaymentOf(metadata)
    for (const [tokenID, due] of coins) chain.give(TRADER, tokenID, due)
    chain.mine()
    return chain.request({ from: TRADER, coins, metadata })
  },
})
