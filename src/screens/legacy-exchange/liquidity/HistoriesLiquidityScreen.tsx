import { useRef } from 'react'
import FlatList from '@/components/core/FlatList'
import RefreshControl from '@/components/core/RefreshControl'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useScrollRest } from '@/platform/scrollRest'
import { LIMIT } from '@/utils/exchange/dexTradeConstants'
import { historyListStyles } from '../components/historyListStyles'
import { historyIdentity } from '../state/liquidity/historySelectors'
import type { LiquidityHistory } from '../state/liquidity/liquidityTypes'
import LiquidityHeaderTabs from './LiquidityHeaderTabs'
import LiquidityHistoryItem from './LiquidityHistoryItem'
import { withLiquidityHistories, type HistoriesProps } from './withLiquidityHistories'

const keyOf = (history: LiquidityHistory) => `item-key-${historyIdentity(history)}`
const renderItem = ({ item }: { item: LiquidityHistory }) => <LiquidityHistoryItem id={historyIdentity(item)} />

const HistoryList = ({ histories, isWhole, refreshing, isLoadMore, onRefresh, onLoadMore }: HistoriesProps) => {
  const isNearEnd = useRef(false)
  const atRest = useScrollRest(() => {
    if (!isNearEnd.current || histories.length < LIMIT) return
    isNearEnd.current = false
    onLoadMore()
  })
  return (
    <FlatList
      {...atRest}
      testID="liquidity-histories"
      data={histories}
      keyExtractor={keyOf}
      renderItem={renderItem}
      showsVerticalScrollIndicator={false}
      refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
      onEndReachedThreshold={0.7}
      onEndReached={() => {
        isNearEnd.current = true
      }}
      contentContainerStyle={!histories.length && { flexGrow: 1 }}
      ListEmptyComponent={
        refreshing ? null : (
          <EmptyBookIcon
            message={isWhole ? 'There are no entries yet.' : 'No entries are loaded. Pull down to load them.'}
          />
        )
      }
      ListFooterComponent={
        isLoadMore ? <LoadingContainer containerStyled={historyListStyles.loadingContainer} /> : undefined
      }
    />
  )
}

const HistoriesLiquidity = (props: HistoriesProps) => (
  <>
    <Header title="Liquidity" />
    <View fullFlex borderTop>
      <LiquidityHeaderTabs selected={props.historyTabName} disable={false} isHistory />
      {/* Each tab's list starts at its top. */}
      <HistoryList key={props.historyTabName} {...props} />
    </View>
  </>
)

export default withLayout_2(withLiquidityHistories(HistoriesLiquidity))
