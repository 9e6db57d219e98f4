import { useRoute } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { MAX_DEX_FEE } from '@/constants/fees'
import { MIN_PERCENT } from '@/utils/exchange/dexTradeConstants'
import type { Params } from '@/utils/navigation/useNavigation'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { getDecimalSeparator } from '@/utils/numbers/separators'
import { calculateInputValueCrossPool } from '../../state/trade/poolMath'
import type { TradeRoute, TradeToken } from '../../state/trade/tradeTypes'
import type { Form } from './formProps'

type EntryProps = Form<'pair' | 'pairTokens' | 'inputBalance' | 'inputText' | 'onLoadPairs'> &
  Form<'onChangeInputToken' | 'onChangeOutputToken' | 'onChangeInputText'>

/** What must be typed to get at least `outputValue`. */
const textToPay = (pair: TradeRoute, sold: TradeToken, outputValue: number, bought: TradeToken): string => {
  const needed = calculateInputValueCrossPool(pair, sold, Math.floor(outputValue / MIN_PERCENT), bought)
  const text = String(convertUtils.toHumanAmount(needed + MAX_DEX_FEE, sold.shadeDecimals))
  // The text is read in the user's separators, except in exponent form.
  return text.includes('e') ? text : text.replace('.', getDecimalSeparator())
}

/** Presets the coins and the amount that the form was opened with, once. */
export const withEntryParams = screenWrapper(function useEntryParams(props: EntryProps) {
  const { pair, pairTokens, inputBalance, inputText } = props
  const { inputTokenId, outputTokenId, outputValue, fromWalletDetail } = (useRoute().params ?? {}) as Params
  const isDone = useRef(false)

  const enter = useEffectEvent(() => {
    if (fromWalletDetail) props.onLoadPairs()
  })
  useEffect(() => enter(), [])

  const preset = useEffectEvent(() => {
    if (isDone.current || !pair?.length || inputBalance === null) return
    if (inputTokenId || outputTokenId) {
      const [sold, bought] = [inputTokenId, outputTokenId].map(wanted => pairTokens.find(({ id }) => id === wanted))
      if (sold) props.onChangeInputToken(sold)
      if (bought) props.onChangeOutputToken(bought)
      if (!inputText) return
      if (outputValue && sold && bought) props.onChangeInputText(textToPay(pair, sold, Number(outputValue), bought))
    }
    isDone.current = true
  })
  useEffect(() => preset(), [pair, inputBalance, inputText, inputTokenId, outputTokenId])

  return {}
})
