import debounce from 'lodash/debounce'
import type { Dispatch, RootState, Thunk } from '@/utils/store/state'
import { calculateOutputERC20NetWork, calculatorInputERC20Network } from './outsideQuotes'
import { actionUpdateNeededValueWhenChangeText } from './poolActions'
import { calculatorOriginalOutputSlippage } from './poolMath'
import { actionUpdateLoadingBox, actionUpdateTextValue } from './tradeSlice'
import type { PriorityList, TradeAmounts, TradeState, TradeToken } from './tradeTypes'

// One side of the form worked out from the other by an outside exchange, once the user pauses.

const TYPING_PAUSE_MS = 1000

type Step<Args> = (dispatch: Dispatch, getState: () => RootState, args: Args) => unknown
type Quoted = Partial<TradeAmounts> & { newPriorityList: PriorityList }

/** Counts what has made the quotes on their way worthless. */
let changes = 0

const quoteStep = <Args>(
  line: string,
  ask: (trade: TradeState & { outputToken: TradeToken }, args: Args) => Promise<Quoted>,
) =>
  debounce<Step<Args>>(async (dispatch, getState, args) => {
    const asked = changes
    try {
      const { trade } = getState()
      const { outputToken, lastUsedSlippage, slippage } = trade
      if (!outputToken) return
      const { newPriorityList, ...amounts } = await ask({ ...trade, outputToken }, args)
      // A form that was closed meanwhile waits for nothing.
      if (asked !== changes || !getState().trade.loadingBox) return
      dispatch(actionUpdateNeededValueWhenChangeText({ newPriorityList, lastUsedSlippage, slippage }))
      dispatch(actionUpdateTextValue(amounts))
    } catch (error) {
      console.debug(line, error)
    } finally {
      if (asked === changes) dispatch(actionUpdateLoadingBox(null))
    }
  }, TYPING_PAUSE_MS)

export const debouncedOutputQuote = quoteStep(
  'GETTING OUTPUT TEXT ERROR',
  (trade, { inputValue }: { inputValue: number }) => calculateOutputERC20NetWork({ ...trade, inputValue }),
)

export const debouncedInputQuote = quoteStep(
  'GETTING INPUT TEXT ERROR',
  (trade, { outputValue }: { outputValue: number }) =>
    calculatorInputERC20Network({
      ...trade,
      outputValue: calculatorOriginalOutputSlippage(outputValue, trade.slippage),
    }),
)

export const asyncActionDebounced =
  <Args>(args: Args, step: Step<Args>): Thunk =>
  (dispatch, getState) => {
    step(dispatch, getState, args)
  }

/** A new amount in either box: a quote for an older one, waiting or on its way, must not write over it. */
export const dropQuotes = (): void => {
  changes += 1
  debouncedOutputQuote.cancel()
  debouncedInputQuote.cancel()
}
