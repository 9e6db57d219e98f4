/*
 * Lets the sender take out a share of a pool or the fees that it has earned there. Both requests
 * bring no coins in, so `check` compares the amount with what the pool holds for the sender.
 * `effect` then takes it from the pool, pays it out and records an accepted row, while `refused`
 * records a rejected one.
 */
import { MetadataType, OLDER_EXCHANGE_ADDRESS, QIVIDSTR } from 'chain-sdk/protocol'
import { amountIn, mustPay, refuse, textIn, type Request, type RequestTable } from '../chain/requests'
import { feesOf, removeLiquidity, withdrawFee } from '../exchange/engine/liquidity'
import { both, sideOf } from '../exchange/engine/pool'
import { positiveIn, secondsOf, senderOf, type OlderState } from './state'

const rowOf = (request: Request, status: string) => ({
  id: request.id,
  requestTx: request.id,
  lockTime: secondsOf(request),
  status,
})

export const withdrawalRequests = (state: OlderState): RequestTable => {
  // The coins stay in the order in which the request names them, which need not be the pool's;
  // `expected` follows the same order.
  const readRemoval = (request: Request) => {
    const coins = both(index => textIn(request, `TokenID${index + 1}`))
    return {
      coins,
      pool: state.poolOf(...coins),
      share: positiveIn(request, 'Share'),
      expected: both(index => amountIn(request, `Amount${index + 1}`)),
    }
  }
  // The amounts must come in the request's order of coins, since they are paired with its token
  // ids here.
  const removalRow = (request: Request, status: string, [amount1, amount2]: bigint[]) => {
    const [tokenId1, tokenId2] = readRemoval(request).coins
    return { ...rowOf(request, status), tokenId1, tokenId2, amount1: Number(amount1), amount2: Number(amount2) }
  }

  const readFee = (request: Request) => ({
    pool: state.poolOf(QIVIDSTR, textIn(request, 'TokenID')),
    amount: positiveIn(request, 'Amount'),
  })
  // Fees are paid in QIV, so it is the first token here; the second only tells which pool they
  // came from.
  const feeRow = (request: Request, status: string) => {
    const { pool, amount } = readFee(request)
    return { ...rowOf(request, status), tokenId1: QIVIDSTR, tokenId2: pool.tokens[1], amount: Number(amount) }
  }

  return {
    [MetadataType.EXCHANGE_WITHDRAWAL]: {
      address: OLDER_EXCHANGE_ADDRESS,
      check: request => {
        mustPay(request, [])
        const { pool, share } = readRemoval(request)
        // An account without an entry in the pool has 0. Taking out the whole share is allowed.
        if (share > (pool.shares.get(senderOf(request))?.units ?? 0n))
          refuse('This is more than your share of the pool.')
      },
      effect: (request, block) => {
        const { coins, pool, share } = readRemoval(request)
        const taken = removeLiquidity(pool, senderOf(request), share)
        // `taken` goes by the sides of the pool. If the request names BTC before QIV, its first
        // amount is `taken[1]` and its second `taken[0]`.
        const amounts = both(index => taken[sideOf(pool, coins[index])!])
        // Each coin is paid on its own, so that the row can name a payment for each.
        const [responseTx1, responseTx2] = both(index => block.pay(request.from, [[coins[index], amounts[index]]]))
        state.removals.add(request, { ...removalRow(request, 'accepted', amounts), responseTx1, responseTx2 })
      },
      // Nothing was taken out, so the row shows the amounts that the request expected.
      refused: request => state.removals.add(request, removalRow(request, 'rejected', readRemoval(request).expected)),
    },

    [MetadataType.EXCHANGE_FEE_WITHDRAWAL]: {
      address: OLDER_EXCHANGE_ADDRESS,
      check: request => {
        mustPay(request, [])
        const { pool, amount } = readFee(request)
        // An account without earned QIV counts as 0, and exactly what was earned may be taken.
        if (amount > (feesOf(pool, senderOf(request)).get(QIVIDSTR) ?? 0n)) refuse('This is more than you have earned.')
      },
      effect: (request, block) => {
        const { pool, amount } = readFee(request)
        withdrawFee(pool, senderOf(request), QIVIDSTR, amount)
        const respondTx = block.pay(request.from, [[QIVIDSTR, amount]])
        state.feeWithdrawals.add(request, { ...feeRow(request, 'accepted'), respondTx })
      },
      refused: request => state.feeWithdrawals.add(request, feeRow(request, 'rejected')),
    },
  }
}
