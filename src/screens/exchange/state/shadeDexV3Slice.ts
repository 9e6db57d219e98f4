/*
 * Joins the reducers of the exchange's slices into one and tells the store's root type about the
 * result. Each reducer gets just the part of the state under its own key, though every action
 * reaches all of them. The state's interface and the reducer map have to name the same keys, which
 * the Reducer annotation lets TypeScript check.
 */
import { combineReducers, type Reducer } from 'redux'
import { chartReducer, type ChartState } from './chart/chartSlice'
import { homeReducer, type HomeState } from './home/homeSlice'
import { liquidityHistoryReducer, type LiquidityHistoryState } from './liquidity-history/liquidityHistorySlice'
import { liquidityReducer, type LiquidityState } from './liquidity/liquiditySlice'
import { orderLimitReducer } from './order-limit/orderLimitSlice'
import type { OrderLimitState } from './order-limit/orderLimitState'
import { pairsReducer, type PairsState } from './pairs/pairsSlice'
import { poolsReducer, type PoolsState } from './pools/poolsSlice'
import { portfolioReducer, type PortfolioState } from './portfolio/portfolioSlice'
import { stakingReducer, type StakingState } from './staking/stakingSlice'
import { swapReducer } from './swap/swapSlice'
import type { SwapState } from './swap/swapTypes'
import { tradeReducer, type TradeState } from './trade/tradeSlice'

/** The exchange's slices, each under its key. */
export const shadeDexV3Reducer: Reducer<ShadeDexV3State> = combineReducers({
  home: homeReducer,
  portfolio: portfolioReducer,
  pools: poolsReducer,
  swap: swapReducer,
  orderLimit: orderLimitReducer,
  trade: tradeReducer,
  chart: chartReducer,
  staking: stakingReducer,
  liquidity: liquidityReducer,
  liquidityHistory: liquidityHistoryReducer,
  pairs: pairsReducer,
})

export interface ShadeDexV3State {
  home: HomeState
  portfolio: PortfolioState
  pools: PoolsState
  swap: SwapState
  orderLimit: OrderLimitState
  trade: TradeState
  chart: ChartState
  staking: StakingState
  liquidity: LiquidityState
  liquidityHistory: LiquidityHistoryState
  pairs: PairsState
}

/**
 * Merges this key into the store's RootState, so selectors can read state.shadeDexV3 with its
 * type. It exists for the compiler alone: the reducer itself must be mounted under the same key.
 */
declare module '@/utils/store/state' {
  interface RootState {
    shadeDexV3: ShadeDexV3State
  }
}
