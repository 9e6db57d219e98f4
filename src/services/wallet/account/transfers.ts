import {
  PrivacyVersion,
  type AmountLike,
  type PaymentInfo,
  type TxHandler,
  type TxHashHandler,
  type TxResult,
} from 'chain-sdk'
import { accountOperation, type AccountRequest } from '../accountOperation'

/** What all transactions have in common. Amounts are base units; the fee is always paid in QIV. */
interface SendRequest extends AccountRequest {
  fee: AmountLike
  info?: string
  metadata?: object
  /** Seals the memos of the QIV payments for their receivers; true when left out. */
  isEncryptMessage?: boolean
  /** One of `ACCOUNT_CONSTANT.TX_TYPE`. */
  txType: number
  /** Gets the signed transaction before it is sent. */
  txHandler?: TxHandler
  /** Gets the transaction's id once it is accepted. */
  txHashHandler?: TxHashHandler
  version: number
}

export interface NativeTokenSend extends SendRequest {
  qivPayments: PaymentInfo[]
}

export interface PrivacyTokenSend extends SendRequest {
  tokenID: string
  tokenPayments: PaymentInfo[]
  /** QIV beside the token, such as a service's fee. */
  qivPayments?: PaymentInfo[]
  /** As `isEncryptMessage`, for the memos of the token payments. */
  isEncryptMessageToken?: boolean
}

/** Sends QIV. The account's progress starts from 0 and ends at 100. */
export const createAndSendNativeToken = accountOperation<NativeTokenSend, TxResult>(
  {
    label: 'createAndSendNativeToken-',
    checks: {
      wallet: 'required',
      account: 'required',
      qivPayments: 'required paymentInfoList',
      fee: 'required amount',
      info: 'string',
      isEncryptMessage: 'boolean',
      metadata: 'object',
      txType: 'required number',
      version: 'required number',
    },
    defaults: { isEncryptMessage: true },
  },
  async (accountWallet, request) => {
    const { info, qivPayments, fee } = request
    const { metadata, isEncryptMessage, txType, txHandler, txHashHandler, version } = request
    await accountWallet.resetProgressTx()
    return accountWallet.createAndSendNativeToken({
      transfer: { info, qivPayments, fee },
      extra: { metadata, isEncryptMessage, txType, txHandler, txHashHandler, version },
    })
  },
)

/** Sends a token, with QIV payments beside it where there are any. */
export const createAndSendPrivacyToken = accountOperation<PrivacyTokenSend, TxResult>(
  {
    label: 'createAndSendPrivacyToken-',
    checks: {
      wallet: 'required',
      account: 'required',
      qivPayments: 'paymentInfoList',
      tokenPayments: 'required paymentInfoList',
      fee: 'required amount',
      info: 'string',
      tokenID: 'required string',
      metadata: 'object',
      isEncryptMessage: 'boolean',
      isEncryptMessageToken: 'boolean',
      txType: 'required number',
      version: 'required number',
    },
    defaults: { isEncryptMessage: true, isEncryptMessageToken: true },
  },
  async (accountWallet, request) => {
    const { info, qivPayments, tokenPayments, fee, tokenID } = request
    const { metadata, isEncryptMessage, isEncryptMessageToken, txType, txHandler, txHashHandler, version } = request
    await accountWallet.resetProgressTx()
    return accountWallet.createAndSendPrivacyToken({
      transfer: { info, qivPayments, tokenPayments, fee, tokenID },
      extra: { metadata, isEncryptMessage, isEncryptMessageToken, txType, txHandler, txHashHandler, version },
    })
  },
)

export interface MintRequest extends AccountRequest {
  fee: number
  info?: string
  tokenName: string
  tokenSymbol: string
  /** Digits, in base units. */
  tokenAmount: string
  version?: number
}

/** Makes a new token. The account itself gets all of it. */
export const createSendInitShadeToken = accountOperation<MintRequest, TxResult & { tokenID: string }>(
  {
    label: 'createSendInitShadeToken-',
    checks: {
      account: 'required',
      wallet: 'required',
      fee: 'required number',
      info: 'string',
      tokenName: 'required string',
      tokenSymbol: 'required string',
      tokenAmount: 'required string',
      version: 'required number',
    },
    defaults: { version: PrivacyVersion.ver2 },
  },
  (accountWallet, { fee, info, tokenName, tokenSymbol, tokenAmount, version }) =>
    accountWallet.createAndSendInitTokenTx({
      transfer: { fee, info, tokenPayments: [{ Amount: tokenAmount, PaymentAddress: accountWallet.PaymentAddress }] },
      extra: { tokenName, tokenSymbol, version },
    }),
)
