/*
 * Lists the swaps as rows that open their details, and runs in two modes. With a limit it sits
 * inside another scroll view, draws that many rows and leaves scrolling to the parent. Without one
 * it is a scrolling list with its own side padding. Loading and empty states show only when there
 * are no rows, so a refresh leaves existing swaps in view.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import FlatList from '@/components/core/FlatList'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { routeNames } from '@/constants/routeNames'
import { FONT } from '@/theme/font'
import { globalStyles } from '@/theme/globalStyles'
import { useColors } from '@/theme/useColors'
import { useNavigation, useReturn } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionUpdateSwaps } from '../../state/swap/historyActions'
import { swapHistorySelector, type SwapOrderView } from '../../state/swap/swapHistorySelectors'
import { actionFetchedOrderDetail } from '../../state/swap/swapSlice'

const styles = StyleSheet.create({
  list: { minHeight: 200 },
  spinner: { marginTop: 16 },
  row: { paddingVertical: 12, gap: 4 },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  small: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.superSmall, lineHeight: 18 },
  id: { maxWidth: 200 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small, lineHeight: 21 },
  amounts: { flex: 1 },
  empty: { marginTop: 16, textAlign: 'center' },
})

/**
 * Memoized by the order object: when the limit grows, rows whose order is still the same object
 * are not drawn again.
 */
const OrderRow = memo(({ order }: { order: SwapOrderView }) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const faint = [styles.small, { color: useColors().subText }]
  // An order without a requestTx takes no visible row. The test stands after the hooks because
  // React needs them called in the same order on each render.
  if (!order.requestTx) return null
  // The order is put into the store before navigating, so it is already there when the detail
  // screen opens.
  const open = () => {
    dispatch(actionFetchedOrderDetail(order))
    navigate(routeNames.OrdeSwapDetail)
  }
  return (
    <TouchableOpacity testID="swap-order" style={styles.row} onPress={open}>
      <View style={styles.line}>
        <Text numberOfLines={1} ellipsizeMode="middle" style={[faint, styles.id]}>
          {`#${order.tradeID || order.requestTx}`}
        </Text>
        <Text style={faint}>{order.exchange}</Text>
      </View>
      <View style={styles.line}>
        <Text style={[styles.text, styles.amounts]}>{order.swapStr}</Text>
        <Text style={styles.text}>{order.statusStr}</Text>
      </View>
    </TouchableOpacity>
  )
})
// The arrow function inside memo has no name of its own, so React's tools and warnings would
// otherwise show the row as anonymous.
OrderRow.displayName = 'OrderRow'

/**
 * Leaving the limit out, or passing 0, selects the mode that scrolls by itself.
 */
interface SwapOrderHistoryProps {
  /** Inside another scroll view, where no list knows what is on screen: how many of the newest are drawn. */
  limit?: number
}

/** The user's swaps, newest first. The form's set-up loads them, and a return those that were still under way. */
const SwapOrderHistory = ({ limit }: SwapOrderHistoryProps) => {
  const dispatch = useAppDispatch()
  const { isFetching, isFetched, history } = useAppSelector(swapHistorySelector)
  useReturn(() => dispatch(actionUpdateSwaps()))
  // A limit beyond the end is harmless: slice(0, 40) of 25 swaps gives 25. Virtualization is off
  // in that mode because the list cannot see the outer scroll position, and rows could stay blank.
  // The key falls back to requestTx just as the row's heading does, so an order that gains a
  // tradeID later is mounted as a new row.
  return (
    <FlatList
      data={limit ? history.slice(0, limit) : history}
      style={styles.list}
      initialNumToRender={10}
      scrollEnabled={!limit}
      disableVirtualization={!!limit}
      contentContainerStyle={!limit && globalStyles.defaultPaddingHorizontal}
      showsVerticalScrollIndicator={false}
      keyExtractor={order => String(order.tradeID || order.requestTx)}
      renderItem={({ item }) => <OrderRow order={item} />}
      ListEmptyComponent={
        isFetched && !isFetching ? (
          <Text3 style={[styles.text, styles.empty]}>Your swaps will appear here.</Text3>
        ) : null
      }
      ListHeaderComponent={
        isFetching && !history.length ? <ActivityIndicator size="small" style={styles.spinner} /> : null
      }
    />
  )
}

export default memo(SwapOrderHistory)
