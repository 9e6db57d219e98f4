/** One entry of a coin's history, whatever it was made from. */
export interface HistoryEntry {
  id?: string | number
  time?: string | number
  type?: number
  [field: string]: unknown
}

/** One transaction in which the account received the coin. */
export interface ReceiveHistoryRow extends HistoryEntry {
  id: string
  quorlanTxID: string
  txID: string
  /** Date and time in UTC. */
  time: string
  isPrivacy: boolean
  /** Base units. */
  amount?: number | string
  tokenId: string
  serialNumbers: readonly string[]
  metaData: { Type?: number; TxRequest?: string; RequestedTxID?: string } | null
  privacyCustomTokenProofDetail?: unknown
  isMintedToken: boolean
  /** SEND or RECEIVE. */
  type: number
  shadeDecimals?: number
  decimals?: number
  symbol?: string
  status: number
  isHistoryReceived: true
}
