/*
 * Shows the limit order page: notices about what failed to load, the form, its total, the action
 * button and the tabs below. Mounting the form starts a load of the form's data and of both order
 * lists, and a pull repeats it, while a return to the page asks for a new price alone. Everything
 * shown comes from the store, so the handlers here dispatch and wait for no result. A wrapper puts
 * a loader in place of the form during the first set-up.
 */
import { useCallback, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Notice from '@/components/common/Notice'
import HocWrapper from '@/components/core/HocWrapper'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import RefreshControl from '@/components/core/RefreshControl'
import { createForm } from '@/components/form/state/createForm'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { withLazyRender } from '@/components/layout/withLazyRender'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { activedTabSelector } from '@/components/tabs/tabsSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { COLORS } from '@/theme/colors'
import { globalStyles } from '@/theme/globalStyles'
import { useReturn } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import BalanceNotice from '../components/BalanceNotice'
import { Hook } from '../components/Hook'
import { actionFetchOrderBook } from '../state/chart/chartActions'
import { actionInit, actionUpdatePrice } from '../state/order-limit/orderFormActions'
import { orderLimitDataSelector } from '../state/order-limit/orderFormSelectors'
import { orderLimitSelector, poolSelectedDataSelector } from '../state/order-limit/orderLimitSelectors'
import { formConfigs, HISTORY_ORDERS_STATE, OPEN_ORDERS_STATE } from '../state/order-limit/orderLimitState'
import { actionFetchOrdersHistory } from '../state/order-limit/orderListActions'
import { ROOT_TAB_SUB_INFO, TAB_ORDER_BOOK } from '../state/trade/tradeTabs'
import { confirmOrder } from './confirmOrder'
import OrderLimitForm from './OrderLimitForm'
import OrderLimitSubTabs from './OrderLimitSubTabs'

/**
 * The fields start as empty strings; the names here are the ones the form's fields and its
 * validation errors go by.
 */
const Form = createForm(formConfigs.formName, {
  initialValues: { selltoken: '', buytoken: '', feetoken: '', rate: '' },
  enableReinitialize: true,
})

const styles = StyleSheet.create({
  summary: { marginTop: 24, marginBottom: 8 },
  title: { color: COLORS.white },
})

const OrderLimitSummary = ({ total }: { total: string }) => (
  <View style={styles.summary}>
    <Hook label="Trading fee" value="Free" />
    <Hook label="Total" value={total} />
  </View>
)

/**
 * The button stands there only when the store has a title for it; otherwise a notice asks for a
 * side to be chosen. Its press goes through the pay guard before confirmOrder is dispatched.
 */
const OrderLimit = () => {
  const dispatch = useAppDispatch()
  const { guard } = usePayGuard()
  const { calculating, ordering, mainColor, btnActionTitle, totalAmountData } = useAppSelector(orderLimitDataSelector)
  const selltoken = useAppSelector(state => orderLimitSelector(state).selltoken)
  // Waiting for isFetched keeps the notice about a missing pool away while the first load is still
  // running.
  const lacksPool = useAppSelector(state => orderLimitSelector(state).isFetched && !poolSelectedDataSelector(state))
  // With no pool selected this is false, so the notice about coin details doesn't join the one
  // about the missing pool. One unread coin of the two is enough to make it true.
  const isUnread = useAppSelector(state => {
    const { token1, token2 } = poolSelectedDataSelector(state) ?? {}
    return !!token1?.isUnread || !!token2?.isUnread
  })
  const showsBook = useAppSelector(state => activedTabSelector(state)(ROOT_TAB_SUB_INFO) === TAB_ORDER_BOOK)

  // The effect below depends on this callback, so it must keep its identity between renders; a new
  // function at each render would start all three loads again each time. None of them is awaited,
  // so they may finish in any order.
  const onRefresh = useCallback(() => {
    void dispatch(actionInit(true))
    void dispatch(actionFetchOrdersHistory(HISTORY_ORDERS_STATE))
    void dispatch(actionFetchOrdersHistory(OPEN_ORDERS_STATE))
  }, [dispatch])
  useEffect(onRefresh, [onRefresh])
  useReturn(() => void dispatch(actionUpdatePrice()))

  // The book reads itself when it appears; after a pull it would stand stale under the new price.
  const onPull = () => {
    onRefresh()
    // The book is read again just when its tab is the active one. On the other tabs a pull leaves
    // it alone, which spares a request for something not on screen.
    if (showsBook) void dispatch(actionFetchOrderBook())
  }

  return (
    <>
      <KeyboardAwareScrollView
        fullFlex
        defaultPadding={false}
        refreshControl={<RefreshControl refreshing={calculating} onRefresh={onPull} />}
      >
        <View style={globalStyles.defaultPadding}>
          {lacksPool && <Notice text="No pool could be loaded. Please check your connection." onRetry={onPull} />}
          {isUnread && !calculating && (
            <Notice text="The details of these coins could not be loaded." onRetry={onPull} />
          )}
          {!isUnread && !calculating && <BalanceNotice tokenIds={[selltoken, QIV_ID]} />}
          <Form>
            <OrderLimitForm />
          </Form>
          <OrderLimitSummary total={totalAmountData.totalStr} />
          {btnActionTitle ? (
            <ButtonBasic
              seenFirst
              title={btnActionTitle}
              btnStyle={!!mainColor && { backgroundColor: mainColor }}
              titleStyle={styles.title}
              onPress={() => void guard(() => dispatch(confirmOrder()))}
            />
          ) : (
            <Notice text="Choose Buy or Sell on the Trade tab to place an order." />
          )}
        </View>
        <OrderLimitSubTabs />
      </KeyboardAwareScrollView>
      {ordering && <LoadingTxModal />}
    </>
  )
}

/** The page of both the Buy and the Sell tab. */
const OrderLimitPage = () => {
  // Both flags are needed. The form refreshes whenever it mounts, so showing the loader during
  // later fetches as well would take the form away and mount it again, which starts another
  // refresh. After the first success the form therefore stays in place, and the pull spinner shows
  // the progress.
  const isFirstSetUp = useAppSelector(state => {
    const { isFetching, isFetched } = orderLimitSelector(state)
    return isFetching && !isFetched
  })
  return isFirstSetUp ? (
    <LoadingContainer />
  ) : (
    <HocWrapper>
      <OrderLimit />
    </HocWrapper>
  )
}

export default withLazyRender(OrderLimitPage)
