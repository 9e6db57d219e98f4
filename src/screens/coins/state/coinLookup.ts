import { PRIORITY_LIST } from '@/constants/bigCoins'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { QIV_ID } from '@/constants/tokenIds'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import type { FollowedToken } from '@/services/wallet/account/followedTokens'
import { UNKNOWN_DECIMALS } from '@/utils/numbers/decimal'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import type { CustomTokenModel } from '../models/CustomTokenModel'
import { SelectedPrivacy, type CoinAccount } from '../models/SelectedPrivacy'
import type { ShadeTokenModel } from '../models/ShadeTokenModel'
import {
  arePricesRead,
  followedById,
  internalTokensById,
  isTokenFollowedSelector,
  listsRead,
  shadeTokensById,
} from './tokenSelectors'

/** A coin as every screen shows it. Never change one: all screens share it. */
export interface CoinView extends SelectedPrivacy {
  /** The default account follows it. */
  isFollowed: boolean
  /** Place in the exchange's pickers; 0 comes first. */
  priority: number
  /** Its amount of 0 is nothing that was read, and nothing can be paid in it: `loadMissingLists` is the way out. */
  isUnread: boolean
  /** The account may hold some: the balance wasn't read, or the decimals that it counts in. */
  isBalanceUnknown: boolean
  /** Its price of 0 is none that the coin service has told. */
  isPriceUnknown: boolean
}

/** Empty for an unknown coin. */
export type MaybeCoin = Partial<CoinView>

interface Priced {
  priceUsd: number
  priceQiv: number
  change?: string | number
}

/** Every price hangs on the dollar coin: without its record none is known. */
export const getPrice = ({ token, tokenUSDT }: { token: Priced; tokenUSDT?: unknown }) =>
  tokenUSDT
    ? { priceQiv: token.priceQiv, change: token.change || '0', priceUsd: token.priceUsd }
    : { priceQiv: 0, change: '0', priceUsd: 0 }

const places = new Map(PRIORITY_LIST.map((id, place) => [id, place]))
const priorityOf = (tokenId: string) => places.get(tokenId) ?? PRIORITY_LIST.length + 1

/** All that a coin's view is made of. */
interface Sources {
  tokenId: string
  paymentAddress?: string
  /** QIV's balance; nothing for the other coins. */
  value?: number | null
  internal?: CustomTokenModel
  shade?: ShadeTokenModel
  followed?: FollowedToken
  tokenUSDT: boolean
  isUnread: boolean
  isPriceUnknown: boolean
}

const viewOf = (sources: Sources): CoinView => {
  const { tokenId, paymentAddress, value, internal, shade, followed, tokenUSDT, isUnread, isPriceUnknown } = sources
  const account: CoinAccount = { PaymentAddress: paymentAddress, value }
  const coin = new SelectedPrivacy(account, { ...internal, ...followed }, shade, tokenId)
  return {
    ...coin,
    ...getPrice({ token: coin, tokenUSDT }),
    isFollowed: !!followed,
    priority: priorityOf(tokenId),
    isUnread,
    // Nothing is nothing in any unit.
    isBalanceUnknown:
      tokenId === QIV_ID ? typeof value !== 'number' : !!followed?.isUnknown || (isUnread && !!followed?.amount),
    isPriceUnknown,
    ...(isUnread && { amount: 0, shadeDecimals: UNKNOWN_DECIMALS }),
  }
}

const isSame = (one: Sources, other: Sources) =>
  (Object.keys(one) as (keyof Sources)[]).every(source => one[source] === other[source])

const NO_COIN: MaybeCoin = {}

/**
 * The last view of each coin. A new price or balance changes the sources of one coin; all others keep the very view
 * that they had, so nothing that shows them is drawn again.
 */
const lastViews = new Map<string, { sources: Sources; view: CoinView }>()

const lookUp = (sources: Sources): CoinView => {
  const last = lastViews.get(sources.tokenId)
  if (last && isSame(last.sources, sources)) return last.view
  const view = viewOf(sources)
  lastViews.set(sources.tokenId, { sources, view })
  return view
}

/** Gives a function from a token id, in either letter case, to that coin for the default account. */
const getPrivacyDataByTokenID = createSelector(
  [defaultAccountSelector, internalTokensById, shadeTokensById, followedById, listsRead, arePricesRead],
  (account, internalTokens, shadeTokens, followed, read, pricesRead) => {
    const asked = new Map<unknown, MaybeCoin>()
    const tokenUSDT = shadeTokens.has(CONSTANT_CONFIGS.USDT_TOKEN_ID)

    const find = (id: string): MaybeCoin => {
      try {
        const tokenId = id.toLowerCase()
        const isQIV = tokenId === QIV_ID
        const internal = isQIV ? undefined : internalTokens.get(tokenId)
        const shade = shadeTokens.get(tokenId)
        // The coin service's list may name a coin of this chain too, and then it alone tells the decimals.
        const isNamed = isQIV || !!shade || (!!internal && shadeTokens.size > 0)
        return lookUp({
          tokenId,
          paymentAddress: account?.PaymentAddress,
          value: isQIV ? account?.value : undefined,
          internal,
          shade,
          followed: followed.get(tokenId),
          tokenUSDT,
          isUnread: !isNamed && read !== 'read',
          isPriceUnknown: !pricesRead && !(shade && tokenUSDT),
        })
      } catch {
        return NO_COIN // one unreadable coin must not take the screen down
      }
    }

    return (tokenId?: string | null): MaybeCoin => {
      if (!tokenId) return NO_COIN
      let coin = asked.get(tokenId)
      if (!coin) asked.set(tokenId, (coin = find(tokenId)))
      return coin
    }
  },
)

const selectedPrivacyTokenID = (state: RootState) => state.selectedPrivacy?.tokenID

/** The coin that the user opened. */
const selectedPrivacy = createSelector([getPrivacyDataByTokenID, selectedPrivacyTokenID], (find, tokenId) =>
  find(tokenId),
)

const selectedPrivacyByFollowedSelector = createSelector([selectedPrivacy, followedById], ({ tokenId }, table) =>
  table.get(tokenId),
)

export {
  getPrivacyDataByTokenID,
  isTokenFollowedSelector as findTokenFollowedByIdSelector,
  selectedPrivacy,
  selectedPrivacyByFollowedSelector,
  selectedPrivacyTokenID,
}

/** The set that the selector barrel hands out as `selectedPrivacySelector`. */
export const selectedPrivacySelector = {
  selectedPrivacyTokenID,
  getPrivacyDataByTokenID,
  selectedPrivacy,
  selectedPrivacyByFollowedSelector,
  findTokenFollowedByIdSelector: isTokenFollowedSelector,
}
