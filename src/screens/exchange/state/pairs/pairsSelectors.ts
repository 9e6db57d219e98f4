/*
 * Reads the pairs from the store and prepares them for display, adding to each its two coins, a
 * pool size such as "2 AAA + 3 USD" and a title.
 */
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { getDecimalSeparator } from '@/utils/numbers/separators'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { clippedAmount, pairTitle, withSymbol } from '../../models/coinTexts'
import { pairsSelector } from './pairsSlice'

export const pairsDataSelector = (state: RootState) => pairsSelector(state).pairs

export const isFetchingSelector = (state: RootState) => pairsSelector(state).isFetching

/**
 * The separator isn't used by name, but as an input it makes the texts be built anew when the
 * number format changes.
 */
export const mapPairsDataSelector = createSelector(
  [pairsDataSelector, getPrivacyDataByTokenID, getDecimalSeparator],
  (pairs, coinOf) =>
    pairs.map(pair => {
      const [token1, token2] = [coinOf(pair.tokenId1), coinOf(pair.tokenId2)]
      const size1 = withSymbol(clippedAmount(pair.token1Amount, token1), token1)
      const size2 = withSymbol(clippedAmount(pair.token2Amount, token2), token2)
      return { ...pair, token1, token2, poolSizeStr: `${size1} + ${size2}`, symbolStr: pairTitle({ token1, token2 }) }
    }),
)
