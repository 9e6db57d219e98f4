import { QIV_ID } from '@/constants/tokenIds'
import { initFee } from './tradeState'
import type { PriorityList, TradeFee, TradeToken } from './tradeTypes'

export interface Fees {
  fee: number
  feeToken?: TradeToken | null
  priority?: string | null
  priorityList?: PriorityList | null
}

/** In base units of QIV; nothing when the list has no such level. */
export const getTradingFee = (priority?: string | null, priorityList?: PriorityList | null): number | undefined =>
  priority && priorityList ? priorityList[priority]?.tradingFee : 0

/** In base units of the fee's coin. The trading fee is always paid in QIV. */
export const sumTradingFeeAndNetworkFee = ({ fee, feeToken, priority, priorityList }: Fees): number =>
  feeToken?.id === QIV_ID ? fee + (getTradingFee(priority, priorityList) ?? 0) : fee

/** The part of what the user pays in a coin that never reaches the pool. */
export const feesPaidIn = (token: TradeToken, fees: Fees): number =>
  fees.feeToken?.id === token.id ? sumTradingFeeAndNetworkFee(fees) : 0

/** Every trade costs the same. */
export const calculatorFee = (): TradeFee => ({
  ...initFee,
  feeToken: { ...initFee.feeToken },
  originalFeeToken: { ...initFee.originalFeeToken },
})
