import { type ShadeDexV3 } from 'chain-sdk'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { claimOnce, payOnce, payPart } from '@/services/payOnce'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { exact, sumOf } from './units'

export interface StakeRequest {
  fee: number
  tokenID: string
  /** Base units, in digits. */
  tokenAmount: string
  nftID: string
}

export interface UnstakeRequest {
  fee: number
  /** Base units, in digits. */
  unstakingAmount: string
  nftID: string
  stakingTokenID: string
  stakingPoolID: string
}

export interface RewardRequest {
  nftID: string
  stakingTokenID: string
  fee: number
  receiveTokenIDs: string[]
}

interface Kind<Request> {
  name: string
  /** What makes two requests the same payment. */
  sameBy: (request: Request) => [tokenID: string, amountOrTicket: string]
  /** What was asked for, where it is spread over several requests. */
  totalOf?: (requests: readonly Request[]) => string
  once?: typeof payPart
  send: (exchange: ShadeDexV3, request: Request) => Promise<unknown>
}

/** Sends one transaction after the other, all for the account of now. The first failure ends the run. */
const inTurn =
  <Request>({ name, sameBy, totalOf, once = payOnce, send }: Kind<Request>) =>
  (requests: readonly Request[], onSent: () => void): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { paymentAddress } = defaultAccountSelector(getState())
    const exchange = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    const sendAll = async (pay: typeof payPart) => {
      for (const request of requests) {
        await pay([name, paymentAddress, ...sameBy(request)], () => send(exchange, { ...request }))
        onSent()
      }
    }
    const [first, second] = requests
    if (!totalOf || !first || !second) return sendAll(once)
    // A second try spreads the same amount over the stakes that are left, and so in other parts.
    const [tokenID] = sameBy(first)
    await payOnce([name, paymentAddress, tokenID, totalOf(requests)], () => sendAll(payPart))
  }

// The ticket is no part of an amount's sameness: while one is taken by a request in doubt, a second try gets another.

export const actionStake = inTurn<StakeRequest>({
  name: 'pool-stake',
  sameBy: ({ tokenID, tokenAmount }) => [tokenID, tokenAmount],
  send: (exchange, request) => exchange.stakeCreateRequestTx(request),
})

export const actionUnstake = inTurn<UnstakeRequest>({
  name: 'pool-unstake',
  sameBy: ({ stakingTokenID, unstakingAmount }) => [stakingTokenID, unstakingAmount],
  totalOf: requests => exact(sumOf(requests.map(({ unstakingAmount }) => unstakingAmount))).toFixed(),
  send: (exchange, request) => exchange.stakeWithdrawRequestTx(request),
})

export const actionWithdrawRewards = inTurn<RewardRequest>({
  name: 'pool-reward',
  sameBy: ({ stakingTokenID, nftID }) => [stakingTokenID, nftID],
  once: claimOnce,
  send: (exchange, request) => exchange.stakeWithdrawRewardRequestTx(request),
})
