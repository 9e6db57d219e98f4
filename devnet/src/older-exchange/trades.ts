/*
 * Trades one coin for another through the older pools. `check` refuses a faulty request, `effect`
 * plans the whole route before it touches a pool, then trades, shares out the fee and pays the
 * sender, and `refused` records a refund. Both outcomes leave a row in `state.trades` through
 * `note`, which reads the request afresh.
 */
import { MetadataType, OLDER_EXCHANGE_ADDRESS, QIVIDSTR } from 'chain-sdk/protocol'
import { amountIn, mustPay, refuse, textIn, type Request, type RequestTable } from '../chain/requests'
import { collectFee } from '../exchange/engine/liquidity'
import { planRoute } from '../exchange/engine/routes'
import { makeTrade } from '../exchange/engine/trade'
import { positiveIn, secondsOf, type OlderState } from './state'

const read = (request: Request) => ({
  sold: textIn(request, 'TokenIDToSell'),
  bought: textIn(request, 'TokenIDToBuy'),
  amount: positiveIn(request, 'SellAmount'),
  minimum: amountIn(request, 'MinAcceptableAmount'),
  fee: amountIn(request, 'TradingFee'),
})

/**
 * Each pool has QIV on side 0, so BTC to ETH takes two steps: BTC (side 1) into QIV, then QIV
 * (side 0) into ETH. A trade with QIV at one end takes one.
 */
export const tradeRequests = (state: OlderState): RequestTable => {
  /** Into QIV and out of it, leaving out the step that QIV itself would be. */
  const routeOf = (sold: string, bought: string) => [
    ...(sold === QIVIDSTR ? [] : [{ pool: state.poolOf(QIVIDSTR, sold), sold: 1 as const }]),
    ...(bought === QIVIDSTR ? [] : [{ pool: state.poolOf(QIVIDSTR, bought), sold: 0 as const }]),
  ]

  const note = (request: Request, status: string, buyAmount: bigint, answer: string) => {
    const { sold, bought, amount, fee } = read(request)
    state.trades.add(request, {
      requestTx: request.id,
      responseTx: [answer],
      sellTokenId: sold,
      sellAmount: Number(amount),
      buyTokenId: bought,
      buyAmount: Number(buyAmount),
      tradingFee: Number(fee),
      requestTime: secondsOf(request),
      status,
    })
  }

  return {
    [MetadataType.EXCHANGE_TRADE]: {
      address: OLDER_EXCHANGE_ADDRESS,
      check: request => {
        const { sold, bought, amount, fee } = read(request)
        mustPay(request, [
          [sold, amount],
          [QIVIDSTR, fee],
        ])
        if (sold === bought) refuse('A trade needs two different coins.')
        // Called only for its refusal when a coin has no pool; the route itself is built again in
        // `effect`.
        routeOf(sold, bought)
      },
      effect: (request, block) => {
        const { sold, bought, amount, minimum, fee } = read(request)
        const steps = planRoute(routeOf(sold, bought), amount) ?? refuse('The pool gives nothing for this amount.')
        const { got } = steps.at(-1)!
        // This must come before `makeTrade`, so that a refused trade leaves the pools as they
        // were.
        if (got < minimum) refuse('The pool gives less than the minimum.')

        // Two pools halve the fee, and the first gets the odd unit.
        const [count, last] = [BigInt(steps.length), BigInt(steps.length - 1)]
        // A fee of 7 over two pools gives (7 + 1 - 0) / 2 = 4 and (7 + 1 - 1) / 2 = 3; over one
        // pool it stays 7.
        steps.forEach((step, index) => {
          makeTrade(step)
          collectFee(step.pool, QIVIDSTR, (fee + last - BigInt(index)) / count)
        })
        note(request, 'accepted', got, block.pay(request.from, [[bought, got]]))
      },
      // Nothing was bought, so the row shows the minimum that was asked for.
      refused: (request, { refund }) => note(request, 'refund', read(request).minimum, refund),
    },
  }
}
