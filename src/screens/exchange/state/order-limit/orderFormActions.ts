import { selectFieldValue } from '@/components/form/state/formSelectors'
import { change, focus, reset } from '@/components/form/state/formSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { ExHandler } from '@/errors/ExHandler'
import { hasCursor } from '@/platform/inputs'
import { isJustShown } from '@/platform/seenFirst'
import { loadBalance } from '@/screens/coins/state/loadBalance'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { inBackground } from '@/utils/async/inBackground'
import { convertUtils } from '@/utils/numbers/convertUtils'
import type { RootState, Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst } from '../client'
import { actionFetchListPools, actionFetchPools } from '../pools/poolsActions'
import { defaultPoolSelector, listPoolsIDsSelector } from '../pools/poolsSelectors'
import { actionSetDefaultPair } from '../swap/swapSlice'
import { activeTradeTabSelector } from '../trade/tradeSelectors'
import { TAB_BUY_LIMIT_ID, TAB_SELL_LIMIT_ID } from '../trade/tradeTabs'
import { rateDataSelector } from './orderFormSelectors'
import { poolIdSelector, poolSelectedDataSelector } from './orderLimitSelectors'
import {
  actionFetched,
  actionFetching,
  actionResetOrdersHistory,
  actionSetBuyTokenFetched,
  actionSetPercent,
  actionSetPoolId,
  actionSetSellTokenFetched,
} from './orderLimitSlice'
import { formConfigs } from './orderLimitState'

const { formName } = formConfigs

/** Makes the chosen pool the one of the next visit, and its coins the swap's pair. */
export const actionSetDefaultPool = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  try {
    const exchange = await dispatch(actionGetShadeDexV3Inst())
    const pool = poolSelectedDataSelector(getState())
    if (!pool) return
    if (exchange) inBackground(exchange.setDefaultPool(pool.poolId))
    dispatch(actionSetDefaultPair({ selltoken: pool.token1Id, buytoken: pool.token2Id }))
  } catch (error) {
    new ExHandler(error).showErrorToast()
  }
}

export const actionSetPoolSelected =
  (poolId: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Only another pool loads the history again, so the same one must keep it.
    if (poolId !== poolIdSelector(getState())) dispatch(actionResetOrdersHistory())
    dispatch(actionSetPoolId(poolId))
    void dispatch(actionSetDefaultPool())
  }

const refreshBalance =
  (tokenId: string, refresh: boolean): Thunk =>
  dispatch => {
    if (tokenId && refresh) inBackground(dispatch(loadBalance(tokenId)))
  }

export { refreshBalance as actionSetBuyToken, refreshBalance as actionSetSellToken }

/** With `refresh`, starts to load the balances of both coins, and QIV's for the fee. */
export const actionSetInputToken =
  ({ selltoken, buytoken, refresh }: { selltoken: string; buytoken: string; refresh: boolean }): Thunk =>
  dispatch => {
    if (!selltoken || !buytoken) return
    for (const tokenId of new Set([selltoken, buytoken, QIV_ID])) dispatch(refreshBalance(tokenId, refresh))
  }

/** The pool of the last visit if it is still listed, else the first. */
const choosePool = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const exchange = await dispatch(actionGetShadeDexV3Inst())
  const last = await exchange?.getDefaultPool().catch(() => undefined)
  if (poolSelectedDataSelector(getState())) return
  const poolId = last && listPoolsIDsSelector(getState()).includes(last) ? last : defaultPoolSelector(getState())
  if (poolId) await dispatch(actionSetPoolSelected(poolId))
}

const setCoins =
  ({ token1Id, token2Id }: { token1Id: string; token2Id: string }, refresh: boolean): Thunk =>
  (dispatch, getState) => {
    const tab = activeTradeTabSelector(getState())
    const [buytoken = '', selltoken = ''] =
      tab === TAB_BUY_LIMIT_ID ? [token1Id, token2Id] : tab === TAB_SELL_LIMIT_ID ? [token2Id, token1Id] : []
    dispatch(actionSetBuyTokenFetched(buytoken))
    dispatch(actionSetSellTokenFetched(selltoken))
    dispatch(actionSetPercent(0))
    dispatch(actionSetInputToken({ selltoken, buytoken, refresh }))
  }

/** The price that was last written into the form by itself. The pool's may have changed since, as the chart reads it, too. */
let writtenPrice = ''
let writtenAt = 0

