/*
 * Swaps one coin for another along a route of pools and keeps a history of how swaps ended. The
 * check settles what does not hang on prices: coins, route and payment. The effect plans the
 * trades, tests fee and minimum against the pools of that moment, then trades and pays. Completed
 * and refunded swaps are recorded by the same function, which reads the request again.
 */
import { EXCHANGE_ADDRESS, ExchangeType, QIVIDSTR, type WireRequest } from 'chain-sdk/protocol'
import { amountIn, mustPay, refuse, textIn, type Request, type RequestTable } from '../../chain/requests'
import { isEnoughFee, shareFee } from '../engine/fees'
import { legsOf, planRoute } from '../engine/routes'
import { makeTrade } from '../engine/trade'
import type { ExchangeState } from '../state'
import { outcomeOf, poolNamed, positiveIn, senderOf } from './reading'

export const swapRequests = (state: ExchangeState): RequestTable => {
  const read = (request: Request) => {
    const sellID = textIn(request, 'SellTokenID')
    const buyID = textIn(request, 'BuyTokenID')
    const feeID = textIn(request, 'FeeTokenID')
    if (feeID !== sellID && feeID !== QIVIDSTR) refuse('The fee is paid in QIV or in the coin that is sold.')
    const { Route: ids } = request.metadata
    // A missing or malformed route becomes an empty list and is left for legsOf to judge; an
    // unknown id within a list is refused at once.
    const pools = Array.isArray(ids) ? ids.map(id => poolNamed(state, id)) : []
    const legs = legsOf(pools, sellID, buyID) ?? refuse('The route does not lead from the one coin to the other.')
    const [amount, fee] = [positiveIn(request, 'SellAmount'), positiveIn(request, 'Fee')]
    return { sellID, buyID, feeID, pools, legs, amount, fee, least: amountIn(request, 'MinAccept') }
  }

  const note = (request: Request, outcome: WireRequest, bought: bigint) => {
    const { sellID, buyID, feeID, pools, amount, fee, least } = read(request)
    state.swaps.add(senderOf(request), {
      ...outcome,
      sellTokenId: sellID,
      buyTokenId: buyID,
      sellAmount: String(amount),
      minAccept: String(least),
      bought: String(bought),
      feeTokenId: feeID,
      fee: String(fee),
      route: pools.map(({ id }) => id),
    })
  }

  return {
    [ExchangeType.SWAP]: {
      address: EXCHANGE_ADDRESS,
      check: request => {
        const { sellID, feeID, amount, fee } = read(request)
        mustPay(request, [
          [sellID, amount],
          [feeID, fee],
        ])
      },
      // Prices count only here: until its block, those before it may move them either way.
      effect: (request, block) => {
        const { sellID, buyID, feeID, pools, legs, amount, fee, least } = read(request)
        if (!isEnoughFee(state.poolsByToken, sellID, amount, feeID, fee)) refuse('The trading fee is too low.')
        const trades = planRoute(legs, amount) ?? refuse('The pools can not serve this amount.')
        const { got } = trades.at(-1)!
        if (got < least) refuse('The price has moved: the swap would give less than its minimum.')

        // The refusals above come before the first trade, so a swap that fails on its fee, route
        // or price has moved no pool. The tick follows its trade to note the new price, and counts
        // the first coin: what was paid when side 0 is sold, what was got otherwise.
        for (const trade of trades) {
          makeTrade(trade)
          state.tick(trade.pool, block.time, trade.sold ? trade.got : trade.paid)
        }
        shareFee(pools, feeID, fee)
        note(request, outcomeOf(request, 'completed', block.pay(request.from, [[buyID, got]])), got)
      },
      // The refund is listed as the answer, while bought is 0 because no trade took place.
      refused: (request, { refund }) => note(request, outcomeOf(request, 'refunded', refund), 0n),
    },
  }
}
