/*
 * Lists the account's pool history, and a tap on a row opens its details with the whole entry as
 * route parameter. `withProviderHistories` loads for the account that `withAccount` supplies, so
 * `withAccount` has to stay the outer of the two. While there are no entries, `NoRows` takes the
 * place of the list, with a reason if there is one.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import FlatList from '@/components/core/FlatList'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { stakeHistoryStyles as history } from '@/screens/exchange/components/styles/stakeHistoryStyles'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { globalStyles } from '@/theme/globalStyles'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import NoRows from '../components/NoRows'
import type { PoolHistory } from '../models/poolHistory'
import TypeTag from './TypeTag'
import { LIMIT, withProviderHistories, type ProviderHistoriesProps } from './withProviderHistories'

const styles = StyleSheet.create({ entry: { borderBottomWidth: 1 }, status: { marginRight: 10 } })

/**
 * Memoised by the identity of `entry`: a render of the list for another reason, such as a change
 * of `loading`, leaves the row alone, while an entry that a reload has replaced with a new object
 * is drawn again.
 */
const Entry = memo(function Entry({ entry }: { entry: PoolHistory }) {
  const { navigate } = useNavigation()
  return (
    <TouchableOpacity
      testID="provider-entry"
      style={[history.historyItem, styles.entry, { borderBottomColor: useColors().border4 }]}
      onPress={() => navigate(routeNames.PoolV2HistoryDetail, { history: entry })}
    >
      <TypeTag type={entry.type} />
      <View style={[history.row, history.center]}>
        <Text numberOfLines={1} style={[history.buttonTitle, history.ellipsis]}>
          {entry.description}
        </Text>
        <Text numberOfLines={1} style={[history.content, styles.status, { color: entry.statusColor }]}>
          {entry.status}
        </Text>
        <ArrowRightGreyIcon />
      </View>
    </TouchableOpacity>
  )
})

/**
 * Kept outside the component, so the list gets the same function at each render.
 */
const renderItem = ({ item }: { item: PoolHistory }) => <Entry entry={item} />
/**
 * Ids are numbers and the list wants string keys. They don't collide, since the histories hold
 * each id once.
 */
const keyOf = ({ id }: PoolHistory) => String(id)

const HistoryList = ({
  histories,
  isLoadingHistories,
  isLoadingMoreHistories,
  isLoaded,
  hasFailed,
  onReloadHistories,
  onLoadMoreHistories,
}: AccountProps & ProviderHistoriesProps) => {
  const { navigate } = useNavigation()
  const { background1 } = useColors()
  // Said only once a page has come and the first page isn't loading. Before that it is undefined,
  // so the history isn't called empty too early.
  const empty = isLoaded && !isLoadingHistories ? 'Your history is empty' : undefined
  // A failure is told in place of the list only while there are no entries; otherwise those stay
  // on show. With 12 entries the first page wasn't full, so reaching the end asks for nothing;
  // with 20 it asks for the next page.
  return (
    <>
      <Header title="Provider history" onGoBack={() => navigate(routeNames.PoolV2)} />
      {histories.length ? (
        <FlatList
          testID="provider-history"
          style={[history.wrapper, globalStyles.defaultBorderSection, { backgroundColor: background1 }]}
          data={histories}
          renderItem={renderItem}
          keyExtractor={keyOf}
          showsVerticalScrollIndicator={false}
          refreshControl={<RefreshControl refreshing={isLoadingHistories} onRefresh={onReloadHistories} />}
          onEndReached={histories.length >= LIMIT ? onLoadMoreHistories : undefined}
          onEndReachedThreshold={0.1}
          ListFooterComponent={isLoadingMoreHistories ? <LoadingContainer containerStyled={history.button} /> : null}
        />
      ) : (
        <NoRows
          reason={hasFailed ? 'Your history could not be loaded.' : empty}
          hasFailed={hasFailed}
          onRefresh={onReloadHistories}
        />
      )}
    </>
  )
}

export default withLayout_2(withAccount(withProviderHistories(HistoryList)))
