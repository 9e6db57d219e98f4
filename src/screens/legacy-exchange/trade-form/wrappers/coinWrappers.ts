/*
 * Connects the choice of coins and the typed amounts to the store. Each wrapper adds handlers to
 * the form's props or runs an effect when the coins or pairs change. withSwap calls the handlers
 * that withInput and withOutput supply, so it has to receive its props after both of them.
 */
import { useCallback, useEffect } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { useAppDispatch } from '@/utils/store/state'
import {
  actionChangeInputText,
  actionChangeOutputText,
  actionFilterOutputToken,
  actionGetCouplePair,
} from '../../state/trade/formActions'
import { actionUpdateInputToken, actionUpdateOutputToken } from '../../state/trade/tradeSlice'
import type { TradeToken } from '../../state/trade/tradeTypes'
import type { Form } from './formProps'

type Market = Form<'inputToken' | 'outputToken' | 'pairs'>

export const withInput = screenWrapper(function useInput({
  pairTokens,
  inputToken,
}: Form<'pairTokens' | 'inputToken'>) {
  const dispatch = useAppDispatch()
  const chosenId = inputToken?.id
  const onChangeInputToken = useCallback(
    (token: TradeToken) => {
      // Choosing the same coin again is ignored, so it causes no store update.
      if (token.id !== chosenId) dispatch(actionUpdateInputToken(token))
    },
    [dispatch, chosenId],
  )
  const onChangeInputText = useCallback((text: string) => dispatch(actionChangeInputText(text)), [dispatch])

  useEffect(() => {
    // The first coin that has a pair becomes the sold one while none is chosen.
    if (pairTokens[0] && !chosenId) onChangeInputToken(pairTokens[0])
  }, [pairTokens, chosenId, onChangeInputToken])

  return { onChangeInputToken, onChangeInputText }
})

export const withOutput = screenWrapper(function useOutput({ inputToken, outputToken, pairs }: Market) {
  const dispatch = useAppDispatch()
  const chosenId = outputToken?.id
  const onChangeOutputToken = useCallback(
    (token: TradeToken) => {
      if (token.id !== chosenId) dispatch(actionUpdateOutputToken({ outputToken: token }))
    },
    [dispatch, chosenId],
  )
  const onChangeOutputText = useCallback((text: string) => dispatch(actionChangeOutputText(text)), [dispatch])

  // The effect doesn't read pairs itself, but new pairs must also run the filter again.
  useEffect(() => {
    if (inputToken) dispatch(actionFilterOutputToken())
  }, [dispatch, inputToken, pairs])

  return { onChangeOutputToken, onChangeOutputText }
})

export const withPair = screenWrapper(function usePair({ inputToken, outputToken, pairs }: Market) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    // A route needs both coins and loaded pairs; until then there is nothing to look up.
    if (inputToken && outputToken && pairs.length) dispatch(actionGetCouplePair())
  }, [dispatch, inputToken, outputToken, pairs])
  return {}
})

type SwapProps = Form<
  'onChangeInputToken' | 'onChangeOutputToken' | 'inputToken' | 'outputToken' | 'inputBalance' | 'disableButton'
>

export const withSwap = screenWrapper((props: SwapProps) => ({
  onSwapTokens: () => {
    const { inputToken, outputToken, inputBalance, disableButton } = props
    // A balance of null is still loading. Refusing here makes a quick second press harmless
    // instead of swapping the coins back.
    if (!inputToken || !outputToken || inputBalance === null) return
    if (disableButton.disableInput || disableButton.disableOutput) return
    // Both coins were read before the first update, and both handlers compare with the ids of this
    // draw, so neither call is misled by the other's change.
    props.onChangeOutputToken(inputToken)
    props.onChangeInputToken(outputToken)
  },
}))
