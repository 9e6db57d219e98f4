/*
 * Derives what the screens show from the raw slice. The entries are first narrowed to the default
 * account, then to the selected coin, and from that one entry come the count, the balance and the
 * fee. Each step builds on the one before, so after a switch of account the old entries drop out
 * everywhere at once.
 */
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { addressOf, MAX_NO_INPUT_DEFRAGMENT, sumOfCoins } from './unspentCoins'

export const streamlineSelector = (state: RootState) => state.streamline
export const streamlineStorageSelector = (state: RootState) => state.streamline.storage
export const streamlineUTXOSSelector = (state: RootState) => state.streamline.UTXOS

/** What the last check found for the default account. */
export const streamlineConsolidateSelector = createSelector(
  [addressOf, streamlineUTXOSSelector, (state: RootState) => state.streamline.isFetchingUTXOS],
  (address, UTXOS, isFetching) => {
    // Entries of a former account may still be in the state. Filtering them leaves nothing for the
    // new account, which reads as isLoading until its own check is done.
    const UTXOSFiltered = UTXOS.filter(entry => entry.address === address)
    return {
      UTXOSFiltered,
      /** Whichever coin it is. */
      hasExceededMaxInputQIV: UTXOSFiltered.some(({ unspentCoins }) => unspentCoins.length > MAX_NO_INPUT_DEFRAGMENT),
      isLoading: !UTXOSFiltered.length,
      isFetching,
    }
  },
)

/**
 * Without the first comparison, an account with no address would match an unset failedFor and
 * count as failed.
 */
export const hasCheckFailedSelector = (state: RootState) =>
  state.streamline.failedFor !== undefined && state.streamline.failedFor === addressOf(state)

/** Nothing while the selected coin hasn't been counted. */
export const selectedEntrySelector = createSelector(
  [selectedPrivacy, streamlineConsolidateSelector],
  ({ tokenId }, { UTXOSFiltered }) => UTXOSFiltered.find(({ tokenID }) => tokenID === tokenId),
)

/** The figures of the selected coin. */
export const streamlineDataSelector = createSelector(
  [selectedEntrySelector, (state: RootState) => state.streamline.consolidated],
  (entry, consolidated) => {
    const noUTXOS = entry?.unspentCoins.length ?? 0
    // One fee for each started batch: with a limit of 30, 60 UTXOs make 2 and 61 make 3. No UTXOs,
    // or no entry, make 0, and the fee is 0 too.
    const times = Math.ceil(noUTXOS / MAX_NO_INPUT_DEFRAGMENT)
    const balance = entry ? sumOfCoins(entry.unspentCoins) : 0
    return { noUTXOS, balance, times, totalFee: MAX_FEE_PER_TX * times, consolidated }
  },
)
