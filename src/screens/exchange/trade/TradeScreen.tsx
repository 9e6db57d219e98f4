/*
 * Shows the trade screen with buy, sell and swap tabs behind a spinner that gives way once the
 * pools are no longer on their first load. The outer component asks for the pools, reacts to a
 * wanted pool and cleans up on leaving; the inner one, mounted only after the wait, picks the
 * starting tab and refreshes amounts. One refresh callback serves both the header's account button
 * and the account-change hook.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import ButtonChart from '@/components/buttons/ButtonChart'
import View from '@/components/core/View'
import AccountSelectButton from '@/components/header/AccountSelectButton'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { routeNames } from '@/constants/routeNames'
import { inBackground } from '@/utils/async/inBackground'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import Swap from '../components/swap/Swap'
import { useOnAccountChange } from '../components/trade/useOnAccountChange'
import OrderLimit from '../order-limit/OrderLimit'
import { actionInit } from '../state/order-limit/orderFormActions'
import { visibleBtnChartSelector } from '../state/order-limit/orderLimitSelectors'
import { actionFetchListPools } from '../state/pools/poolsActions'
import { poolsSelector } from '../state/pools/poolsSelectors'
import { actionShowWantedPool } from '../state/trade/actionShowWantedPool'
import { actionLeaveTrade, actionRefreshTrade } from '../state/trade/tradeActions'
import { tradeShadeDexV3Selector } from '../state/trade/tradeSelectors'
import { ROOT_TAB_TRADE, TAB_BUY_LIMIT_ID, TAB_SELL_LIMIT_ID, TAB_SWAP_ID } from '../state/trade/tradeTabs'

const styles = StyleSheet.create({ chart: { marginRight: 8 } })

const HeaderButtons = ({ onRefresh }: { onRefresh: () => void }) => {
  const { navigate } = useNavigation()
  const hasChart = useAppSelector(visibleBtnChartSelector)
  return (
    <>
      {hasChart && <ButtonChart style={styles.chart} onPress={() => navigate(routeNames.Chart)} />}
      <AccountSelectButton handleSelectedAccount={onRefresh} />
    </>
  )
}

const Trade = () => {
  const dispatch = useAppDispatch()
  // A missing parameter becomes NaN here, and a numeric string such as "2" becomes 2.
  const asked = Number(useParam('Trade', 'tabIndex'))
  // Accepts 1 and 2 only, so NaN, 7 or -1 all open the first tab instead of reaching Tabs as an
  // index without a tab.
  const tabIndex = asked === 1 || asked === 2 ? asked : 0

  const onRefresh = () => void dispatch(actionRefreshTrade())
  // A pick is reported before the wallet has changed. That run takes the old account's amounts away at once; this one
  // loads the new account's.
  useOnAccountChange(onRefresh)
  // Buy and sell both render OrderLimit without props, so entering either tab dispatches this to
  // set the form up again. The swap tab doesn't use it.
  const changeSide = () => dispatch(actionInit(false))

  return (
    <Tabs
      useTab1
      defaultTabHeader
      rootTabID={ROOT_TAB_TRADE}
      defaultTabIndex={tabIndex}
      rightCustom={<HeaderButtons onRefresh={onRefresh} />}
    >
      <View tabID={TAB_BUY_LIMIT_ID} label="Buy" onChangeTab={changeSide}>
        <OrderLimit />
      </View>
      <View tabID={TAB_SELL_LIMIT_ID} label="Sell" onChangeTab={changeSide}>
        <OrderLimit />
      </View>
      <View tabID={TAB_SWAP_ID} label="Swap">
        <Swap />
      </View>
    </Tabs>
  )
}

/** Waits for the first list of pools. Later loads, also those after a failed one, leave the screen in place. */
const TradeScreen = () => {
  const dispatch = useAppDispatch()
  // True only until the first fetch has completed: a reload has isFetched set already and doesn't
  // count.
  const isLoading = useAppSelector(state => poolsSelector(state).isFetching && !poolsSelector(state).isFetched)
  // A latch: once true it stays true while the screen is mounted, so a later load can't unmount
  // Trade and lose what its tabs hold.
  const [isShown, setShown] = useState(false)
  // Setting state while rendering makes React render again at once, before children. The isShown
  // check is what stops this from looping.
  if (!isShown && !isLoading) setShown(true)

  // The list reads as loading even when the start never got to ask for it.
  useEffect(() => {
    // If the pools were there at the first render, isShown is already true when this effect runs
    // and no request is made.
    if (!isShown) inBackground(dispatch(actionFetchListPools()))
  }, [dispatch, isShown])
  // Watched here rather than in Trade, so a wanted pool is handled even while the spinner is up.
  const wanted = useAppSelector(state => tradeShadeDexV3Selector(state).wanted)
  useEffect(() => {
    if (wanted) void dispatch(actionShowWantedPool())
  }, [dispatch, wanted])
  // The inner function is the effect's cleanup. With a stable dispatch it runs on unmount, not
  // between renders.
  useEffect(() => () => dispatch(actionLeaveTrade()), [dispatch])

  return isShown ? <Trade /> : <LoadingContainer />
}

export default withLayout_2(TradeScreen)
