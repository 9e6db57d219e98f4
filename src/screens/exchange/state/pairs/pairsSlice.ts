/*
 * Holds the exchange's pairs and whether they are being loaded; a load sets the flag, stores the
 * pairs and clears the flag again.
 */
import type { TokenPair } from 'chain-sdk'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'

export interface PairsState {
  isFetching: boolean
  pairs: readonly TokenPair[]
}

const slice = createSlice<PairsState>({ isFetching: false, pairs: [] })

export const actionSetFetching = slice.action(
  '[shadeDexV3][pair list] Fetching data',
  (state, { isFetching }: Pick<PairsState, 'isFetching'>) => ({ ...state, isFetching }),
)

/**
 * Replaces the whole list and leaves isFetching alone, which the loader clears separately even
 * after a failure.
 */
export const actionSetPairs = slice.action(
  '[shadeDexV3][pair list] Set pairs list',
  (state, { pairs }: Pick<PairsState, 'pairs'>) => ({ ...state, pairs }),
)

export const pairsReducer = slice.reducer

export const pairsSelector = (state: RootState) => state.shadeDexV3.pairs