/** When an order was last refused for its price, and when its button was pressed since. */
let refusedAt = 0
let pressedAt = 0

/**
 * For each press on an order: whether nobody can have read the form's price yet. It has only just changed, or somebody
 * taps on while the message stands that tells of it.
 */
export const isPriceUnread = (): boolean => {
  const tapsOn = isJustShown(refusedAt, 3000) && isJustShown(pressedAt, 1000)
  pressedAt = Date.now()
  return tapsOn || isJustShown(writtenAt, 500)
}

const writePoolPrice = (): Thunk => (dispatch, getState) => {
  const { rate } = rateDataSelector(getState())
  if (rate !== writtenPrice) writtenAt = Date.now()
  writtenPrice = rate
  dispatch(change(formName, formConfigs.rate, rate))
  // A price that can't be written yet is no missing entry.
  if (rate) dispatch(focus(formName, formConfigs.rate))
}

/** The set-ups that the form waits for. One that refreshes does all that earlier ones would, and takes their place. */
const setUps = new Set<symbol>()

/** Sets the order form up for the chosen pool and the active tab. `refresh` empties it and reads everything anew. */
export const actionInit =
  (refresh = true): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const setUp = Symbol()
    if (refresh) setUps.clear()
    setUps.add(setUp)
    try {
      dispatch(actionFetching())
      if (refresh) dispatch(reset(formName))

      const hadNoPools = listPoolsIDsSelector(getState()).length === 0
      if (hadNoPools) await dispatch(actionFetchPools())
      if (!poolSelectedDataSelector(getState())) await dispatch(choosePool())
      const pool = poolSelectedDataSelector(getState())
      if (!pool || !setUps.has(setUp)) return

      // The price can't be written without its coin's decimals.
      const isUnread = pool.token1.isUnread || pool.token2.isUnread
      const lists = refresh && isUnread && dispatch(loadMissingLists()).catch(() => undefined)
      dispatch(setCoins(pool, refresh))
      dispatch(writePoolPrice())
      const pools = hadNoPools ? undefined : dispatch(actionFetchPools())
      if (!refresh) return

      // The price at hand may be hours old, so the form stays closed until the new one is in.
      await Promise.all([pools, lists, dispatch(actionSetNFTTokenData())])
      if (setUps.has(setUp) && poolSelectedDataSelector(getState())?.poolId === pool.poolId) dispatch(writePoolPrice())
    } catch (error) {
      new ExHandler(error).showErrorToast()
    } finally {
      if (setUps.delete(setUp) && setUps.size === 0) dispatch(actionFetched())
    }
  }

/** Whether the form's price is still the one that was written there by itself. */
const isOwnPrice = (state: RootState) => selectFieldValue(state, formName, formConfigs.rate) === writtenPrice

const hasAmount = (state: RootState) => {
  const traded = activeTradeTabSelector(state) === TAB_BUY_LIMIT_ID ? formConfigs.buytoken : formConfigs.selltoken
  return !!selectFieldValue(state, formName, traded)
}

/**
 * For a return to the form, whose price may be hours old by then. None changes under the user's hands: an old one that
 * stays is found out when the order is placed.
 */
export const actionUpdatePrice = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  // A set-up does all that itself.
  if (setUps.size) return
  try {
    await dispatch(actionFetchListPools())
  } catch {
    return // nobody asked for it
  }
  const state = getState()
  if (isOwnPrice(state) && !hasAmount(state) && !hasCursor() && !setUps.size) dispatch(writePoolPrice())
}

/** So far, as a part of the form's price, the pool's may have moved. */
const MAY_MOVE = 0.01

/**
 * For an order that is about to leave: whether the price that the form has by itself no longer counts. The new one is
 * then written. Rejects when it can't be had. A price that the user has typed is never asked about.
 */
export const hasPriceMoved = (): Thunk<Promise<boolean>> => async (dispatch, getState) => {
  if (!isOwnPrice(getState())) return false
  const shown = rateDataSelector(getState()).customRate
  await dispatch(actionFetchListPools())
  const latest = convertUtils.toNumber(rateDataSelector(getState()).rate)
  if (!(latest > 0)) throw new Error('The price can’t be read. Please try again later.')
  if (Math.abs(latest - shown) <= shown * MAY_MOVE) return false
  if (isOwnPrice(getState())) dispatch(writePoolPrice())
  refusedAt = pressedAt = Date.now()
  return true
}
