/*
 * Checks unshield orders and turns them into request bodies with the service's own field names.
 * Two calls ask for an offer through `apiServiceClient`, and two report a finished transaction
 * through `tellApiService`; all of them draw on the same small field builders. The checks come
 * before the request, so a bad order rejects and nothing is sent. No state is kept here: the
 * caller carries the offer's `ID` over to `withdraw` inside `userFeesData`.
 */
import { CONSTANT_COMMONS } from '@/constants/commons'
import { apiServiceClient } from '@/services/apiServiceClient'
import { tellApiService } from '@/services/tellApiService'
import { toNumber } from '@/utils/numbers/userNumber'
import type {
  CentralizedUnshield,
  DecentralizedOrder,
  DecentralizedUnshield,
  FeeChoice,
  UnshieldOrder,
  UserFeesData,
} from '../models/unshield'

interface Signed {
  signPublicKeyEncode?: string
}

const WITHDRAW_ADDRESS = 2

/**
 * Refuses any falsy value, so undefined, '' and the number 0 fail, while the string '0' passes.
 * Amounts therefore need `isAmount` as well.
 */
const demand = (value: unknown, message: string): void => {
  if (!value) throw new Error(message)
}

/**
 * `Number('')` is 0 and `Number('x')` is NaN, so empty, zero and unreadable amounts are all
 * refused here.
 */
const isAmount = (amount: number) => Number.isFinite(amount) && amount !== 0

const checkOrder = ({ paymentAddress, tokenId, originalAmount }: UnshieldOrder): void => {
  demand(paymentAddress, 'Missing payment address')
  demand(tokenId, 'Missing token id')
  demand(isAmount(Number(originalAmount)), 'Invalid amount')
}

/**
 * The BEP20 flag wins over the currency type: type 3 with the flag set still gives 'bsc'.
 */
const bridgeOf = ({ isBep20Token, currencyType }: DecentralizedOrder) =>
  isBep20Token || currencyType === CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE.BSC_BNB ? 'bsc' : 'eta'

/**
 * Amounts go out as strings: '1,5' becomes '1.5' and 1500 becomes '1500'. Replacing the first
 * comma is enough because the amount carries no grouping.
 */
const orderFields = (order: UnshieldOrder) => ({
  CurrencyType: order.currencyType,
  AddressType: WITHDRAW_ADDRESS,
  // The service reads a decimal point, whatever the user types.
  RequestedAmount: String(order.requestedAmount).replace(',', '.'),
  QuorlanAmount: String(order.originalAmount),
  PaymentAddress: order.paymentAddress,
  WalletAddress: order.walletAddress,
  PrivacyTokenAddress: order.tokenId,
})

const feeFields = ({ isUsedQIVFee, fast2x }: FeeChoice) => ({
  UserFeeSelection: isUsedQIVFee ? 2 : 1,
  UserFeeLevel: fast2x ? 2 : 1,
})

/**
 * Spreading the empty object leaves the field out of the body altogether, instead of sending it
 * blank.
 */
const keyField = ({ signPublicKeyEncode }: Signed) =>
  signPublicKeyEncode ? { SignPublicKeyEncode: signPublicKeyEncode } : {}

/** The bridge's offer for a decentralized coin. */
export const estimateUserFees = async (order: DecentralizedOrder & Signed): Promise<UserFeesData> => {
  if (order.isErc20Token || order.isBep20Token) demand(order.tokenContractID, 'Missing tokenContractID')
  checkOrder(order)
  return apiServiceClient.post<UserFeesData>(`${bridgeOf(order)}/estimate-fees`, {
    TokenID: order.tokenId,
    ...orderFields(order),
    Erc20TokenAddress: order.tokenContractID,
    QuorlanTx: '',
    ...keyField(order),
  })
}

/** The offer for a centralized coin, with the temporary address that takes the coins. */
export const genCentralizedWithdrawAddress = async (
  order: UnshieldOrder & Signed & { memo?: string },
): Promise<UserFeesData> => {
  demand(order.paymentAddress, 'Missing paymentAddress')
  // Required here, whereas `checkOrder` lets a missing wallet address through.
  demand(order.walletAddress, 'Missing walletAddress')
  demand(order.tokenId, 'Missing tokenId')
  demand(isAmount(Number(order.originalAmount)), 'Invalid amount')
  return apiServiceClient.post<UserFeesData>('ota/generate', {
    ...orderFields(order),
    ...(order.memo ? { Memo: order.memo } : {}),
    SignPublicKeyEncode: order.signPublicKeyEncode,
  })
}

/** Reports a burn, so that the bridge pays out. Screens go through `unshieldReports`, which can't lose one. */
export const withdraw = async (burn: DecentralizedUnshield & Signed): Promise<unknown> => {
  demand(burn.burningTxId, 'Missing burningTxId')
  // A BEP20 burn may come without a contract id, although `estimateUserFees` asks for one.
  if (burn.isErc20Token) demand(burn.tokenContractID, 'Missing tokenContractID')
  checkOrder(burn)
  return tellApiService(`${bridgeOf(burn)}/add-tx-withdraw`, {
    ...orderFields(burn),
    Erc20TokenAddress: burn.tokenContractID,
    QuorlanTx: burn.burningTxId,
    ID: burn.userFeesData?.ID,
    ...feeFields(burn),
    ...keyField(burn),
  })
}

/** Reports the transfer that brought a centralized coin and its fee to the temporary address. */
export const updateShadeTokenFee = async (transfer: CentralizedUnshield & Signed): Promise<unknown> => {
  const { fee, paymentAddress, isUsedQIVFee, txId } = transfer
  // A fee of '0' passes the first check as a non-empty string and is stopped by the second.
  if (!isUsedQIVFee) {
    demand(fee, 'Missing fee')
    demand(isAmount(toNumber(fee)), 'Invalid fee')
  }
  demand(paymentAddress, 'Missing paymentAddress')
  demand(txId, 'Missing tx id')
  // The fee fills one field and the other gets '0': 100 paid in QIV gives `PrivacyFee` '100' and
  // `TokenFee` '0'.
  return tellApiService('ota/update-fee', {
    Address: paymentAddress,
    PrivacyFee: isUsedQIVFee ? String(fee) : '0',
    TokenFee: isUsedQIVFee ? '0' : String(fee),
    ID: '',
    ...feeFields(transfer),
    QuorlanTxToPayOutsideChainFee: txId,
    ...keyField(transfer),
  })
}
