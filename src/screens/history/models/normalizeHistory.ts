// No screen uses this; see `../state/viewItems.ts`.

import type { StoredTx } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { HISTORY } from '@/constants/history'
import type { ReceiveHistoryRow } from '@/screens/coins/models/historyEntry'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'
import type { BridgeHistory } from './BridgeHistoryModel'

/** The coin that a list belongs to. */
export interface CoinUnits {
  /**
   * Every field is optional because a coin may be listed before its record is known; the entries
   * below then carry undefined for what is missing.
   */
  symbol?: string
  externalSymbol?: string
  decimals?: number
  shadeDecimals?: number
}

/** A stored transaction or a received one. */
export type MergedTx = StoredTx | ReceiveHistoryRow

/**
 * The flag must be present and truthy: a row with `isHistoryReceived: false` is still treated as a
 * stored transaction.
 */
export const isReceived = (tx: MergedTx): tx is ReceiveHistoryRow => 'isHistoryReceived' in tx && !!tx.isHistoryReceived

/**
 * Holds what QIV and token entries share; the callers add amount, symbol and memo, which they read
 * from different fields. `fee` is NaN when the native fee is missing, and `getFeeFromTxHistory`
 * turns that into 0.
 */
const chainEntry = (tx: StoredTx, { decimals, shadeDecimals }: CoinUnits) => ({
  id: tx.txID,
  quorlanTxID: tx.txID,
  time: tx.time,
  type: tx.isIn ? HISTORY.TYPE.RECEIVE : HISTORY.TYPE.SEND,
  toAddress: tx.receivers?.[0],
  decimals,
  shadeDecimals,
  status: tx.status,
  fee: Number(tx.feeNativeToken),
  isQuorlanTx: true as const,
  metaDataType: tx.metaData?.Type,
})

export type ChainEntry = ReturnType<typeof chainEntry> & {
  amount: number | string
  symbol?: string
  /** The fee where it was paid in the coin itself. */
  feeShadeToken?: number
  memo?: string
}

/**
 * An empty `info` gives way to `memo` here, while `normalizeData` reads `info` alone.
 */
export const tokenEntry = (tx: StoredTx, coin: CoinUnits): ChainEntry => ({
  ...chainEntry(tx, coin),
  amount: tx.amountShadeToken,
  symbol: coin.externalSymbol || coin.symbol || tx.tokenSymbol,
  feeShadeToken: Number(tx.feeShadeToken),
  memo: tx.info || tx.memo,
})

/** QIV's entries, in the given order. */
export const normalizeData = (
  list: readonly MergedTx[] = [],
  decimals?: number,
  shadeDecimals?: number,
): (ChainEntry | ReceiveHistoryRow)[] =>
  list.map(tx =>
    isReceived(tx)
      ? { ...tx }
      : {
          ...chainEntry(tx, { decimals, shadeDecimals }),
          amount: tx.amountNativeToken,
          symbol: QIV.symbol,
          memo: tx.info,
        },
  )

/**
 * The record is spread first so that the names below win: `status` becomes the text, and the code
 * it held moves to `statusCode`.
 */
const bridgeEntry = (record: BridgeHistory, { symbol, externalSymbol, decimals, shadeDecimals }: CoinUnits) => ({
  ...record,
  time: record.createdAt,
  type: record.addressType,
  toAddress: record.userPaymentAddress,
  fromAddress: record.userPaymentAddress,
  amount: record.quorlanAmount,
  symbol: externalSymbol || symbol,
  decimals,
  shadeDecimals,
  status: record.statusText,
  statusCode: record.status,
  depositAddress: record.depositTmpAddress,
  fromApi: true as const,
})

/** `isUnshieldTx`: the transaction that paid for it is folded into it. */
export type BridgeEntry = ReturnType<typeof bridgeEntry> & { isUnshieldTx?: true }

export type NormalizedHistoryItem = ChainEntry | BridgeEntry

export const normalizeHistoriesFromApi = ({
  historiesFromApi,
  ...coin
}: CoinUnits & { historiesFromApi?: readonly BridgeHistory[] }): BridgeEntry[] =>
  (historiesFromApi ?? []).map(record => bridgeEntry(record, coin))

interface Fee {
  fee: number
  formatFee: DisplayAmount
  feeUnit?: string
  isUseTokenFee: boolean
  feeShadeDecimals?: number | ''
}

/** What a chain entry cost, and in which coin; empty values for anything else. */
export const getFeeFromTxHistory = (entry?: Partial<ChainEntry>): Fee => {
  // Only `chainEntry` sets `isQuorlanTx`, so a bridge entry ends here, as does a missing one.
  if (!entry?.isQuorlanTx) return { fee: 0, formatFee: '', feeUnit: '', isUseTokenFee: false, feeShadeDecimals: '' }
  // A missing, zero or unreadable token fee counts as a fee paid in QIV.
  const isUseTokenFee = !!Number(entry.feeShadeToken)
  const fee = (isUseTokenFee ? entry.feeShadeToken : entry.fee) || 0
  // Unit and decimals must come from the coin that gave the amount. With `feeShadeToken` 0 and
  // `fee` 100 the result is 100 in QIV's units; with `feeShadeToken` 5 it is 5 in the entry's own.
  const { symbol: feeUnit, shadeDecimals: feeShadeDecimals } = isUseTokenFee ? entry : QIV
  return { fee, formatFee: formatUtils.amount(fee, feeShadeDecimals, true), feeUnit, isUseTokenFee, feeShadeDecimals }
}
