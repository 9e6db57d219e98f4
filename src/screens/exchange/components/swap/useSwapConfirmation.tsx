import { useLayoutEffect, useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import { useStore } from 'react-redux'
import { focus } from '@/components/form/state/formSlice'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { isJustShown } from '@/platform/seenFirst'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { actionEstimateTrade } from '../../state/swap/quoteActions'
import { actionFetchSwap, watchSwap } from '../../state/swap/sendActions'
import { formConfigs } from '../../state/swap/swapConstants'
import {
  feetokenDataSelector,
  isQuoteCurrentSelector,
  sellInputTokenSelector,
  swapFormErrorSelector,
  swapInfoSelector,
  swapNeedsSelector,
} from '../../state/swap/swapFormSelectors'
import { swapSelector } from '../../state/swap/swapSelectors'
import { actionFetchingSwap, actionToggleProTab } from '../../state/swap/swapSlice'
import { findCoins } from '../faucet/findCoins'
import TradeSuccessModal from '../trade/TradeSuccessModal'

interface Options {
  /** Ends an edit that changes what is sent. */
  endEdit: () => void
  startOver: () => void
}

/** What the quote in the form answers; nothing while there is none. */
const shownQuote = (state: RootState) => {
  const { isFetched, isFetching, data } = swapSelector(state)
  return isFetched && !isFetching ? data.question : undefined
}

const isQuoteShown = (state: RootState) => !!shownQuote(state) && isQuoteCurrentSelector(state)

/** So many milliseconds a price stands in the form before a press can accept it. */
const TO_READ = 500

const wrongAmount = (state: RootState) => {
  const errors = swapFormErrorSelector(state)
  return [formConfigs.selltoken, formConfigs.buytoken].find(field => errors[field])
}

/** The press on "Swap", and the two answers to the warning about a trade's size. All read the form as it is then. */
export const useSwapConfirmation = ({ endEdit, startOver }: Options) => {
  const dispatch = useAppDispatch()
  const { getState } = useStore<RootState>()
  const { guard } = usePayGuard()
  const [isWarning, setWarning] = useState(false)
  const mayAccept = useRef(false)
  const quote = useAppSelector(shownQuote)
  const quotedAt = useRef(0)
  // A press can itself end the edit of an amount: the price then comes under the finger, or between two quick taps.
  useLayoutEffect(() => {
    quotedAt.current = Date.now()
  }, [quote])
  const showWarning = (isShown: boolean) => {
    mayAccept.current = isShown
    setWarning(isShown)
  }

  const submit = async () => {
    const info = swapInfoSelector(getState())
    if (!(await dispatch(actionFetchSwap()))) return
    const data = (
      <TradeSuccessModal
        title="Swap initiated!"
        desc={`You placed an order to sell\n${info.sellInputAmountStr} for ${info.buyInputAmountStr}.`}
        sub="Your balance will update in a couple of minutes after the swap is finalized."
        handleTradeSucesss={startOver}
      />
    )
    // Only its button empties the form.
    dispatch(actionToggleModal({ visible: true, data, shouldCloseModalWhenTapOverlay: false }))
  }

  const check = async () => {
    endEdit()
    const isUnread = isJustShown(quotedAt.current, TO_READ)
    const paysQIV = !!sellInputTokenSelector(getState()).isMainCrypto
    // Before the fields are asked: one that refuses an amount may know no balance yet, or an old one.
    if (!isUnread && isQuoteShown(getState())) {
      const hasOwnWords = () => paysQIV || !!wrongAmount(getState())
      const press = { needs: swapNeedsSelector(getState()), hasOwnWords, isWanted: watchSwap(getState) }
      if (!(await dispatch(findCoins({ ...press, setWaiting: actionFetchingSwap })))) return
    }
    const state = getState()
    const errors = swapFormErrorSelector(state)
    const faulty = wrongAmount(state)
    if (faulty) {
      dispatch(focus(formConfigs.formName, faulty))
      const { isFetching, data } = swapSelector(state)
      // The other side may lack no more than a price, which could not be had.
      if (data.field && data.field !== faulty && !errors[data.field] && !isFetching)
        void dispatch(actionEstimateTrade({ field: data.field }))
      // An amount that is still being typed gets its quote.
      return Keyboard.dismiss()
    }
    const isSettingFaulty = errors[formConfigs.slippagetolerance] || errors[formConfigs.feetoken]
    if (isSettingFaulty && swapInfoSelector(state).disabledBtnSwap) return void dispatch(actionToggleProTab(true))

    if (isUnread) return
    if (feetokenDataSelector(state).isSignificant) return showWarning(true)
    await submit()
  }

  return {
    confirm: () => inBackground(guard(check)),
    isWarning,
    accept: () => {
      if (!mayAccept.current) return
      showWarning(false)
      inBackground(guard(submit))
    },
    cancel: () => showWarning(false),
  }
}
