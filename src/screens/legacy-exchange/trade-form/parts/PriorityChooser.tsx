/*
 * Lets the user choose a trade's priority and keeps the fee in step with it. `withPriority` reads
 * the levels and the current choice from the trade state; a press on a `PriorityItem` returns the
 * level's key to `handleChoosePriority`. That stores the choice, swaps the fee where needed and
 * then submits the input amount again.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Bitmap } from '@/components/icons/Bitmap'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { HELPER_CONSTANT } from '@/constants/helper'
import { QIV_ID } from '@/constants/tokenIds'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionChangeInputText } from '../../state/trade/formActions'
import { tradeSelector } from '../../state/trade/tradeSelectors'
import { actionUpdatePriority, actionUpdateTradeFee } from '../../state/trade/tradeSlice'
import { NETWORK_FEE_QIV, PRIORITY_KEY } from '../../state/trade/tradeState'
import type { PriorityLevel, TradePriority } from '../../state/trade/tradeTypes'
import SectionTitle from './SectionTitle'

interface PriorityItemProps {
  data: PriorityLevel
  selected: boolean
  onSelected: (key: string) => void
}

const lightning = require('@/assets/images/icons/lightning.png')

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: 10, marginTop: 12, marginBottom: 24 },
  pill: {
    width: 57,
    height: 28,
    borderRadius: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
})

/**
 * The level is drawn as a row of bolts: a `number` of 3 gives three. As they carry no text, the
 * key serves as the label for screen readers.
 */
export const PriorityItem = memo(function PriorityItem({ data, selected, onSelected }: PriorityItemProps) {
  const { background3, background6, text4 } = useColors()
  return (
    <TouchableOpacity
      accessibilityRole="radio"
      accessibilityLabel={data.key}
      aria-checked={selected}
      activeOpacity={0.6}
      hitSlop={5}
      style={[styles.pill, { backgroundColor: selected ? background6 : background3 }]}
      onPress={() => onSelected(data.key)}
    >
      {Array.from({ length: data.number }, (_, place) => (
        <Bitmap key={place} source={lightning} size={[12, 14]} tintColor={selected ? COLORS.white : text4} />
      ))}
    </TouchableOpacity>
  )
})

type PriorityChooserProps = TradePriority & { handleChoosePriority: (key: string) => void }

/**
 * An entry's name in `priorityList` is just the React key. Selection compares `level.key`, which
 * is also what a press reports.
 */
const PriorityChooser = ({ priority, priorityList, handleChoosePriority }: PriorityChooserProps) => (
  <>
    <SectionTitle title="Priority" helpData={HELPER_CONSTANT.PRIORITY} />
    <View accessibilityRole="radiogroup" style={styles.line}>
      {Object.entries(priorityList).map(([name, level]) => (
        <PriorityItem key={name} data={level} selected={level.key === priority} onSelected={handleChoosePriority} />
      ))}
    </View>
  </>
)

export const withPriority = screenWrapper(function usePriority() {
  const dispatch = useAppDispatch()
  const { priority, priorityList, originalFee, originalFeeToken, isErc20, inputText } = useAppSelector(tradeSelector)

  const handleChoosePriority = (key: string) => {
    // Pressing the chosen level again must not set the fee or submit the amount a second time.
    if (key === priority) return
    dispatch(actionUpdatePriority({ priority: key }))
    // A boosted trade pays all its fees in QIV.
    if (originalFeeToken.id !== QIV_ID) {
      // The original fee stays in the state beside the current one, so it can be restored. With a
      // fee coin other than QIV, any level but `MEDIUM` sets `NETWORK_FEE_QIV`, and going back to
      // `MEDIUM` brings back the original fee and coin. If the original coin is QIV, the fee isn't
      // touched here.
      const original = { fee: originalFee, feeToken: originalFeeToken }
      dispatch(actionUpdateTradeFee(key === PRIORITY_KEY.MEDIUM ? original : NETWORK_FEE_QIV))
    }
    // The text is unchanged; sending it again after the two updates lets the input action run with
    // the new priority and fee. ERC20 trades skip this.
    if (!isErc20) dispatch(actionChangeInputText(inputText))
  }

  return { priority, priorityList, handleChoosePriority }
})

export default withPriority(memo(PriorityChooser))
