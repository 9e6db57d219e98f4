/*
 * Stacks the two amount fields, the button that swaps them, the notice, the advanced settings and
 * the rows for balance and fee. The parts read the store for themselves, so this component
 * subscribes only to whether the advanced panel is open. The slippageEdit it receives is passed on
 * untouched to that panel.
 */
import { memo } from 'react'
import SwapButton from '@/components/buttons/SwapButton'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionSwapToken } from '../../state/swap/setUpActions'
import { formConfigs } from '../../state/swap/swapConstants'
import { feetokenDataSelector, swapInfoSelector } from '../../state/swap/swapFormSelectors'
import { selltokenSelector, swapSelector } from '../../state/swap/swapSelectors'
import { actionToggleProTab } from '../../state/swap/swapSlice'
import { Hook } from '../Hook'
import ToggleArrow from '../ToggleArrow'
import SwapAmountField from './SwapAmountField'
import SwapNotice from './SwapNotice'
import SwapProTab from './SwapProTab'
import type { SlippageEdit } from './useSlippageEdit'

const useTabFactories = () => {
  // Without a symbol the label falls back to " Balance" instead of showing the word undefined.
  const symbol = useAppSelector(state => selltokenSelector(state).symbol ?? '')
  const balance = useAppSelector(state => swapInfoSelector(state).balanceStr)
  // Yields a finished string, so the rows redraw when the fee's text changes and not on each
  // change to the fee data.
  const fee = useAppSelector(state => {
    const feeData = feetokenDataSelector(state)
    return feeData.isMainCrypto ? feeData.totalFeeQIVText : feeData.feeAmountText
  })
  return [
    { label: `${symbol} Balance`, value: balance },
    { label: 'Fee', value: fee },
  ]
}

/**
 * The index can serve as key because the two rows keep their number and order. As a component of
 * its own, it keeps balance and fee changes from redrawing the fields above.
 */
const SwapInfoRows = () => useTabFactories().map((row, index) => <Hook key={index} {...row} />)

const SwapForm = ({ slippageEdit }: { slippageEdit: SlippageEdit }) => {
  const dispatch = useAppDispatch()
  const isAdvanced = useAppSelector(state => swapSelector(state).toggleProTab)
  return (
    <>
      <SwapAmountField side={formConfigs.selltoken} />
      <SwapButton onSwapButtons={() => void dispatch(actionSwapToken())} />
      <SwapAmountField side={formConfigs.buytoken} />
      <SwapNotice />
      <ToggleArrow
        label="Advanced"
        toggle={isAdvanced}
        handlePressToggle={() => dispatch(actionToggleProTab(!isAdvanced))}
      />
      <SwapProTab visible={isAdvanced} slippageEdit={slippageEdit} />
      <SwapInfoRows />
    </>
  )
}

/**
 * The slippageEdit object keeps its identity between renders, so a redraw of the screen, as when
 * more history is shown, stops here.
 */
export default memo(SwapForm)
