/*
 * Turns the send and unshield thunks into submit handlers that the screen wrappers pass on as
 * props. Both go through `useSubmit`, which awaits the payment and then either empties the form
 * and opens the receipt or shows the failure. An error that leaves the outcome open also empties
 * the form, while other failures keep what was typed.
 */
import { useState } from 'react'
import { isMaybeSent } from 'chain-sdk'
import { reset } from '@/components/form/state/formSlice'
import { screenWrapper } from '@/components/layout/screenWrapper'
import Toast from '@/components/toast/Toast'
import { showDoubt } from '@/errors/doubtToast'
import { UnreportedUnshieldError, UnstoredUnshieldError } from '@/screens/shield/state/unshieldReports'
import { sleep } from '@/utils/async/wait'
import { useIsMounted } from '@/utils/navigation/useIsMounted'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, type Thunk } from '@/utils/store/state'
import { showSendFailure } from '../components/showSendFailure'
import type { ReceiptParams } from '../models/receipt'
import { actionSendAnonymously } from '../state/sendAnonymously'
import { formName, type SendValues } from '../state/sendForm'
import { actionUnshieldCrypto } from '../state/unshieldCrypto'

/** Both handlers end when the receipt or the failure is on screen, and never reject. */
export interface SubmissionProps {
  handleSendAnonymously: (values: SendValues) => Promise<void>
  handleUnShieldCrypto: (values: SendValues) => Promise<void>
  textLoadingTx: string
}

/**
 * Milliseconds between emptying the form and opening the receipt.
 */
const RECEIPT_AFTER = 1000

const useSubmit = () => {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  // The progress window closes before a slow report ends: by then the user may be filling in a new form.
  const isOpen = useIsMounted()
  // Does nothing once the component has unmounted, because the form's state is shared through the
  // store and may already hold the next payment.
  const emptyForm = () => isOpen() && dispatch(reset(formName))

  return async (payment: Thunk<Promise<ReceiptParams>>, fallback?: string): Promise<void> => {
    let params: ReceiptParams
    try {
      params = await dispatch(payment)
    } catch (error) {
      // In these two cases the money may already be on its way. Values left in the form would make
      // it easy to pay a second time, so they are cleared before the message is shown.
      const isUnreported = error instanceof UnreportedUnshieldError
      if (isUnreported || isMaybeSent(error)) emptyForm()
      if (isUnreported) showDoubt(error)
      else if (error instanceof UnstoredUnshieldError) Toast.showError(error.message)
      else showSendFailure(error, fallback)
      // The failure ends here without being thrown again, so callers can await the handler without
      // a `catch`.
      return
    }
    emptyForm()
    await sleep(RECEIPT_AFTER)
    navigation.navigate('Receipt', { params })
  }
}

export const enhanceSend = screenWrapper(function useSend() {
  const submit = useSubmit()
  return {
    handleSendAnonymously: (values: SendValues) =>
      submit(actionSendAnonymously(values), 'Something went wrong. Just tap the Send button again.'),
  }
})

export const enhanceUnshield = screenWrapper(function useUnshield() {
  const submit = useSubmit()
  const [textLoadingTx, setTextLoadingTx] = useState('')
  return {
    // The thunk receives the state setter and reports its progress through it, which renders the
    // form with the new `textLoadingTx`.
    handleUnShieldCrypto: (values: SendValues) => submit(actionUnshieldCrypto(values, setTextLoadingTx)),
    textLoadingTx,
  }
})
