import pick from 'lodash/pick'
import { useMemo, useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { tradeSelector } from '../../state/trade/tradeSelectors'
import { actionRetryTradeInfo } from '../../state/trade/tradeSlice'
import { TRADE_LOADING_VALUE } from '../../state/trade/tradeState'
import type { Form } from './formProps'

const FIELDS = [
  ...(['inputToken', 'inputText', 'inputValue', 'outputToken', 'outputList', 'outputText', 'minimumAmount'] as const),
  ...(['quote', 'loadingBox', 'pair', 'fee', 'feeToken', 'isErc20'] as const),
  ...(['inputBalance', 'inputBalanceText', 'qivBalance', 'lastInputToken', 'lastAccount'] as const),
]

export const withData = screenWrapper(function useData() {
  const data = pick(useAppSelector(tradeSelector), FIELDS)
  const { inputBalance, loadingBox } = data
  const disableButton = useMemo(
    () => ({
      disableInput: inputBalance === null || loadingBox === TRADE_LOADING_VALUE.INPUT,
      disableOutput: inputBalance === null || loadingBox === TRADE_LOADING_VALUE.OUTPUT,
    }),
    [inputBalance, loadingBox],
  )
  return { ...data, disableButton }
})

export const withSegment = screenWrapper(function useSegment() {
  const [segmentIndex, onChangeSegment] = useState(0)
  return { segmentIndex, isSimple: segmentIndex === 0, onChangeSegment }
})

export const withRetryTradeInfo = screenWrapper(function useRetry(props: Form<'inputText' | 'onChangeInputText'>) {
  const dispatch = useAppDispatch()
  const onRetryTradeInfo = () => {
    dispatch(actionRetryTradeInfo())
    props.onChangeInputText(props.inputText)
  }
  return { onRetryTradeInfo }
})
