import type { ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import FlatList from '@/components/core/FlatList'
import ListAllToken from '@/components/token/ListAllToken'
import { keyOfToken, rowWindow } from '@/components/token/ListToken'
import { useColors } from '@/theme/useColors'
import NoMarketCoins from '../components/NoMarketCoins'
import { useCoinListPull } from '../components/useCoinListPull'
import type { TokenVerifiedProps } from '../components/withTokenVerified'
import type { CoinView } from '../state/coinLookup'

interface MarketTokenListProps extends Omit<TokenVerifiedProps, 'keySearch'> {
  keySearch?: string
  renderItem: (row: { item: CoinView }) => ReactElement
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  // The tab bar's raised button reaches into the list.
  rows: { paddingBottom: 40 },
  matches: { paddingTop: 0, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
})

/** The coins that can be traded; during a search all matches, the unverified ones on request. */
const MarketTokenList = ({ keySearch = '', renderItem, ...lists }: MarketTokenListProps) => {
  const { background1 } = useColors()
  const refreshControl = useCoinListPull()

  // Each text gets a list of its own, which begins with one screen of rows. The same list would redraw all it holds.
  if (keySearch) {
    return (
      <ListAllToken key={keySearch} {...{ ...lists, renderItem, refreshControl }} styledContainer={styles.matches} />
    )
  }
  // Drawn even without coins: after a start without network the user must be able to pull it.
  return (
    <FlatList
      {...rowWindow}
      data={lists.tokensFactories[2].data}
      keyExtractor={keyOfToken}
      renderItem={renderItem}
      refreshControl={refreshControl}
      ListEmptyComponent={NoMarketCoins}
      showsVerticalScrollIndicator={false}
      style={[styles.list, { backgroundColor: background1 }]}
      contentContainerStyle={styles.rows}
    />
  )
}

export default MarketTokenList
