import { useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useAppSelector } from '@/utils/store/state'
import { GAINERS, type TokenOrder } from '../components/MarketOrder'
import { marketTokens } from '../state/coinLists'
import type { CoinView } from '../state/coinLookup'
import { useFrameDrawn } from './useFrameDrawn'

export interface MarketSortProps extends TokenOrder {
  availableTokens: readonly CoinView[]
  onFilter: (order: TokenOrder) => void
  ignoreSearch: boolean
}

const NO_COINS: readonly CoinView[] = []

/** Gives the Markets tab its coins and holds their order. */
export const withMarketSort = (Screen: ComponentType<MarketSortProps>) => {
  const SortedScreen = () => {
    const [order, setOrder] = useState(GAINERS)
    // Every start ends here: tab bar and header are drawn before thousands of coins are worked out.
    const isFrameDrawn = useFrameDrawn()
    const coins = useAppSelector(state => (isFrameDrawn ? marketTokens(state) : NO_COINS))
    // The tab has no search box. What is typed into that of a screen above it must not redraw it.
    return (
      <HocWrapper>
        <Screen {...order} availableTokens={coins} onFilter={setOrder} ignoreSearch />
      </HocWrapper>
    )
  }
  return SortedScreen
}
