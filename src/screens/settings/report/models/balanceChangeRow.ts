import dayjs from 'dayjs'
import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { humanAmount, type Amount } from '@/utils/numbers/decimal'
import { toExactNumber } from '@/utils/numbers/userNumber'

/** One line of the report. The order of the fields is that of the file's columns. */
export interface BalanceChangeRow {
  Date: string
  'Received Quantity': string
  'Received Currency': string
  'Send Quantity': string
  'Send Currency': string
  'Fee Amount': string
  'Fee Currency': string
  Tag: string
}

/** An amount as decimal text, and its coin. */
export type Quantity = readonly [amount: string, symbol: string | undefined]

interface Change {
  time: dayjs.ConfigType
  tag: string | undefined
  received?: Quantity
  sent?: Quantity
  fee?: Quantity
}

/** From base units. A coin whose decimals nobody tells counts as having 9. */
export const quantity = (amount: Amount, decimals: number | undefined, symbol: string | undefined): Quantity => [
  humanAmount(amount, decimals ?? 9).toFixed(),
  symbol,
]

/** From a text in the user's separators. */
export const shownQuantity = (text: Amount, symbol: string | undefined): Quantity => {
  const value = toExactNumber(text || 0, true)
  return [value.isFinite() ? value.toFixed() : '', symbol]
}

/** Whoever mints a coin chooses its symbol, and a spreadsheet would run one that looks like a formula. */
const asText = (symbol?: string | null) => (symbol ?? '').replace(/^[=+\-@]/, "'$&")

export const balanceChangeRow = ({ time, tag, received, sent, fee }: Change): BalanceChangeRow => {
  const date = dayjs(time ?? NaN)
  if (!date.isValid()) throw new Error(UNREADABLE_ANSWER)
  return {
    Date: date.format('MM/DD/YYYY HH:mm:ss'),
    'Received Quantity': received?.[0] ?? '',
    'Received Currency': asText(received?.[1]),
    'Send Quantity': sent?.[0] ?? '',
    'Send Currency': asText(sent?.[1]),
    'Fee Amount': fee?.[0] ?? '',
    'Fee Currency': asText(fee?.[1]),
    Tag: tag ?? '',
  }
}

/** With the year in front, the date's text sorts as its time does. */
const sortKey = ({ Date: text }: BalanceChangeRow) => text.slice(6, 10) + text

export const oldestFirst = (rows: readonly BalanceChangeRow[]): BalanceChangeRow[] =>
  rows
    .map(row => ({ row, key: sortKey(row) }))
    .sort((one, other) => (one.key < other.key ? -1 : Number(one.key > other.key)))
    .map(({ row }) => row)
