import { TX_STATUS } from 'chain-sdk/src/constants'

type Exchange = 'Kyber' | 'Uniswap'
type PerExchange<Value> = Record<Exchange | Lowercase<Exchange>, Value>

const addresses: Record<Exchange, string> = { Kyber: '', Uniswap: '' }
const fees: Record<Exchange, number> = { Kyber: 0, Uniswap: 0 }

/** Fields that are left out or empty keep what was stored before. */
const fill = <Value>(store: Record<Exchange, Value>, given: Partial<Record<Exchange, Value>>) => {
  if (given.Kyber) store.Kyber = given.Kyber
  if (given.Uniswap) store.Uniswap = given.Uniswap
}

const bothSpellings = <Value>({ Kyber, Uniswap }: Record<Exchange, Value>): PerExchange<Value> => ({
  Kyber,
  kyber: Kyber,
  Uniswap,
  uniswap: Uniswap,
})

/** The older exchange: outside protocols, with their contract addresses and fees as the API service gives them. */
export const TRADING = {
  PROTOCOLS: { OX: '0x', KYBER: 'Kyber', UNISWAP: 'Uniswap' },
  /** Network label of a quote; a protocol without one gets "Quorlan". */
  ERC20_NETWORK: { Kyber: 'Kyber', Uniswap: 'Uniswap', ShadeDex: 'Quorlan' } as Readonly<
    Record<string, string | undefined>
  >,
  setDAppAddresses: (given: Partial<Record<Exchange, string>>): void => fill(addresses, given),
  getDAppAddresses: (): PerExchange<string> => bothSpellings(addresses),
  setFees: (given: Partial<Record<Exchange, number>>): void => fill(fees, given),
  getFees: (): PerExchange<number> => bothSpellings(fees),
} as const

type Statuses = readonly (string | number)[]

/** Status groups of the older exchange's histories; any other status is pending. */
export const HISTORY_STATUS = {
  REFUND: ['refund', 'xPoolTradeRefundFee', 'xPoolTradeRefundSellingToken'] as Statuses,
  REJECTED: ['rejected', 'withQIVFeeRejected'] as Statuses,
  ACCEPTED: ['accepted', 'xPoolTradeAccepted', TX_STATUS.TXSTATUS_SUCCESS] as Statuses,
  FAIL: [TX_STATUS.TXSTATUS_FAILED, TX_STATUS.TXSTATUS_CANCELED] as Statuses,
} as const
