/** The bridge's fee in base units: `Level1` is the normal one, `Level2` buys a faster payout where that is offered. */
export interface FeeLevels {
  Level1?: number | string
  Level2?: number | string
}

/** The bridge's offer for one unshield. */
export interface UserFeesData {
  /** Names the withdraw session. */
  ID?: number | string
  /** Where the bridge's fee is paid; an answer without it is no offer. */
  FeeAddress?: string
  /** Centralized coins: the temporary address that takes the coins. */
  Address?: string
  /** In QIV. */
  PrivacyFees?: FeeLevels | null
  /** In the coin itself. */
  TokenFees?: FeeLevels | null
}

/** What leaves the chain, and where to. */
export interface UnshieldOrder {
  /** In whole coins, in the user's number format, without grouping. */
  requestedAmount: number | string
  /** The same in base units. */
  originalAmount: number | string
  /** On the outside chain. */
  paymentAddress: string
  /** The user's own payment address. */
  walletAddress?: string
  tokenId: string
  currencyType?: number
}

/** A coin of Ethereum or Binance Smart Chain. */
export interface DecentralizedOrder extends UnshieldOrder {
  /** Empty for those chains' own coins. */
  tokenContractID?: string
  isErc20Token?: boolean
  isBep20Token?: boolean
}

export interface FeeChoice {
  userFeesData?: UserFeesData | null
  /** The bridge's fee is paid in QIV, not in the coin. */
  isUsedQIVFee: boolean
  fast2x: boolean
}

/** A burn that the bridge has to hear of. */
export interface DecentralizedUnshield extends DecentralizedOrder, FeeChoice {
  burningTxId: string
  externalSymbol?: string
}

/** A transfer to a temporary address that the bridge has to hear of. */
export interface CentralizedUnshield extends FeeChoice {
  /** The network fee, in base units. */
  fee: number | string
  /** The temporary address. */
  paymentAddress: string
  txId: string
}

export type UnshieldQueueItem = DecentralizedUnshield | CentralizedUnshield
