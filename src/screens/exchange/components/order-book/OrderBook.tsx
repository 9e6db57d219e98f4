/*
 * Lays out a pool's orders in two columns, buys on the left and sells on the right, each under its
 * own title row. The rows come straight from the store, and a dispatched fetch fills them. The
 * load state kept beside them decides what stands below: a spinner while there is none yet, a
 * notice with a retry after a failure. Rows that the store already holds stay visible in either
 * case.
 */
import { memo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import Notice from '@/components/common/Notice'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import { useReturn } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionFetchOrderBook } from '../../state/chart/chartActions'
import { chartSelector, orderBookSelector } from '../../state/chart/chartSelectors'
import OrderBookRow from './OrderBookRow'

const SIDES = ['buy', 'sell'] as const

const styles = StyleSheet.create({
  book: { flexDirection: 'row', justifyContent: 'space-between', gap: 16, paddingTop: 16 },
  side: { flex: 1, maxWidth: '49%' },
  spinner: { marginTop: 16 },
})

/** The open orders of the chart's pool. They are read whenever the view appears, and when the pool changes. */
const OrderBook = () => {
  const dispatch = useAppDispatch()
  const book = useAppSelector(orderBookSelector)
  const { poolid } = book
  const load = useAppSelector(state => chartSelector(state).orderBook.load)
  const read = () => void dispatch(actionFetchOrderBook())

  // Kept in a ref because writing it must not cause another render.
  const lastRead = useRef<string>(undefined)
  useReturn(pool => {
    // True on the first read, when an id meets undefined, and after a change of pool; false when
    // the view comes back to the pool that it read last.
    void dispatch(actionFetchOrderBook(pool !== lastRead.current))
    lastRead.current = pool
  }, poolid)

  // Stands below the hooks, which have to run in the same order on every render.
  if (!poolid) return null
  return (
    <>
      <View style={styles.book}>
        {SIDES.map(side => (
          <View key={side} testID={`order-book-${side}`} style={styles.side}>
            <OrderBookRow side={side} volumeStr="Amount" priceStr="Price" />
            {book[side].map(({ volumeStr, priceStr, color }, index) => (
              <OrderBookRow key={index} side={side} volumeStr={volumeStr} priceStr={priceStr} color={color} />
            ))}
          </View>
        ))}
      </View>
      {!load && <ActivityIndicator style={styles.spinner} />}
      {load === 'failed' && <Notice text="The order book could not be loaded." onRetry={read} />}
    </>
  )
}

export default memo(OrderBook)
