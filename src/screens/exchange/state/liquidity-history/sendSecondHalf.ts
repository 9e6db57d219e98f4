import { ACCOUNT_CONSTANT } from 'chain-sdk'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { refuseUnread } from '@/screens/coins/state/tokenActions'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { payOnce } from '@/services/payOnce'
import { Decimal } from '@/utils/numbers/decimal'
import type { Thunk } from '@/utils/store/state'
import type { SecondHalfOffer } from '../../models/liquidityHistoryViews'
import { actionGetShadeDexV3Inst, requireClient } from '../client'

const sendSecondHalf =
  ({ tokenId, poolId, pairHash, nftId, amp }: SecondHalfOffer, contributedAmount: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    dispatch(refuseUnread(getPrivacyDataByTokenID(getState())(tokenId)))
    const payer = defaultAccountSelector(getState()).PaymentAddress
    const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    // A refund and a retry count as one payment: after either, the other would be left waiting alone.
    await payOnce(['second half', payer, pairHash], () =>
      client.createAndSendContributeRequestTx({
        transfer: { fee: ACCOUNT_CONSTANT.MAX_FEE_PER_TX, tokenID: tokenId },
        extra: { poolPairID: poolId || '', pairHash, contributedAmount, nftID: nftId, amplifier: amp || 0 },
      }),
    )
  }

/** One more unit of the coin that waits can't make a pair with it, so the exchange gives both back. */
export const actionRefundContribution = (offer: SecondHalfOffer) => sendSecondHalf(offer, '1')

/** Sends the half that never arrived. */
export const actionRetryContribution = (offer: SecondHalfOffer) =>
  sendSecondHalf(offer, new Decimal(offer.amount).toFixed())
