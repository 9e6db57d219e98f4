/*
 * Turns the raw orders of the slice into what rows and the detail screen show. One mapping
 * function joins an order with its pool, its coins, its ticket and any cancel or claim sent from
 * this device. The two lists and the detail screen all go through it, so an order reads the same
 * in each place. Orders it can't map are left out of the lists, and the detail screen then has no
 * order.
 */
import type { LimitOrder } from 'chain-sdk'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { QIV_ID } from '@/constants/tokenIds'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getDataByPoolIdSelector } from '../pools/poolsSelectors'
import { orderLimitSelector } from './orderLimitSelectors'
import { HISTORY_ORDERS_STATE, OPEN_ORDERS_STATE, type OrderLimitState, type OrderListName } from './orderLimitState'
import { orderStatus } from './orderStatus'
import { orderTexts } from './orderTexts'

const stored =
  <Field extends keyof OrderLimitState>(field: Field) =>
  (state: RootState) =>
    orderLimitSelector(state)[field]

/**
 * Gives the function from an order to what its row and its details show; that takes its own results too. It gives
 * nothing for an order that can't be read, or whose pool isn't listed.
 */
export const mappingOrderHistorySelector = createSelector(
  [
    stored('withdrawingOrderTxs'),
    stored('withdrawOrderTxs'),
    getDataByPoolIdSelector,
    nftTokenDataSelector,
    getPrivacyDataByTokenID,
  ],
  (sending, withdrawals, findPool, { list, nftTokenAvailable }, findCoin) => {
    const qiv = findCoin(QIV_ID)
    const networkfeeAmountStr = `${formatUtils.amountVer2(MAX_FEE_PER_TX, qiv.shadeDecimals)} ${qiv.symbol}`

    return (order?: LimitOrder) => {
      try {
        // Both a missing order and a pool that isn't listed end here, before any coin is looked
        // up.
        const pool = order && findPool(order.poolId)
        if (!pool) return undefined
        const { token1, token2 } = pool
        // The raw order is spread first, so that derived fields win over it while `requestime`,
        // the balances and the ids remain. That is why a result can be stored and mapped again.
        // The action button needs the order's ticket with an amount of 1; a ticket that isn't
        // found gives NaN, and so no button.
        return {
          ...order,
          ...orderTexts(order, {
            token1,
            token2,
            sold: findCoin(order.sellTokenId),
            bought: findCoin(order.buyTokenId),
          }),
          ...orderStatus(
            order,
            withdrawals.find(({ requestTx }) => requestTx === order.requestTx),
          ),
          visibleBtnAction: Number(list.find(({ nftToken }) => nftToken === order.nftid)?.realAmount) === 1,
          withdrawing: sending.includes(order.requestTx),
          networkfeeAmountStr,
          nftTokenAvailable,
          token1,
          token2,
          token1ID: pool.token1Id,
          token2ID: pool.token2Id,
        }
      } catch {
        // One unreadable order costs only its own row; an error thrown from here would take the
        // whole list with it.
        return undefined
      }
    }
  },
)

export type LimitOrderDisplay = NonNullable<ReturnType<ReturnType<typeof mappingOrderHistorySelector>>>

const listSelector = (field: OrderListName) => {
  // Takes the list's `data` alone, so `isFetching` is no input of the mapping and is joined on
  // afterwards.
  const orders = createSelector(
    [(state: RootState) => stored(field)(state).data, mappingOrderHistorySelector],
    (data, display) =>
      data.map(order => display(order)).filter((order): order is LimitOrderDisplay => !!order?.requestTx),
  )
  return createSelector([orders, stored(field)], (history, { isFetching }) => ({ history, isFetching, field }))
}

export const openOrdersSelector = listSelector(OPEN_ORDERS_STATE)
export const orderHistorySelector = listSelector(HISTORY_ORDERS_STATE)

export const historySelector = createSelector(
  [openOrdersSelector, orderHistorySelector],
  (openOrders, ordersHistory) => (field: OrderListName) => ({ openOrders, ordersHistory })[field],
)

/**
 * The slice starts with an empty object as the order, so `requestTx` tells whether there is one.
 * The cast claims more than that check proves; an order with other fields missing may come out as
 * undefined through the mapper's catch.
 */
export const orderDetailSelector = createSelector(
  [stored('orderDetail'), mappingOrderHistorySelector],
  ({ order, fetching }, display) => ({
    fetching,
    order: order.requestTx ? display(order as LimitOrder) : undefined,
  }),
)
