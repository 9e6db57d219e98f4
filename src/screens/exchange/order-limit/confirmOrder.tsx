import { selectFormErrors } from '@/components/form/state/formSelectors'
import { focus } from '@/components/form/state/formSlice'
import { actionToggleModal, isUnderModal, modalSelector } from '@/components/global-modal/modalSlice'
import { nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import type { RootState, Thunk } from '@/utils/store/state'
import { findCoins } from '../components/faucet/findCoins'
import { findTicket } from '../components/tickets/findTicket'
import TradeSuccessModal from '../components/trade/TradeSuccessModal'
import { isPriceUnread } from '../state/order-limit/orderFormActions'
import { orderLimitDataSelector, sellInputAmountSelector } from '../state/order-limit/orderFormSelectors'
import { poolSelectedDataSelector } from '../state/order-limit/orderLimitSelectors'
import { actionFetchingBookOrder } from '../state/order-limit/orderLimitSlice'
import { formConfigs } from '../state/order-limit/orderLimitState'
import { actionBookOrder, orderOnScreen, watchOrder } from '../state/order-limit/orderTransactions'

const { formName, selltoken, buytoken, rate } = formConfigs

const stay = () => {}

const faultyField = (state: RootState) => {
  const errors = selectFormErrors(state, formName)
  return [selltoken, buytoken, rate].find(field => errors[field])
}

/** Whether there is a ticket for the press, so that it can go on. */
const hasTicket =
  (isWanted: () => boolean): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    if (nftTokenDataSelector(getState()).nftTokenAvailable === true) return true
    dispatch(actionFetchingBookOrder(true))
    const isFound = await dispatch(findTicket(isWanted))
    dispatch(actionFetchingBookOrder(false))
    return isFound
  }

/** The press on the order form's button; it ends when its outcome is on screen. */
export const confirmOrder = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  // The form stays filled. Once the dialog has gone, the button itself knows the second tap on the dialog's.
  if (modalSelector(getState()).visible && isUnderModal(getState())) return
  if (orderLimitDataSelector(getState()).calculating || !poolSelectedDataSelector(getState())) return
  if (isPriceUnread()) return

  const pressed = orderOnScreen(getState())
  const isWanted = watchOrder(getState)
  const paysQIV = !!sellInputAmountSelector(getState()).isMainCrypto
  // Before the fields are asked: one that refuses an amount may know no balance yet, or an old one.
  if (pressed && !pressed.isEmpty) {
    const hasOwnWords = () => paysQIV || !!faultyField(getState())
    const press = { needs: pressed.needs, hasOwnWords, isWanted, setWaiting: actionFetchingBookOrder }
    if (!(await dispatch(findCoins(press)))) return
  }
  const faulty = faultyField(getState())
  if (faulty) return void dispatch(focus(formName, faulty))

  const { disabledBtn, cfmTitle } = orderLimitDataSelector(getState())
  if (!(await dispatch(hasTicket(isWanted))) || disabledBtn || !(await dispatch(actionBookOrder()))) return
  const success = (
    <TradeSuccessModal
      title="Order placed!"
      desc={cfmTitle}
      sub="Your balance will update as the order fills."
      handleTradeSucesss={stay}
    />
  )
  dispatch(actionToggleModal({ visible: true, data: success }))
}
