/*
 * Searches all tradable coins, apart from what the Markets tab is set to. The outer wrapper feeds
 * the whole market into the list wrapper, which passes the sections and the search text on to the
 * token list. A tap on a row opens the coin's pool on the exchange.
 */
import { useCallback, type ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useColors } from '@/theme/useColors'
import { useAppSelector } from '@/utils/store/state'
import { headerStyled } from '../components/MarketHeader'
import { GAINERS, type TokenOrder } from '../components/MarketOrder'
import { MarketTabs } from '../components/marketTabs'
import TokenFollow from '../components/TokenFollow'
import { withTokenVerified, type TokenVerifiedProps } from '../components/withTokenVerified'
import { marketTokens } from '../state/coinLists'
import type { CoinView } from '../state/coinLookup'
import MarketTokenList from './MarketTokenList'
import { useOpenCoinPool } from './openCoinPool'

const styles = StyleSheet.create({ body: { flex: 1, borderTopWidth: 1 } })

/** The whole market, whichever of its lists the Markets tab shows. */
const withMarketSearchLists = (Screen: ComponentType<TokenVerifiedProps>) => {
  // Wrapped once per call, not per draw, so the screen below keeps its state and the focus of its
  // search box.
  const Lists = withTokenVerified(Screen)
  // Later props win: a given order replaces the gainers, but the coins and the tab are set last
  // and can't be replaced from outside.
  const ScreenWithMarket = (order: Partial<TokenOrder>) => (
    <Lists {...GAINERS} {...order} availableTokens={useAppSelector(marketTokens)} marketTab={MarketTabs.ALL} />
  )
  return ScreenWithMarket
}

const MarketSearchCoinsScreen = (lists: TokenVerifiedProps) => {
  const { border4 } = useColors()
  const onPress = useOpenCoinPool()
  // Rows have no star here, so no row moves away under a finger and the press goes straight to the
  // pool.
  const renderItem = useCallback(
    ({ item }: { item: CoinView }) => <TokenFollow item={item} onPress={onPress} hideStar />,
    [onPress],
  )
  return (
    <>
      <Header title="Search privacy coins" titleStyled={headerStyled.title} canSearch autoFocus />
      <View style={[styles.body, { borderTopColor: border4 }]}>
        <MarketTokenList {...lists} renderItem={renderItem} />
      </View>
    </>
  )
}

export default withMarketSearchLists(withLayout_2(MarketSearchCoinsScreen))
