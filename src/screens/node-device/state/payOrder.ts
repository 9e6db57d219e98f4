import { ACCOUNT_CONSTANT, PrivacyVersion, type TxResult } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { payOnce } from '@/services/payOnce'
import accountServices from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'
import type { PlacedOrder } from '../models/order'

/** Sends the order's amount from the account in use, with the order's id as the memo. */
export const actionPayOrder =
  ({ orderId, paymentAddress, amount, coin, fee }: PlacedOrder): Thunk<Promise<TxResult>> =>
  (_, getState) => {
    const account = defaultAccountSelector(getState())
    const payments = [{ PaymentAddress: paymentAddress, Amount: amount, Message: orderId }]
    const request = {
      wallet: walletSelector(getState()),
      account,
      fee: fee.value,
      info: orderId,
      txType: ACCOUNT_CONSTANT.TX_TYPE.SEND,
      version: PrivacyVersion.ver2,
    }
    // Another try is a new order, with an address and an amount of its own. So one payment in doubt holds back every
    // order of the account.
    return payOnce(['node-order', account.PaymentAddress], () =>
      coin.tokenId === QIV_ID
        ? accountServices.createAndSendNativeToken({ ...request, qivPayments: payments })
        : accountServices.createAndSendPrivacyToken({ ...request, tokenPayments: payments, tokenID: coin.tokenId }),
    )
  }
