/*
 * Reads the swap slice and derives which tokens, coins and platforms the form can use. Raw fields
 * come from `swapField`; the pair and the PancakeSwap token list then decide whether PancakeSwap
 * can trade the pair. Platforms are narrowed in steps, first to the visible, then to those that
 * trade the pair, and the selected one is sought among what is left. Selectors that need an
 * argument return a function, so they are called twice: first with the state, then with the
 * argument.
 */
import memoize from 'lodash/memoize'
import orderBy from 'lodash/orderBy'
import { getPrivacyDataByTokenID, type MaybeCoin } from '@/screens/coins/state/coinLookup'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { KEYS_PLATFORMS_SUPPORTED, PLATFORMS_SUPPORTED } from './swapSlice'
import type { SwapPair, SwapPlatform, SwapSide, SwapState } from './swapTypes'

// Tokens and platforms. What follows the typed texts is in swapFormSelectors.ts.

export const swapSelector = (state: RootState): SwapState => state.shadeDexV3.swap

/**
 * The field's literal type is kept, so each selector made here returns the exact type of its
 * field.
 */
export const swapField =
  <Field extends keyof SwapState>(field: Field) =>
  (state: RootState) =>
    swapSelector(state)[field]

export const pancakePairsSelector = swapField('pancakeTokens')
export const focustokenSelector = swapField('focustoken')
export const platformsSelector = swapField('platforms')
export const feeSelectedSelector = swapField('feetoken')
export const defaultExchangeSelector = swapField('defaultExchange')
export const isPrivacyAppSelector = swapField('isPrivacyApp')

export const defaultPairSelector = createSelector(
  [swapField('selltoken'), swapField('buytoken')],
  (selltoken, buytoken): SwapPair => ({ selltoken, buytoken }),
)

/**
 * The cache belongs to one token list: when this is computed anew for another list, a fresh
 * `memoize` starts and no answer from the old list survives. Misses are cached as well.
 */
export const findTokenPancakeByIdSelector = createSelector([pancakePairsSelector], tokens =>
  memoize((tokenId?: string) => tokens.find(({ tokenID }) => tokenID === tokenId)),
)

/**
 * Keys are lower-cased, so a lookup must lower-case its contract id too. If two tokens share a
 * contract id, the later one wins.
 */
export const hashmapContractIDsSelector = createSelector([pancakePairsSelector], tokens =>
  Object.fromEntries(
    tokens.map(({ contractIdGetRate, symbol, decimals }) => [
      contractIdGetRate.toLowerCase(),
      { symbol: symbol.toLowerCase(), decimals },
    ]),
  ),
)

/**
 * One missing side is enough to make the pair unsupported.
 */
export const isPairSupportedTradeOnPancakeSelector = createSelector(
  [findTokenPancakeByIdSelector, defaultPairSelector],
  (find, { selltoken, buytoken }) => Boolean(find(selltoken) && find(buytoken)),
)

/** The coin service has the icons, so a coin has one when the service knows it. */
export const hasIcon = (coin: MaybeCoin) => Boolean(coin.isMainCrypto || coin.isShadeToken)

/**
 * A lower `priority` comes first; ties are settled by icon, then by verification. `false` sorts
 * before `true`, hence the `desc` on both flags: of two coins with priority 1, the one with an
 * icon leads, even if only the other is verified.
 */
export const listPairsSelector = createSelector([swapField('pairs'), getPrivacyDataByTokenID], (ids, coinOf) =>
  orderBy(
    ids.map(id => coinOf(id)),
    ['priority', hasIcon, coin => Boolean(coin.isVerified)],
    ['asc', 'desc', 'desc'],
  ),
)

export const inpuTokenSelector = createSelector(
  [defaultPairSelector, getPrivacyDataByTokenID],
  (pair, coinOf) => (side: SwapSide) => coinOf(pair[side]),
)

export const selltokenSelector = (state: RootState): MaybeCoin => inpuTokenSelector(state)('selltoken')
export const buytokenSelector = (state: RootState): MaybeCoin => inpuTokenSelector(state)('buytoken')

/** Nobody could type an amount of these coins, nor read the answer. */
export const isPairUnreadSelector = (state: RootState): boolean =>
  !!selltokenSelector(state).isUnread || !!buytokenSelector(state).isUnread

export const platformsVisibleSelector = createSelector([platformsSelector], platforms =>
  platforms.filter(({ visible }) => visible),
)

/**
 * Only PancakeSwap depends on the pair; any other visible platform passes.
 */
export const platformsSupportedSelector = createSelector(
  [platformsVisibleSelector, isPairSupportedTradeOnPancakeSelector],
  (platforms, isOnPancake) => platforms.filter(({ id }) => isOnPancake || id !== KEYS_PLATFORMS_SUPPORTED.pancake),
)

/** The chain's own exchange stands in for a platform that is hidden or doesn't trade the pair. */
export const platformSelectedSelector = (state: RootState): SwapPlatform =>
  platformsSupportedSelector(state).find(({ isSelected }) => isSelected) ?? PLATFORMS_SUPPORTED[0]

/**
 * Follows the fallback above, so there is an id even when no supported platform is selected.
 */
export const platformIdSelectedSelector = (state: RootState) => platformSelectedSelector(state).id

export const isExchangeVisibleSelector = createSelector([platformsVisibleSelector], platforms =>
  memoize((key: string) => platforms.some(({ id }) => id === key)),
)

/** Whose tokens and swaps are listed: inside the private web app at most PancakeSwap's. */
export const listedPlatformsSelector = createSelector(
  [isPrivacyAppSelector, defaultExchangeSelector],
  (isPrivacyApp, exchange) => ({
    quorlan: !isPrivacyApp,
    pancake: !isPrivacyApp || exchange === KEYS_PLATFORMS_SUPPORTED.pancake,
  }),
)
