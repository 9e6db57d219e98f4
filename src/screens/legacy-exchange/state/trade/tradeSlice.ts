/*
 * Holds the state of the trade form, its pools, fees, balances and history, and the actions that
 * change it. Two helpers build most of the actions: one sets a single field, the other merges a
 * group of fields. The remaining actions have rules of their own, mainly about what a reset keeps
 * and what a missing payload means. Resets take their values from the shared initial groups, so
 * form and reset cannot drift apart.
 */
import { persistSlice } from '@/services/persistSlice'
import { createSlice } from '@/utils/store/createSlice'
import { initFee, initialTradeState, initPriority, initSlippage, noHistories } from './tradeState'
import type {
  PairData,
  TradeAmounts,
  TradeBalance,
  TradeFee,
  TradeHistories,
  TradePriority,
  TradeSlippage,
  TradeState,
  TradeToken,
} from './tradeTypes'

/**
 * Adds the `trade` key to the root state's type only; the reducer must be mounted under that same
 * name.
 */
declare module '@/utils/store/state' {
  interface RootState {
    trade: TradeState
  }
}

export const ACTION_CLEAR_TRADE_DATA = '[TRADE]ACTION_CLEAR_TRADE_DATA'
export const ACTION_UPDATE_INPUT_TOKEN = '[TRADE]ACTION_UPDATE_INPUT_TOKEN'
export const ACTION_UPDATE_OUTPUT_TOKEN = '[TRADE]ACTION_UPDATE_OUTPUT_TOKEN'
export const ACTION_UPDATE_LOADING_PAIR = '[TRADE]ACTION_UPDATE_LOADING_PAIR'
export const ACTION_UPDATE_PAIR_DATA = '[TRADE]ACTION_UPDATE_PAIR_DATA'
export const ACTION_UPDATE_COUPLE_PAIR = '[TRADE]ACTION_UPDATE_COUPLE_PAIR'
export const ACTION_UPDATE_TRADE_FEE = '[TRADE]ACTION_UPDATE_TRADE_FEE'
export const ACTION_UPDATE_TRADE_TEXT_VALUE = '[TRADE]ACTION_UPDATE_TRADE_TEXT_VALUE'
export const ACTION_UPDATE_LOADING_INPUT_BOX = '[TRADE]ACTION_UPDATE_LOADING_INPUT_BOX'
export const ACTION_CLEAR_FEE = '[TRADE]ACTION_CLEAR_FEE'
export const ACTION_UPDATE_SLIPPAGE = '[TRADE]ACTION_UPDATE_SLIPPAGE'
export const ACTION_UPDATE_PRIORITY = '[TRADE]ACTION_UPDATE_PRIORITY'
export const ACTION_RETRY_TRADE_INFO = '[TRADE]ACTION_RETRY_TRADE_INFO'
export const ACTION_UPDATE_BALANCE = '[TRADE]ACTION_UPDATE_BALANCE'
export const ACTION_UPDATE_SHADEDEX_HISTORIES = '[TRADE]ACTION_UPDATE_SHADEDEX_HISTORIES'
export const ACTION_CLEAR_SHADEDEX_HISTORIES = '[TRADE]ACTION_CLEAR_SHADEDEX_HISTORIES'

const slice = createSlice(initialTradeState)

/** An action that carries one field under that field's name. */
const setting = <Field extends keyof TradeState>(type: string, field: Field) => {
  // The value travels beside `type` and not in `payload`: `actionUpdateLoadingPair(true)` is `{
  // type, loadingPair: true }`. Anything that dispatches these types by hand must follow that
  // shape.
  slice.onType(type, (state, action): TradeState => ({ ...state, [field]: action[field] }))
  return (value: TradeState[Field]) => ({ type, [field]: value })
}

/** An action whose payload replaces the fields that it names. */
const merging = <Field extends keyof TradeState>(type: string) =>
  slice.action(type, (state, payload?: Partial<Pick<TradeState, Field>>): TradeState => ({ ...state, ...payload }))

