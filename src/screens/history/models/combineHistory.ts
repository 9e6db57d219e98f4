// No screen uses this; see `../state/historySelectors.ts`.

import sortBy from 'lodash/sortBy'
import type { StoredTx } from 'chain-sdk'
import { HISTORY } from '@/constants/history'
import type { ReceiveHistoryRow } from '@/screens/coins/models/historyEntry'
import { Decimal } from '@/utils/numbers/decimal'
import { DECENTRALIZED_RECEIVE_TYPES, type BridgeHistory } from './BridgeHistoryModel'
import {
  getFeeFromTxHistory,
  isReceived,
  normalizeHistoriesFromApi,
  tokenEntry,
  type BridgeEntry,
  type ChainEntry,
  type CoinUnits,
  type MergedTx,
  type NormalizedHistoryItem,
} from './normalizeHistory'

/** Metadata types of the network's answers. */
const REWARD_RESPONSE = 45
const WITHDRAWAL_RESPONSE = 94
const SHIELD_RESPONSES: readonly unknown[] = [25, 251, 271, 273, 81]

/** The account's own transaction that a received one answers, if any. */
const requestOf = ({ metaData, isMintedToken, txID }: ReceiveHistoryRow) => {
  if (metaData?.Type === REWARD_RESPONSE) return metaData.TxRequest
  if (metaData?.Type === WITHDRAWAL_RESPONSE) return metaData.RequestedTxID
  return !metaData?.Type && isMintedToken ? txID : undefined
}

/** Stored transactions, less those whose answer has come, then the received ones. */
export const mergeReceiveAndLocalHistory = ({
  localHistory = [],
  receiveHistory = [],
}: {
  localHistory?: readonly StoredTx[]
  receiveHistory?: readonly ReceiveHistoryRow[]
}): MergedTx[] => {
  const all = [...localHistory, ...receiveHistory]
  try {
    const answered = new Set(all.filter(isReceived).flatMap(tx => requestOf(tx) || []))
    return [...localHistory.filter(({ txID }) => !answered.has(txID)), ...receiveHistory]
  } catch (error) {
    console.debug('MERGE_RECEIVE_AND_LOCAL_HISTORY', error)
    return all
  }
}

/** Never below 0; digits where a number would lose some. */
const less = (amount: number | string, ...fees: number[]) => {
  const rest = fees.reduce((left, fee) => left.minus(fee || 0), new Decimal(amount || 0))
  return rest.gt(Number.MAX_SAFE_INTEGER) ? rest.toFixed() : Math.max(rest.toNumber(), 0)
}

/** An unshield with what its transaction on this chain tells about it. */
const fold = (unshield: BridgeEntry, tx: ChainEntry): BridgeEntry => {
  const { fee, isUseTokenFee } = getFeeFromTxHistory(tx)
  const folded = { ...unshield, isUnshieldTx: true as const }
  if (DECENTRALIZED_RECEIVE_TYPES.some(type => type === tx.metaDataType)) {
    return { ...folded, burnTokenFee: isUseTokenFee ? fee : 0, burnPrivacyFee: isUseTokenFee ? 0 : fee }
  }
  const isKnownToBridge = Number(unshield.amount) && tx.status !== HISTORY.STATUS_CODE.PENDING
  const [amount, fees] = isKnownToBridge ? [unshield.amount!, [fee]] : [tx.amount, [fee, unshield.tokenFee]]
  return { ...folded, amount: less(amount, ...(isUseTokenFee ? fees : [])) }
}

/** Times that can't be read come last. */
const age = ({ time }: { time?: string | number }) => -new Date(time ?? NaN).getTime() || Infinity

interface CoinHistories extends CoinUnits {
  histories: readonly MergedTx[]
  historiesFromApi?: readonly BridgeHistory[]
}

/** A coin's transactions with its shields and unshields, each event once, newest first; empty after a failure. */
export const combineHistory = ({
  histories,
  historiesFromApi,
  ...coin
}: CoinHistories): (NormalizedHistoryItem | ReceiveHistoryRow)[] => {
  try {
    const bridge = normalizeHistoriesFromApi({ historiesFromApi, ...coin })
    const requests = new Set<unknown>(bridge.flatMap(({ quorlanTx }) => quorlanTx || []))
    const chain: (ChainEntry | ReceiveHistoryRow)[] = []
    for (const tx of histories) {
      if (isReceived(tx)) {
        if (!SHIELD_RESPONSES.includes(tx.metaData?.Type) || !requests.has(tx.metaData?.RequestedTxID)) chain.push(tx)
        continue
      }
      const entry = tokenEntry(tx, coin)
      const place = bridge.findIndex(({ quorlanTxID }) => quorlanTxID === entry.quorlanTxID)
      if (place < 0) chain.push(entry)
      else bridge[place] = fold(bridge[place]!, entry)
    }
    return sortBy([...bridge, ...chain], age)
  } catch (error) {
    console.debug(error)
    return []
  }
}
