import { formatDateTime, LONG_DATE_TIME_FORMAT } from '@/utils/time/dateTime'
import { termOf, type GroupedCoin, type PoolTerm } from './poolGroups'

/** What a user can choose from: nothing for a flexible coin, its own term for a locked one that has no others. */
export const lockTermsOf = (coin: GroupedCoin): PoolTerm[] => (coin.locked ? (coin.terms ?? [termOf(coin)]) : [])

/** Whether the service would credit that amount on that term. It refuses only after the payment, and keeps it. */
export const isProvidable = (coin: GroupedCoin, selectedTerm: PoolTerm | undefined, amount: number): boolean => {
  const term = (coin.locked ? lockTermsOf(coin) : [coin]).find(({ termID }) => termID === (selectedTerm ?? coin).termID)
  return !!term && coin.locked === !!selectedTerm && amount >= term.min
}

/** The term of a year, else the first. */
export const initIndexOf = (terms: readonly PoolTerm[]): number =>
  Math.max(
    0,
    terms.findIndex(({ lockTime }) => Number(lockTime) === 12),
  )

/** A day that the last month lacks rolls over: one month from 31 January is 3 March. */
export const termEnd = ({ lockTime }: Pick<PoolTerm, 'lockTime'>, from = new Date()): string => {
  const end = new Date(from)
  end.setMonth(end.getMonth() + Number(lockTime))
  return formatDateTime(end, LONG_DATE_TIME_FORMAT)
}
