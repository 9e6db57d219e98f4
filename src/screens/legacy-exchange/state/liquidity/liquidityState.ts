/*
 * Defines the state that the liquidity form starts from. The activities spread one common record
 * and then override what differs. They therefore share the same empty lists, so an update must
 * replace a list and not push into it.
 */
import { QIV } from '@/constants/coins'
import { HEADER_TABS, TRANSACTION_FEE, USER_FEES } from '@/constants/legacyLiquidity'
import type { LiquidityHistories, LiquidityState } from './liquidityTypes'

const ONE_QIV = 10 ** QIV.shadeDecimals

/**
 * Also written over a record to clear it, which is why the owner is named here as undefined: left
 * out, the old owner would stay.
 */
export const noHistories: LiquidityHistories = {
  storageHistories: [],
  apiHistories: [],
  originalContributes: [],
  offset: -1,
  isEnd: false,
  historiesOwner: undefined,
}

const field = {
  ...noHistories,
  inputValue: ONE_QIV,
  inputText: '1',
  outputValue: 0,
  outputText: '',
  outputList: [],
  fee: TRANSACTION_FEE,
}

export const initialLiquidityState: LiquidityState = {
  tabName: HEADER_TABS.Add,
  historyTabName: HEADER_TABS.Add,
  isLoading: false,
  isFiltering: false,
  sdxState: { pairs: [], tokens: [], userPairs: [], feePairs: [] },
  addPool: { ...field, inputToken: QIV, fee: USER_FEES },
  removePool: {
    ...field,
    inputToken: QIV,
    share: 0,
    maxInputShare: 0,
    maxInputShareOriginal: 0,
    maxOutputShare: 0,
    sharePercent: 0,
  },
  withDraw: { ...field, share: 0, withdrawFeeValue: ONE_QIV, withdrawFeeText: '1' },
}
