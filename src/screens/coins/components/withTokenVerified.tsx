import { useEffect, useMemo, useRef, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { keySearchSelector } from '@/components/header-search/useSearchBox'
import { handleFilterTokenByKeySearch } from '@/components/token/filterTokens'
import type { TokenSection } from '@/components/token/ListToken'
import { useTokenList } from '@/components/token/useTokenList'
import { QIV_ID } from '@/constants/tokenIds'
import { marketTabSelector } from '@/screens/settings/state/settingSlice'
import { useAppSelector } from '@/utils/store/state'
import { availableTokensSelector } from '../state/coinLists'
import type { CoinView } from '../state/coinLookup'
import type { TokenOrder } from './MarketOrder'
import { MarketTabs } from './marketTabs'

type Coins = readonly CoinView[]

/** What a wrapped screen gets. */
export interface TokenVerifiedProps {
  /** Verified coins, unverified coins, and those of the chosen market tab. */
  tokensFactories: readonly [
    verified: TokenSection<CoinView>,
    unverified: TokenSection<CoinView>,
    market: TokenSection<CoinView>,
  ]
  toggleUnVerified: boolean
  onToggleUnVerifiedTokens: () => void
  /** In lower case, without blanks at its ends. */
  keySearch: string
}

interface Options extends Partial<TokenOrder> {
  /** The coins to list; all but QIV when left out. */
  availableTokens?: Coins
  /** The market list to build, in place of the one that the user chose. */
  marketTab?: string
  /** For a screen without a search box of its own. */
  ignoreSearch?: boolean
}

/** Only coins that the exchange can open. Unverified ones must be followed. */
export const marketCoins = (verified: Coins, unverified: Coins, marketTab: string): CoinView[] => {
  const isFavorite = ({ isFollowed, tokenId }: CoinView) => isFollowed || tokenId === QIV_ID
  const chosen = marketTab === MarketTabs.FAVORITE ? verified.filter(isFavorite) : verified
  return [...chosen, ...unverified.filter(({ isFollowed }) => isFollowed)].filter(
    ({ defaultPoolPair }) => defaultPoolPair,
  )
}

/** By the number in that field, an empty one counting 0; coins with equal numbers keep their order. */
export const sortCoins = (coins: Coins, { filterField, orderField = 'asc' }: Partial<TokenOrder>): Coins => {
  if (!filterField) return coins
  const direction = orderField === 'desc' ? -1 : 1
  return coins
    .map(coin => ({ coin, value: Number(coin[filterField as keyof CoinView]) || 0 }))
    .sort((one, other) => direction * (one.value - other.value))
    .map(({ coin }) => coin)
}

const first = { marginTop: 0 }
const next = { marginTop: 15 }

/** Gives a screen the coins in sections, searched by the text of the header's search box. */
export const withTokenVerified = <Props extends TokenVerifiedProps>(Screen: ComponentType<Props>) => {
  const ScreenWithTokens = (props: Omit<Props, keyof TokenVerifiedProps> & Options) => {
    const { availableTokens, filterField, orderField, marketTab: fixedTab, ignoreSearch } = props as Options
    const tokens = useAppSelector(state => availableTokens ?? availableTokensSelector(state))
    const marketTab = useAppSelector(state => fixedTab ?? marketTabSelector(state))
    const keySearch = useAppSelector(state => (ignoreSearch ? '' : keySearchSelector(state)))
    const [toggleUnVerified, onToggleUnVerifiedTokens] = useTokenList()

    // Sorted before they are searched, so that a typed letter sorts nothing.
    const sorted = useMemo(() => {
      const sort = (coins: Coins) => sortCoins(coins, { filterField, orderField })
      const verified = sort(tokens.filter(({ isVerified }) => isVerified))
      const unverified = sort(tokens.filter(({ isVerified }) => !isVerified))
      return { verified, unverified, market: sort(marketCoins(verified, unverified, marketTab)) }
    }, [tokens, filterField, orderField, marketTab])

    const hadKey = useRef(false)
    useEffect(() => {
      if (hadKey.current && !keySearch && toggleUnVerified) onToggleUnVerifiedTokens()
      hadKey.current = !!keySearch
    }, [keySearch, toggleUnVerified, onToggleUnVerifiedTokens])

    const tokensFactories = useMemo<TokenVerifiedProps['tokensFactories']>(() => {
      const search = (coins: Coins) => (keySearch ? handleFilterTokenByKeySearch({ tokens: coins, keySearch }) : coins)
      return [
        { data: search(sorted.verified), visible: true, styledListToken: first },
        { data: search(sorted.unverified), visible: toggleUnVerified, styledListToken: next },
        { data: search(sorted.market), visible: true, styledListToken: next },
      ]
    }, [sorted, keySearch, toggleUnVerified])

    const own = { tokensFactories, toggleUnVerified, onToggleUnVerifiedTokens, keySearch }
    return (
      <HocWrapper>
        <Screen {...(props as unknown as Props)} {...own} />
      </HocWrapper>
    )
  }
  return ScreenWithTokens
}
