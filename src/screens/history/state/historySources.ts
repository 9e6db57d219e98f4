import type { HistoryEntry, ReceiveHistoryRow } from '@/screens/coins/models/historyEntry'
import type { Thunk } from '@/utils/store/state'

// Stand-ins: until the stored transactions and the bridge's records are read, a coin shows what it received.

type Entries = readonly HistoryEntry[]

/** The account's stored transactions of the opened coin. */
export const loadTokenHistory = (): Thunk<Promise<Entries>> => async () => []

/** The account's stored transactions of QIV. */
export const loadAccountHistory = (): Thunk<Promise<Entries>> => async () => []

/** Shields and unshields of the opened coin; nothing for a coin that has none. */
export const getHistoryFromApi = (): Thunk<Promise<Entries | undefined>> => async () => []

export const mergeReceiveAndLocalHistory = ({
  localHistory = [],
  receiveHistory = [],
}: {
  localHistory?: Entries
  receiveHistory?: readonly ReceiveHistoryRow[]
}): Entries => [...localHistory, ...receiveHistory]

/** QIV's entries as screens show them. */
export const normalizeData = (list: Entries, _decimals?: number, _shadeDecimals?: number): Entries => list

interface CoinHistories {
  histories: Entries
  historiesFromApi?: Entries
  symbol?: string
  externalSymbol?: string
  decimals?: number
  shadeDecimals?: number
}

/** The same for every other coin, with its shields and unshields. */
export const combineHistory = ({ histories }: CoinHistories): Entries => histories
