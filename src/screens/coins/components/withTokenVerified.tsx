import orderBy from 'lodash/orderBy'
import { useEffect, useMemo, useRef, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useSearchBox } from '@/components/header-search/useSearchBox'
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
export const sortCoins = (coins: Coins, { filterField, orderField = 'asc' }: Partial<TokenOrder>): Coins =>
  filterField ? orderBy(coins, coin => Number(coin[filterField as keyof CoinView]) || 0, orderField) : coins

const first = { marginTop: 0 }
const next = { marginTop: 15 }

/** Gives a screen the coins in sections, searched by the text of the header's search box. */
export const withTokenVerified = <Props extends TokenVerifiedProps>(Screen: ComponentType<Props>) => {
  const ScreenWithTokens = (props: Omit<Props, keyof TokenVerifiedProps> & Options) => {
    const { availableTokens, filterField, orderField } = props as Options
    const allTokens = useAppSelector(availableTokensSelector)
    const marketTab = useAppSelector(marketTabSelector)
    const tokens = availableTokens ?? allTokens
    const [toggleUnVerified, onToggleUnVerifiedTokens] = useTokenList()

    const [verified, unverified] = useMemo(
      () => [tokens.filter(({ isVerified }) => isVerified), tokens.filter(({ isVerified }) => !isVerified)],
      [tokens],
    )
    const search = (list: Coins) => ({
      data: list,
      handleFilter: (keySearch: string) => handleFilterTokenByKeySearch({ tokens: list, keySearch }),
      shouldCleanSearch: false,
    })
    const [verifiedFound, keySearch, searchVerified] = useSearchBox(search(verified))
    const [unverifiedFound, , searchUnverified] = useSearchBox(search(unverified))

    // A new price changes the coins, but not their number.
    useEffect(() => searchVerified(), [searchVerified, verified])
    useEffect(() => {
      if (toggleUnVerified) searchUnverified()
    }, [searchUnverified, unverified, toggleUnVerified])

    const hadKey = useRef(false)
    useEffect(() => {
      if (hadKey.current && !keySearch && toggleUnVerified) onToggleUnVerifiedTokens()
      hadKey.current = !!keySearch
    }, [keySearch, toggleUnVerified, onToggleUnVerifiedTokens])

    const tokensFactories = useMemo<TokenVerifiedProps['tokensFactories']>(() => {
      const sort = (coins: Coins) => sortCoins(coins, { filterField, orderField })
      return [
        { data: sort(verifiedFound), visible: true, styledListToken: first },
        { data: sort(unverifiedFound), visible: toggleUnVerified, styledListToken: next },
        { data: sort(marketCoins(verifiedFound, unverifiedFound, marketTab)), visible: true, styledListToken: next },
      ]
    }, [verifiedFound, unverifiedFound, toggleUnVerified, filterField, orderField, marketTab])

    const own = { tokensFactories, toggleUnVerified, onToggleUnVerifiedTokens, keySearch }
    return (
      <HocWrapper>
        <Screen {...(props as unknown as Props)} {...own} />
      </HocWrapper>
    )
  }
  return ScreenWithTokens
}
