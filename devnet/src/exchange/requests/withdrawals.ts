/*
 * Handles what a ticket may take out of a pool, liquidity or fees. The checks demand that no coins
 * come with the request; the effects take the amounts out of the pool, pay them to the sender and
 * file the outcome under the sender's public key. Refused requests are filed too, with zero or
 * empty amounts.
 */
import { EXCHANGE_ADDRESS, ExchangeType, type WireRequest } from 'chain-sdk/protocol'
import { mustPay, refuse, type Coins, type Request, type RequestTable } from '../../chain/requests'
import { feesOf, removeLiquidity, withdrawFees } from '../engine/liquidity'
import { both, type Both } from '../engine/pool'
import type { ExchangeState } from '../state'
import { digitsByToken, outcomeOf, poolIn, positiveIn, senderOf } from './reading'

/** What providers take out of a pool: their part of the reserves, and their fees. */
export const withdrawalRequests = (state: ExchangeState): RequestTable => {
  // Reads only the pool's id and tokens and the share that the request names, not what the ticket
  // still holds, so it serves after a removal as well as for a refused request.
  const noteRemoval = (request: Request, outcome: WireRequest, amounts: Both<bigint>) => {
    const { id, tokens } = poolIn(state, request)
    state.removals.add(senderOf(request), {
      ...outcome,
      poolId: id,
      nftId: request.ticket,
      share: String(positiveIn(request, 'Share')),
      tokenId1: tokens[0],
      tokenId2: tokens[1],
      amount1: String(amounts[0]),
      amount2: String(amounts[1]),
    })
  }

  const noteFees = (request: Request, outcome: WireRequest, fees: Coins) =>
    state.feeWithdrawals.add(senderOf(request), {
      ...outcome,
      poolId: poolIn(state, request).id,
      nftId: request.ticket,
      withdrawTokens: digitsByToken(fees),
    })

  return {
    [ExchangeType.REMOVE_LIQUIDITY]: {
      address: EXCHANGE_ADDRESS,
      ticket: true,
      check: request => {
        mustPay(request, [])
        // A ticket without an entry holds 0n, and since the requested share must be above 0, it is
        // refused.
        const held = poolIn(state, request).shares.get(request.ticket)?.units ?? 0n
        if (positiveIn(request, 'Share') > held) refuse('The ticket does not hold so large a share of this pool.')
      },
      effect: (request, block) => {
        const pool = poolIn(state, request)
        const amounts = removeLiquidity(pool, request.ticket, positiveIn(request, 'Share'))
        const coins = both(side => [pool.tokens[side], amounts[side]] as const)
        noteRemoval(request, outcomeOf(request, 'completed', block.pay(request.from, coins)), amounts)
      },
      // A valid request brings no coins, so the outcome is a plain rejection with no answer
      // listed, unlike a swap, which is refunded.
      refused: request => noteRemoval(request, outcomeOf(request, 'rejected'), [0n, 0n]),
    },

    [ExchangeType.WITHDRAW_FEES]: {
      address: EXCHANGE_ADDRESS,
      ticket: true,
      check: request => {
        mustPay(request, [])
        if (!feesOf(poolIn(state, request), request.ticket).size) refuse('This share has no fees to withdraw.')
      },
      effect: (request, block) => {
        // The fees that leave the pool are the very coins that are paid out and noted, so the
        // history can not differ from the payment.
        const fees = withdrawFees(poolIn(state, request), request.ticket)
        noteFees(request, outcomeOf(request, 'completed', block.pay(request.from, fees)), fees)
      },
      refused: request => noteFees(request, outcomeOf(request, 'rejected'), new Map()),
    },
  }
}
