/*
 * Gives the starting values of the trade form in groups, so that each group can also be restored
 * by itself. The full initial state is put together from these groups.
 */
import { QIV } from '@/constants/coins'
import { MAX_DEX_FEE } from '@/constants/fees'
import type { PriorityList, TradeFee, TradeHistories, TradePriority, TradeSlippage, TradeState } from './tradeTypes'

export const NETWORK_FEE_QIV = { fee: MAX_DEX_FEE, feeToken: QIV } as const

/**
 * The keys index the priority list below. With QIV's nine decimals, FAST's 1,000,000 base units
 * are 0.001 QIV and FASTEST's 100,000,000 are 0.1 QIV.
 */
export const PRIORITY_KEY = { MEDIUM: 'MEDIUM', FAST: 'FAST', FASTEST: 'FASTEST' } as const

/** The trading fees of the chain's own pools. */
export const PRIORITY_SHADEDEX: PriorityList = {
  MEDIUM: { key: PRIORITY_KEY.MEDIUM, number: 1, tradingFee: 0 },
  FAST: { key: PRIORITY_KEY.FAST, number: 2, tradingFee: 1_000_000 },
  FASTEST: { key: PRIORITY_KEY.FASTEST, number: 3, tradingFee: 100_000_000 },
}

export const TRADE_LOADING_VALUE = { INPUT: 'INPUT', OUTPUT: 'OUTPUT' } as const

/**
 * The original fee equals the current one, so a retry on an untouched form changes no fee.
 */
export const initFee: TradeFee = {
  ...NETWORK_FEE_QIV,
  originalFee: NETWORK_FEE_QIV.fee,
  originalFeeToken: NETWORK_FEE_QIV.feeToken,
  canChooseFee: false,
}

export const initPriority: TradePriority = { priorityList: PRIORITY_SHADEDEX, priority: PRIORITY_KEY.MEDIUM }

/**
 * The text and the number state the same percentage and must be changed together.
 */
export const initSlippage: TradeSlippage = { slippageText: '1', slippage: 1, lastUsedSlippage: 1 }

/** A new list every time: by that a page on its way sees that the list it was meant for has been cleared. */
export const noHistories = (): TradeHistories => ({
  shadeDexHistories: [],
  historiesPage: -1,
  reachedHistories: false,
  historiesOwner: undefined,
})

export const initialTradeState: TradeState = {
  loadingPair: false,
  pairs: [],
  tokens: [],
  pairTokens: [],
  shares: [],
  erc20Tokens: [],
  ...initFee,
  ...initPriority,
  ...initSlippage,
  inputText: '',
  inputValue: null,
  outputText: '',
  minimumAmount: 0,
  quote: null,
  inputBalance: null,
  inputBalanceText: '',
  qivBalance: null,
  lastInputToken: null,
  lastAccount: null,
  inputToken: QIV,
  outputToken: null,
  pair: [],
  outputList: [],
  loadingBox: null,
  ...noHistories(),
}
