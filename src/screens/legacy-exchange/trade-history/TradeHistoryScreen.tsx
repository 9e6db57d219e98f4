import { memo, useRef } from 'react'
import { View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import FlatList from '@/components/core/FlatList'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { withWalletAndAccounts } from '@/screens/wallet/components/withWalletAndAccounts'
import { globalStyles } from '@/theme/globalStyles'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { historyListStyles } from '../components/historyListStyles'
import type { ShadeDexTradeHistoryModel } from '../models/ShadeDexTradeHistoryModel'
import { tradeHistoryStyles as styles } from './tradeHistoryStyles'
import { withHistoryPoolData } from './withHistoryPoolData'
import { withTradeHistoryPaging, type TradeHistoryPaging } from './withTradeHistoryPaging'

const Entry = memo(function Entry({ history }: { history: ShadeDexTradeHistoryModel }) {
  const { navigate } = useNavigation()
  return (
    <TouchableOpacity
      testID="trade-history-entry"
      style={styles.historyItem}
      onPress={() => navigate(routeNames.TradeHistoryDetail, { history })}
    >
      <View style={styles.row}>
        <Text style={styles.buttonTitle}>{history.type}</Text>
        <Text numberOfLines={1} ellipsizeMode="middle" style={[styles.content, styles.id]}>
          {`#${history.id}`}
        </Text>
      </View>
      <View style={styles.row}>
        <Text numberOfLines={1} style={[styles.content, styles.description]}>
          {history.description}
        </Text>
        <Text numberOfLines={1} style={[styles.content, styles.status]}>
          {history.status}
        </Text>
        <ArrowRightGreyIcon />
      </View>
    </TouchableOpacity>
  )
})

const renderItem = ({ item }: { item: ShadeDexTradeHistoryModel }) => <Entry history={item} />
const keyOf = (_: unknown, position: number) => String(position)

const TradeHistory = (props: TradeHistoryPaging) => {
  const { histories, isWhole, refreshing, isLoadMore, onReloadHistories, onLoadMoreHistories } = props
  // A list shorter than the screen is at its end from the start.
  const hasScrolled = useRef(false)
  const spinner = <ActivityIndicator size="large" />
  return (
    <>
      <Header title="shadeDEX" />
      <View style={[styles.sheet, globalStyles.defaultBorderSection, { backgroundColor: useColors().background1 }]}>
        <Text style={styles.title}>Order history</Text>
        <FlatList
          testID="trade-history"
          data={histories}
          renderItem={renderItem}
          keyExtractor={keyOf}
          contentContainerStyle={styles.list}
          showsVerticalScrollIndicator={false}
          refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onReloadHistories} />}
          onScroll={() => (hasScrolled.current = true)}
          onEndReached={() => hasScrolled.current && histories.length > 0 && onLoadMoreHistories()}
          onEndReachedThreshold={0.7}
          // Inside the list, so that a pull can ask again after a load that failed.
          ListEmptyComponent={
            <View style={styles.waiting}>
              {refreshing ? (
                spinner
              ) : (
                <EmptyBookIcon
                  message={isWhole ? 'There are no orders yet.' : 'No orders are loaded. Pull down to load them.'}
                />
              )}
            </View>
          }
          ListFooterComponent={isLoadMore ? <View style={historyListStyles.loadingContainer}>{spinner}</View> : null}
        />
      </View>
    </>
  )
}

export default withLayout_2(withHistoryPoolData(withWalletAndAccounts(withTradeHistoryPaging(TradeHistory))))
