import { useStore } from 'react-redux'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { ANALYTICS } from '@/constants/analytics'
import { requestUpdateMetrics } from '@/screens/wallet/state/requestUpdateMetrics'
import { useKeyboard } from '@/utils/device/useKeyboard'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { useChangeField } from '../components/useChangeField'
import { feeDataSelector } from '../state/fee/feeSelectors'
import { actionFetchFeeByMax } from '../state/fee/networkFee'
import { formName, isPayableSelector, sendValuesSelector, type SendValues } from '../state/sendForm'
import type { SubmissionProps } from './submission'

const { SEND, UNSHIELD } = ANALYTICS.ANALYTIC_DATA_TYPE

const useSendForm = ({ handleSendAnonymously, handleUnShieldCrypto }: Omit<SubmissionProps, 'textLoadingTx'>) => {
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const { amount = '', toAddress = '', memo } = useAppSelector(sendValuesSelector)
  const isPayable = useAppSelector(isPayableSelector)
  const [isKeyboardShown] = useKeyboard()
  const { guard, isPaying } = usePayGuard()
  const onChangeField = useChangeField(formName)

  const onPressMax = () => {
    const max = dispatch(actionFetchFeeByMax())
    if (max) onChangeField(max, 'amount')
  }

  const handleSend = async (values: SendValues): Promise<void> => {
    // The press was a frame ago: only the store knows what holds now.
    const state = store.getState()
    if (isKeyboardShown || !isPayableSelector(state)) return
    const { isSend } = feeDataSelector(state)
    await guard(() => {
      dispatch(requestUpdateMetrics(isSend ? SEND : UNSHIELD))
      return isSend ? handleSendAnonymously(values) : handleUnShieldCrypto(values)
    })
  }

  const disabledForm = !isPayable || isKeyboardShown
  return { amount, toAddress, memo, onChangeField, onPressMax, disabledForm, handleSend, isSending: isPaying }
}

export type CoreProps = ReturnType<typeof useSendForm>

/** Field changes, the Max button, and the press that pays. */
export const enhance = screenWrapper(useSendForm)
