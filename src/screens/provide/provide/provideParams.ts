/*
 * Types the parameters of the two routes of a provision, input and confirmation, and registers
 * them in the shared route map. It holds types only and leaves nothing at run time.
 */
import type { QIV } from '@/constants/coins'
import type { CoinEntry } from '../models/coinBalances'
import type { PoolTerm } from '../models/poolGroups'

/** Amounts are base units. */
export interface ProvideInputParams {
  coin: CoinEntry
  coins: CoinEntry[]
  isQiv: boolean
  qivBalance: number
}

/**
 * Extends the input parameters, so the confirmation gets everything the input screen had.
 */
export interface ProvideConfirmParams extends ProvideInputParams {
  value: number
  /** As typed. */
  text: string
  fee: number
  feeToken: typeof QIV
  /** The fee comes out of `value`. */
  payOnOrigin: boolean
  selectedTerm?: PoolTerm
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolV2ProvideInput: ProvideInputParams
    PoolV2ProvideConfirm: ProvideConfirmParams
  }
}
