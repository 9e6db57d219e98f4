/*
 * Edits the slippage tolerance and shows what is wrong with it. The store holds both the typed
 * text and the last number read from it, so a half-typed entry stays visible without spoiling the
 * number. A new number sets off an effect that passes it on to the trade, and a second wrapper
 * judges text and number for the message.
 */
import { memo, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { HELPER_CONSTANT } from '@/constants/helper'
import { COLORS } from '@/theme/colors'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { separatorFault, toNumber } from '@/utils/numbers/userNumber'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionChangeInputText, actionChangeSlippage } from '../../state/trade/formActions'
import { tradeSelector } from '../../state/trade/tradeSelectors'
import { actionUpdateSlippage } from '../../state/trade/tradeSlice'
import SectionTitle from './SectionTitle'

interface SlippageInputProps {
  slippageText?: string
  onChangeSlippage: (text: string) => void
  /**
   * If both are filled, `error` wins and is shown in red; `warning` alone is shown in orange.
   */
  error?: { warning: string; error: string }
}

/**
 * A shared object keeps the prop the same from draw to draw while the value stays out of range.
 */
const OUT_OF_RANGE = { warning: '', error: MESSAGES.SLIPPAGE_ERROR }

const styles = StyleSheet.create({
  section: { marginBottom: 24 },
  line: { flexDirection: 'row', alignItems: 'center', marginTop: 12 },
  field: { flex: 1, minWidth: 0, fontSize: 20 },
  unit: { fontSize: 20 },
  message: { fontSize: 13, marginTop: 6 },
})

const SlippageInput = ({ slippageText = '', onChangeSlippage, error }: SlippageInputProps) => (
  <View style={styles.section}>
    <SectionTitle title="Slippage tolerance" helpData={HELPER_CONSTANT.SLIPPAGE} />
    <View style={styles.line}>
      <BaseTextInput
        accessibilityLabel="Slippage tolerance"
        placeholder="0"
        keyboardType="decimal-pad"
        value={slippageText}
        onChangeText={onChangeSlippage}
        style={styles.field}
      />
      <Text style={styles.unit}>%</Text>
    </View>
    {error && (
      <Text style={[styles.message, { color: error.error ? COLORS.red : COLORS.orange }]}>
        {error.error || error.warning}
      </Text>
    )}
  </View>
)

export const enhanceSlippage = screenWrapper(function useSlippage() {
  const dispatch = useAppDispatch()
  const { slippageText, slippage, lastUsedSlippage, inputText } = useAppSelector(tradeSelector)

  const onChangeSlippage = (text: string) => {
    const typed = toNumber(text)
    // With 1 stored, typing "2" updates text and number; text that reads as NaN, or as 1 again,
    // updates the text alone.
    const isNew = !Number.isNaN(typed) && typed !== slippage
    dispatch(actionUpdateSlippage({ slippageText: text, ...(isNew && { slippage: typed }) }))
    // Above 100 the output is wiped and the last used slippage stays: coming back to that, the effect sees no change.
    if (slippage > 100 && typed === lastUsedSlippage) dispatch(actionChangeInputText(inputText))
  }

  useEffect(() => {
    // Compares with the last used value rather than running on each keystroke, so an edit that
    // leaves the number as it was causes no new calculation.
    if (slippage !== lastUsedSlippage) dispatch(actionChangeSlippage(slippage, lastUsedSlippage))
  }, [dispatch, slippage, lastUsedSlippage])

  return { slippageText, onChangeSlippage }
})

export const withSlippageError = screenWrapper(function useSlippageError() {
  const { slippage, slippageText } = useAppSelector(tradeSelector)
  // A misplaced separator is reported first, as its message says more than the one about the
  // range.
  const fault = separatorFault(slippageText)
  if (fault) return { error: { warning: '', error: fault } }
  // 0 and 99.9 pass, 100 doesn't. The text is checked as well because the number may be an older
  // one: with 1 stored and unreadable text in the field, the range alone would find no error.
  const isInRange = slippage >= 0 && slippage < 100 && !Number.isNaN(toNumber(slippageText))
  return { error: isInRange ? undefined : OUT_OF_RANGE }
})

export default enhanceSlippage(withSlippageError(memo(SlippageInput)))
