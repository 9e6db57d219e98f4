/*
 * Keeps the fee, the balance and the error message in step with the chosen coins. Fee and balance
 * are requested in effects and come back through the store, while the error is worked out during
 * the draw from the props that result.
 */
import { useEffect, useState } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { QIV_ID } from '@/constants/tokenIds'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionLoadInputBalance } from '../../state/trade/balanceActions'
import { actionGetNetworkFee } from '../../state/trade/formActions'
import { tradingFeeSelector } from '../../state/trade/tradeSelectors'
import { actionUpdateBalance } from '../../state/trade/tradeSlice'
import { checkInput, type CheckedInput } from './checkInput'
import type { Form } from './formProps'

export const withFee = screenWrapper(function useFee(props: Form<'inputToken' | 'outputToken' | 'fee' | 'feeToken'>) {
  const { inputToken, outputToken, fee, feeToken } = props
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (inputToken && outputToken) dispatch(actionGetNetworkFee())
  }, [dispatch, inputToken, outputToken])
  // The fee counts against the sold coin or against QIV, and against both when QIV is sold.
  return { inputFee: feeToken?.id === inputToken?.id ? fee : 0, qivFee: feeToken?.id === QIV_ID ? fee : 0 }
})

type BalanceProps = Form<'inputToken' | 'feeToken' | 'pairTokens' | 'account' | 'wallet'>

export const withBalanceLoader = screenWrapper(function useBalanceLoader(props: BalanceProps) {
  const { inputToken, feeToken, pairTokens, account, wallet } = props
  const dispatch = useAppDispatch()
  useEffect(() => {
    // Cleared before loading, so that the balance of the former coin isn't taken for that of the
    // new one.
    dispatch(actionUpdateBalance({ inputBalance: null }))
    if (feeToken) void dispatch(actionLoadInputBalance({ account, wallet }))
  }, [dispatch, account, wallet, feeToken, pairTokens, inputToken])
  return {}
})

/** Checks while it draws: after an effect, the button would be on for one frame with an amount that is refused. */
export const withValidate = screenWrapper(function useValidate(props: CheckedInput) {
  const { tradingFee } = useAppSelector(tradingFeeSelector)()
  const [last, setLast] = useState('')
  // Without both coins, or when the check yields undefined, the last message stays.
  const error = (props.inputToken && props.feeToken ? checkInput(props, tradingFee) : undefined) ?? last
  // Setting state while drawing makes React draw again at once; the comparison keeps that from
  // looping.
  if (error !== last) setLast(error)
  return { error }
})
