import type { AmountLike } from '../chain/amounts'
import type { AccountKeyTexts } from '../keys/accountKeys'
import type { SdkStorage } from '../storage'

/** Where an account does its chain work. The app sets all of it again on every use. */
export interface AccountServices {
  /** full node, address */
  rpcClient: string
  storage?: SdkStorage
  coinService: string
  /** pub-sub service: what became of a transaction */
  txService: string
  requestService: string
  apiService: string
  portalService: string
  authToken: string
}

/** An account with all its keys as text. */
export type AccountInfo = { AccountName: string } & AccountKeyTexts

/** One payment of a transaction. Amounts are base units of the coin that is paid. */
export interface PaymentInfo {
  PaymentAddress: string
  Amount: AmountLike
  /** memo for the receiver */
  Message?: string
}

/** Payments beside a burn (a service's fee) come in this spelling. Both spellings are paid everywhere. */
export interface ServicePayment {
  paymentAddress: string
  amount: AmountLike
  message?: string
}

export type Payment = PaymentInfo | ServicePayment

/** Plain and small: screens spread it into their parameters. */
export interface TxResult {
  txId: string
  /** seconds */
  lockTime?: number
  tokenSymbol?: string
}

/** Called with the built and signed transaction and awaited; when it throws, nothing is sent. Its answer decides nothing. */
export type TxHandler = (transaction: { txId: string; rawTx: string }) => unknown
/**
 * Called once when the node has accepted the transaction, before the call resolves; when it throws, the transaction
 * stands. Also called before the call rejects because the transaction may have been sent: keep what claims its coins.
 */
export type TxHashHandler = (transaction: { txId: string }) => unknown

export interface TxExtra {
  metadata?: object
  /** Seals the memos of QIV payments, so that only the receiver can read them. */
  isEncryptMessage?: boolean
  txType?: number
  txHandler?: TxHandler
  txHashHandler?: TxHashHandler
  version?: number
}

export interface NativeTokenRequest {
  transfer: { info?: string; qivPayments: Payment[]; fee: AmountLike }
  extra?: TxExtra
}

export interface PrivacyTokenRequest {
  transfer: { info?: string; qivPayments?: Payment[]; tokenPayments: Payment[]; fee: AmountLike; tokenID: string }
  extra?: TxExtra & { isEncryptMessageToken?: boolean }
}

export interface InitTokenRequest {
  transfer: { fee: AmountLike; info?: string; tokenPayments: Payment[] }
  extra: { tokenName: string; tokenSymbol: string; version?: number }
}

interface BurnTransfer {
  fee: AmountLike
  tokenID: string
  qivPayments?: Payment[]
  info?: string
}
interface BurnExtra {
  /** address on the outside chain */
  remoteAddress: string
  burningType: number
  txHandler?: TxHandler
  txHashHandler?: TxHashHandler
  version?: number
}
export interface BurningRequest {
  transfer: BurnTransfer
  extra: BurnExtra & { burnAmount: AmountLike }
}
export interface PortalUnshieldRequest {
  transfer: BurnTransfer
  extra: BurnExtra & { unshieldAmount: AmountLike }
}

/** What the older, positional burn reads of its token record. */
export interface TokenForm {
  TokenID: string
  Amount: AmountLike
}
export type PositionalBurn = [
  qivPayments: Payment[],
  token: TokenForm,
  nativeFee: AmountLike,
  tokenFee: AmountLike,
  remoteAddress: string,
  burningType: number,
]

export interface StakingRequest {
  transfer: { fee: AmountLike }
  extra?: { version?: number }
}
export interface WithdrawRewardRequest {
  transfer: { fee: AmountLike; tokenID?: string }
  extra?: { version?: number }
}

export interface TradeRequest {
  transfer: { fee: AmountLike }
  extra: {
    tokenIDToBuy: string
    tokenIDToSell: string
    sellAmount: AmountLike
    minAcceptableAmount: AmountLike
    tradingFee: AmountLike
    version?: number
  }
}
export interface ContributionsRequest {
  tokenID1: string
  tokenID2: string
  symbol1: string
  symbol2: string
  contributedAmount1: AmountLike
  contributedAmount2: AmountLike
  fee?: AmountLike
  version?: number
}
export interface ContributionRequest {
  transfer: { fee?: AmountLike; tokenID: string }
  extra: { pairID: string; contributedAmount: AmountLike; version?: number }
}
export interface WithdrawContributionRequest {
  transfer: { fee?: AmountLike }
  extra: {
    withdrawalToken1IDStr: string
    withdrawalToken2IDStr: string
    withdrawalShareAmt: AmountLike
    withdrawalAmount1: AmountLike
    withdrawalAmount2: AmountLike
    version?: number
  }
}
export interface WithdrawContributionFeeRequest {
  transfer: { fee?: AmountLike }
  extra: {
    withdrawalToken1IDStr: string
    withdrawalToken2IDStr: string
    withdrawalFeeAmt: AmountLike
    version?: number
  }
}

export interface TokenVersion {
  tokenID: string
  version?: number
}

/** Maps by token id: the coins, and the access tickets, that the account has held. */
export interface KeyInfo {
  coinindex?: Record<string, unknown>
  nftindex?: Record<string, unknown>
}

export interface SpentCoin {
  SerialNumber: string
}
/** One unspent output. */
export interface CoinRecord {
  /** base units, as digits */
  Value: string
}

/** What the account holds of one token in the old format. */
export interface UnspentCoin {
  tokenID: string
  balance: AmountLike
  unspentCoins: CoinRecord[]
}

export interface ConsolidateRequest {
  transfer: { tokenID: string }
  extra?: { version?: number }
}

export interface ConvertProgress {
  /** milliseconds */
  timeCreate: number
  /** old coins of the token that are still to be converted */
  remainInputCoins: number
  tokenID: string
  txId: string
}

export interface ConvertRequest {
  tokenID: string
  /** Called after each transaction that the node has accepted. */
  txHandler?: (progress: ConvertProgress) => void
}

export interface Page {
  offset: number
  limit: number
}
