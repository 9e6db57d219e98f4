import { selectFormErrors } from '@/components/form/state/formSelectors'
import { focus } from '@/components/form/state/formSlice'
import { actionToggleModal, isUnderModal } from '@/components/global-modal/modalSlice'
import { actionCheckNeedFaucetQIV } from '@/screens/coins/state/tokenActions'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import { defaultAccountSelector, nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import type { RootState, Thunk } from '@/utils/store/state'
import FaucetModal from '../components/faucet/FaucetModal'
import NFTTokenModal from '../components/tickets/NFTTokenModal'
import TradeSuccessModal from '../components/trade/TradeSuccessModal'
import { orderLimitDataSelector, sellInputAmountSelector } from '../state/order-limit/orderFormSelectors'
import { poolSelectedDataSelector } from '../state/order-limit/orderLimitSelectors'
import { actionFetchingBookOrder } from '../state/order-limit/orderLimitSlice'
import { formConfigs } from '../state/order-limit/orderLimitState'
import { actionBookOrder } from '../state/order-limit/orderTransactions'

const { formName, selltoken, buytoken, rate } = formConfigs

const stay = () => {}

const orderShown = (state: RootState) =>
  [defaultAccountSelector(state).PaymentAddress, orderLimitDataSelector(state).cfmTitle].join()

/**
 * Whether the order that was on screen at the press can go on. A ticket comes back with a block, of which the store
 * learns nothing: who seems to have none is looked up again.
 */
const findTicket = (): Thunk<Promise<boolean>> => async (dispatch, getState) => {
  if (nftTokenDataSelector(getState()).nftTokenAvailable === true) return true
  const pressed = orderShown(getState())
  dispatch(actionFetchingBookOrder(true))
  const { nftTokenAvailable } = await dispatch(actionSetNFTTokenData())
  dispatch(actionFetchingBookOrder(false))
  if (orderShown(getState()) !== pressed) return false
  // Neither true nor false when the tickets couldn't be read, which has been shown.
  if (nftTokenAvailable === false)
    dispatch(actionToggleModal({ visible: true, shouldCloseModalWhenTapOverlay: true, data: <NFTTokenModal /> }))
  return nftTokenAvailable === true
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

  if (!(await dispatch(findTicket())) || disabledBtn || !(await dispatch(actionBookOrder()))) return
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
