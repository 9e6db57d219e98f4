/*
 * Sends the requests that add, create or remove liquidity and those that withdraw a share's fees.
 * Each action names its payment and passes it with the client call to `send`, which adds the
 * payer's address and lets `payOnce` or `claimOnce` guard the call. A payment has several names
 * where its amounts can shift with the price, so that a repeat is recognised by any one of them.
 */
import {
  isMaybeSent,
  type ContributeRequest,
  type RemoveLiquidityRequest,
  type ShadeDexV3,
  type WithdrawFeesRequest,
} from 'chain-sdk'
import { reset } from '@/components/form/state/formSlice'
import { followIncoming } from '@/screens/coins/state/tokenActions'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { claimOnce, payOnce, type Payment } from '@/services/payOnce'
import type { Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { formConfigsContribute, formConfigsCreatePool, formConfigsRemovePool } from './liquidityConstants'

export type NewPoolRequest = Omit<ContributeRequest, 'poolPairID' | 'nftID'>

/** Rejects when it fails. After "may have been sent" the form is emptied, so that nothing invites another try. */
const send =
  (
    [payment, ...otherNames]: [Payment, ...Payment[]],
    call: (client: ShadeDexV3) => Promise<unknown>,
    form?: { formName: string },
    once: typeof payOnce = payOnce,
  ): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { paymentAddress } = defaultAccountSelector(getState())
    // The address makes the same request by another account a payment of its own.
    const withPayer = (name: Payment) => [...name, paymentAddress]
    const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    try {
      await once(withPayer(payment), () => call(client), otherNames.map(withPayer))
    } catch (error) {
      if (form && isMaybeSent(error)) dispatch(reset(form.formName))
      // The caller must still learn of the failure, even when the form has been emptied.
      throw error
    }
  }

/**
 * Each name holds one amount, with its own coin put first. After 20 AAA and 30 USD, a try with 20
 * and 31 shares the first name, and one with 21 and 30 the second.
 */
const contribute = (request: ContributeRequest, form: { formName: string }) =>
  send(
    [
      ['contribute', request.poolPairID, request.tokenId1, request.tokenId2, String(request.amount1)],
      ['contribute', request.poolPairID, request.tokenId2, request.tokenId1, String(request.amount2)],
    ],
    client => client.createContributeTxs(request),
    form,
  )

export const actionContribute = (request: ContributeRequest) => contribute(request, formConfigsContribute)

/** The empty pool id asks for a new pool, and the client takes a free ticket. */
export const actionCreateNewPool = ({ fee, tokenId1, tokenId2, amount1, amount2, amp }: NewPoolRequest) =>
  contribute({ fee, tokenId1, tokenId2, amount1, amount2, poolPairID: '', amp }, formConfigsCreatePool)

export const actionRemoveContribute = (request: RemoveLiquidityRequest) => {
  // The words "first" and "second" keep equal numbers of the two coins apart, and both apart from
  // a share amount.
  const removal = ['remove-liquidity', request.poolPairID, request.nftID]
  return send(
    [
      [...removal, String(request.shareAmount)],
      [...removal, 'first', String(request.amount1)],
      [...removal, 'second', String(request.amount2)],
    ],
    client => client.createAndSendWithdrawContributeRequestTx(request),
    formConfigsRemovePool,
  )
}

export const actionWithdrawFeeLP =
  (request: WithdrawFeesRequest): Thunk<Promise<void>> =>
  dispatch => {
    // `showPaid` runs whether the claim succeeds or fails, while the outcome itself is passed on
    // to the caller.
    const showPaid = dispatch(followIncoming(request.withdrawTokenIDs ?? []))
    // The name has no amount: a claim is known by its pool and ticket alone.
    const payment = ['withdraw-pool-fees', request.poolPairID, request.nftID]
    const claim = send([payment], client => client.createAndSendWithdrawLPFeeRequestTx(request), undefined, claimOnce)
    return dispatch(claim).finally(showPaid)
  }
