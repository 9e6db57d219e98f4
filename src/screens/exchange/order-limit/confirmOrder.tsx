import { selectFormErrors } from '@/components/form/state/formSelectors'
import { focus } from '@/components/form/state/formSlice'
import { actionToggleModal, isUnderModal } from '@/components/global-modal/modalSlice'
import { actionCheckNeedFaucetQIV } from '@/screens/coins/state/tokenActions'
import { nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import type { Thunk } from '@/utils/store/state'
import FaucetModal from '../components/faucet/FaucetModal'
import { findTicket } from '../components/tickets/findTicket'
import TradeSuccessModal from '../components/trade/TradeSuccessModal'
import { orderLimitDataSelector, sellInputAmountSelector } from '../state/order-limit/orderFormSelectors'
import { poolSelectedDataSelector } from '../state/order-limit/orderLimitSelectors'
import { actionFetchingBookOrder } from '../state/order-limit/orderLimitSlice'
import { formConfigs } from '../state/order-limit/orderLimitState'
import { actionBookOrder } from '../state/order-limit/orderTransactions'

const { formName, selltoken, buytoken, rate } = formConfigs

const stay = () => {}

/** Whether the order that was on screen at the press has a ticket, and can go on. */
const hasTicket = (): Thunk<Promise<boolean>> => async (dispatch, getState) => {
  if (nftTokenDataSelector(getState()).nftTokenAvailable === true) return true
  const orderShown = () => orderLimitDataSelector(getState()).cfmTitle
  const pressed = orderShown()
  dispatch(actionFetchingBookOrder(true))
  const isFound = await dispatch(findTicket(() => orderShown() === pressed))
  dispatch(actionFetchingBookOrder(false))
  return isFound
}

/** The press on the order form's button; it ends when its outcome is on screen. */
export const confirmOrder = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  if (isUnderModal(getState())) return
  const { calculating, accountBalance, disabledBtn, cfmTitle } = orderLimitDataSelector(getState())
  if (calculating || !poolSelectedDataSelector(getState())) return

  const errors = selectFormErrors(getState(), formName)
  const faulty = [selltoken, buytoken, rate].find(field => errors[field])
  if (faulty) return void dispatch(focus(formName, faulty))

  const paysQIV = sellInputAmountSelector(getState()).isMainCrypto
  if (!paysQIV && (await dispatch(actionCheckNeedFaucetQIV(<FaucetModal />, accountBalance)))) return

  if (!(await dispatch(hasTicket())) || disabledBtn || !(await dispatch(actionBookOrder()))) return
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
