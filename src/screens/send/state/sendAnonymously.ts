/*
 * Sends the selected coin from the current account to an address on the chain and builds the
 * receipt from the outcome. Coin, fee and account come from one state snapshot taken before the
 * payment, so the receipt shows what was sent even if the store changes meanwhile.
 */
import { ACCOUNT_CONSTANT, PrivacyVersion } from 'chain-sdk'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { holderOf } from '@/screens/wallet/state/account/holderOf'
import { payOnce } from '@/services/payOnce'
import accountServices from '@/services/wallet/accountServices'
import { formatUtils } from '@/utils/numbers/formatUtils'
import type { Thunk } from '@/utils/store/state'
import { symbolOf, toExactBaseUnits } from '../models/amounts'
import type { ReceiptParams } from '../models/receipt'
import { IN_NETWORK_RECEIVERS } from '../models/receiver'
import { feeDataSelector } from './fee/feeSelectors'
import type { SendValues } from './sendForm'

/** Sends the selected coin to an address on the chain, and gives its receipt. */
export const actionSendAnonymously =
  ({ amount, toAddress, message = '' }: SendValues): Thunk<Promise<ReceiptParams>> =>
  async (_, getState) => {
    const state = getState()
    const coin = selectedPrivacy(state)
    const { tokenId = '', shadeDecimals } = coin
    const { fee, feeUnit, feeShadeDecimals } = feeDataSelector(state)
    const originalAmount = toExactBaseUnits(amount, shadeDecimals)
    // A missing fee counts as 0 and a fraction is dropped: 100.7 becomes 100.
    const originalFee = Math.floor(fee ?? 0)
    const payments = [{ PaymentAddress: toAddress, Amount: originalAmount, Message: message }]
    const request = {
      ...holderOf(state),
      fee: originalFee,
      info: message,
      txType: ACCOUNT_CONSTANT.TX_TYPE.SEND,
      version: PrivacyVersion.ver2,
    }

    // The key names payer, coin, address and amount. Fee and message aren't part of it, so
    // changing only those doesn't make it a different payment.
    const result = await payOnce(['send', coin.paymentAddress, tokenId, toAddress, originalAmount], () =>
      coin.isMainCrypto
        ? accountServices.createAndSendNativeToken({ ...request, qivPayments: payments })
        : accountServices.createAndSendPrivacyToken({ ...request, tokenPayments: payments, tokenID: tokenId }),
    )
    // The result is spread first, so the fields below win over any of the same name. The fee is
    // formatted with the decimals of its own unit, not the coin's.
    return {
      ...result,
      title: 'Sent.',
      toAddress,
      originalAmount,
      shadeDecimals,
      tokenSymbol: symbolOf(coin),
      tokenId,
      fee: formatUtils.amountFull(originalFee, feeShadeDecimals),
      feeUnit,
      keySaveAddressBook: IN_NETWORK_RECEIVERS,
    }
  }
