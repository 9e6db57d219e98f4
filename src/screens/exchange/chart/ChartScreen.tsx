/*
 * Puts together the screen for one pool: its name, price curve, details and order book, in one
 * scrolling sheet. The parts read the pool from the store and get no pool through props, so they
 * change together when the store's pool does.
 */
import { StyleSheet, View } from 'react-native'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useAppSelector } from '@/utils/store/state'
import GroupActions from '../components/pools/GroupActions'
import { chartSelector, poolSelectedSelector } from '../state/chart/chartSelectors'
import ChartPoolDetails from './ChartPoolDetails'
import OrderBookTab from './OrderBookTab'
import PriceChart from './PriceChart'
import { withChartPool } from './withChartPool'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /**
     * Optional, since the screen also opens without a pool.
     */
    Chart: { poolId?: string }
  }
}

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 0, paddingVertical: 0 },
  pool: { padding: 24, paddingBottom: 16 },
  book: { marginHorizontal: 24, marginTop: 16, marginBottom: 24 },
})

const ChartScreen = () => {
  const poolid = useAppSelector(state => chartSelector(state).poolid)
  return (
    <>
      <Header title="Chart" />
      <ScrollViewBorder style={styles.sheet}>
        <View style={styles.pool}>
          <GroupActions canSelectPool={false} poolSelector={poolSelectedSelector} />
        </View>
        {/* Another pool begins on an empty page: the last one's curve would stay if its own can't be read. */}
        <PriceChart key={poolid} />
        <ChartPoolDetails />
        <OrderBookTab containerStyle={styles.book} />
      </ScrollViewBorder>
    </>
  )
}

/**
 * ChartScreen itself reads no route parameter, just the store's poolid, so it depends on its
 * wrappers for anything the route asks for.
 */
export default withLayout_2(withChartPool(ChartScreen))
