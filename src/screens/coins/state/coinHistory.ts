import type { Thunk } from '@/utils/store/state'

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

interface CoinOfHistory {
  symbol?: string
  externalSymbol?: string
  decimals?: number
  shadeDecimals?: number
}

/** What a coin's history needs of the histories feature. */
export interface CoinHistory {
  /** The account's stored transactions of the opened coin, and of QIV. */
  loadTokenHistory: () => Thunk<Promise<readonly HistoryEntry[]>>
  loadAccountHistory: () => Thunk<Promise<readonly HistoryEntry[]>>
  /** Shields and unshields of the opened coin; nothing for a coin that has none. */
  getHistoryFromApi: () => Thunk<Promise<readonly HistoryEntry[] | undefined>>
  mergeReceiveAndLocalHistory: (lists: {
    localHistory?: readonly HistoryEntry[]
    receiveHistory?: readonly ReceiveHistoryRow[]
  }) => readonly HistoryEntry[]
  /** QIV's entries as screens show them. */
  normalizeData: (list: readonly HistoryEntry[], decimals?: number, shadeDecimals?: number) => readonly HistoryEntry[]
  /** The same for every other coin, with its shields and unshields, newest first. */
  combineHistory: (
    lists: { histories: readonly HistoryEntry[]; historiesFromApi?: readonly HistoryEntry[] } & CoinOfHistory,
  ) => readonly HistoryEntry[]
}

const none = () => async () => []

/**
 * The histories feature reads the opened coin, so it stands above the coins and puts its own functions in when it
 * loads: `Object.assign(coinHistory, { loadTokenHistory, … })`. Until then a coin shows what it received.
 */
export const coinHistory: CoinHistory = {
  loadTokenHistory: none,
  loadAccountHistory: none,
  getHistoryFromApi: none,
  mergeReceiveAndLocalHistory: ({ localHistory = [], receiveHistory = [] }) => [...localHistory, ...receiveHistory],
  normalizeData: list => list,
  combineHistory: ({ histories }) => histories,
}