export const actionUpdateInputToken = setting(ACTION_UPDATE_INPUT_TOKEN, 'inputToken')
export const actionUpdateLoadingPair = setting(ACTION_UPDATE_LOADING_PAIR, 'loadingPair')
export const actionUpdateCouplePair = setting(ACTION_UPDATE_COUPLE_PAIR, 'pair')
export const actionUpdateLoadingBox = setting(ACTION_UPDATE_LOADING_INPUT_BOX, 'loadingBox')

/**
 * With the merging actions a field left out keeps its value, but one passed as undefined
 * overwrites it.
 */
export const actionUpdateTradeFee = merging<keyof TradeFee>(ACTION_UPDATE_TRADE_FEE)
export const actionUpdateTextValue = merging<keyof TradeAmounts>(ACTION_UPDATE_TRADE_TEXT_VALUE)
export const actionUpdateSlippage = merging<keyof TradeSlippage>(ACTION_UPDATE_SLIPPAGE)
export const actionUpdatePriority = merging<keyof TradePriority>(ACTION_UPDATE_PRIORITY)
export const actionUpdateBalance = merging<keyof TradeBalance>(ACTION_UPDATE_BALANCE)

/**
 * The old state is ignored, pools and chosen coins included. The fresh history comes last because
 * the list inside `initialTradeState` is the same object every time.
 */
export const actionClearTradeData = slice.action(ACTION_CLEAR_TRADE_DATA, () => ({
  ...initialTradeState,
  ...noHistories(),
}))

/**
 * The two fields differ when left out: the list stays as it was, but the chosen coin becomes
 * undefined.
 */
export const actionUpdateOutputToken = slice.action(
  ACTION_UPDATE_OUTPUT_TOKEN,
  (state, payload?: { outputToken?: TradeToken | null; outputList?: readonly TradeToken[] }) =>
    payload
      ? { ...state, outputList: payload.outputList ?? state.outputList, outputToken: payload.outputToken }
      : state,
)

/** A load that failed brings nothing, and the pools stay as they were. */
export const actionUpdatePairData = slice.action(ACTION_UPDATE_PAIR_DATA, (state, payload?: PairData) => {
  if (!payload) return state
  // Picked by name, so that extra fields of a payload do not enter the state.
  const { pairs, tokens, pairTokens, shares, erc20Tokens } = payload
  return { ...state, pairs, tokens, pairTokens, shares, erc20Tokens }
})

export const actionClearFee = slice.action(ACTION_CLEAR_FEE, state => ({ ...state, ...initFee, ...initPriority }))

/**
 * Keeps coins, amounts and `priorityList`; only the level returns to MEDIUM, slippage to 1 and the
 * fee to the stored original.
 */
export const actionRetryTradeInfo = slice.action(ACTION_RETRY_TRADE_INFO, state => ({
  ...state,
  ...initSlippage,
  priority: initPriority.priority,
  fee: state.originalFee,
  feeToken: state.originalFeeToken,
}))

type HistoryPage = Omit<TradeHistories, 'shadeDexHistories'> & { histories: TradeHistories['shadeDexHistories'] }

/**
 * Replaces the list instead of appending, so the caller passes earlier pages along with the new
 * one. An owner left out of the payload leaves the previous owner in place.
 */
export const actionUpdateShadeDexHistories = slice.action(
  ACTION_UPDATE_SHADEDEX_HISTORIES,
  (state, { histories, ...paging }: HistoryPage) => ({ ...state, shadeDexHistories: histories, ...paging }),
)

export const actionClearShadeDexHistory = slice.action(ACTION_CLEAR_SHADEDEX_HISTORIES, state => ({
  ...state,
  ...noHistories(),
}))

/** No field is kept: every start begins with an empty form. */
export const legacyTradeReducer = persistSlice('trade', [], slice.reducer)
