import type { TokenVersion } from './types'

/** `time` is milliseconds and amounts are base units in all four lists of a history. */
interface HistoryRow {
  txId: string
  txType: number
  txTypeStr: string
  time: number
  amount: number | string
  status: number
  statusStr: string
  /** A sealed one is opened when this is first read, so spreading thousands of rows is slow. */
  memo?: string
}
export interface SentTx extends HistoryRow {
  tokenID: string
  /** QIV base units */
  fee: number | string
  receiverAddress?: string
  senderSeal?: string
}
export interface ReceivedTx extends HistoryRow {
  tokenID: string
  /** JSON text of the metadata, with `Type`; "" without metadata */
  metaData: string
}
export interface BridgeTx {
  id: number
  tokenID: string
  txType: number
  txTypeStr: string
  isShieldTx: boolean
  /** 0 central; 1 and 2 decentral */
  decentralized: number
  currencyType: number
  status: number
  statusMessage: string
  /** HTML text */
  statusDetail: string
  time: number
  expiredAt?: number
  quorlanAmount: number | string
  /** in the outside chain's units, as `tokenFee` */
  receivedAmount: number | string
  tokenFee: number | string
  /** QIV base units, as `outchainFee` */
  inchainFee: number | string
  outchainFee: number | string
  isShielding: boolean
  isExpiredShieldCentralized: boolean
  canResumeExpiredShield: boolean
  canRetryInvalidAmountShield: boolean
  cancelable: boolean
  userPaymentAddress: string
  erc20TokenAddress: string
  /** complete web addresses, as `outChainTx` and `txReceive` */
  inChainTx: string
  outChainTx: string
  txReceive: string
  memo?: string
  address: string
  minShield?: number | string
}
export interface PortalTx extends HistoryRow {
  tokenID: string
  reqTxID: string
  externalTxID: string
  /** QIV base units */
  fee: number | string
  /** base units of the coin */
  externalFee: number | string
  confirmations?: number
  quorlanAddress: string
  externalAddress: string
}
export interface TxsHistory {
  txsTransactor: SentTx[]
  txsReceiver: ReceivedTx[]
  txsShadeToken: BridgeTx[]
  txsPortal: PortalTx[]
  /** The bridge or the portal couldn't be asked: its list is the last one that it gave, or empty. */
  isPartial?: boolean
}

export interface TxsHistoryRequest extends TokenVersion {
  isShadeToken?: boolean
  /** Gets a long history with its newest transactions only, before the others are read. Not called for a short one. */
  onNewest?: (history: TxsHistory) => void
}

/** A transaction as the account keeps it in storage, for the older lists and the report. */
export interface StoredTx {
  txID: string
  time: number
  isIn: boolean
  receivers: string[]
  amountNativeToken: number | string
  amountShadeToken: number | string
  feeNativeToken: number | string
  feeShadeToken: number | string
  tokenSymbol: string
  tokenID: string
  /** 0 is pending; see `ConfirmedTx` */
  status: number
  metaData?: { Type: number }
  info?: string
  /** A sealed one is opened when this is first read. */
  memo?: string
}
