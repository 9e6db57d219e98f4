import { findTerm, flexibleTerm, QIV_TERM, type Term } from './terms'

// What the service keeps of one account. It is one record, so a request changes balances and history in one written
// line. Amounts are base units as digits, times are milliseconds.

export const EntryType = { provide: 1, withdrawProvision: 2, withdrawReward: 6, migrate: 8 } as const
export const Status = { pending: 1, successful: 2, unsuccessful: 3 } as const

/** A coin's flexible provision, or one lock. */
export interface Row {
  id: number
  termID: number
  balance: string
  /** QIV */
  reward: string
  createdAt: number
  /** Up to here the reward is counted. */
  rewardedAt: number
  /** of a lock that runs */
  endsAt?: number
}

export interface Entry {
  id: number
  type: (typeof EntryType)[keyof typeof EntryType]
  status: (typeof Status)[keyof typeof Status]
  termID: number
  amount: string
  /** How much of the amount concerns which row, by the row's id. */
  shares: Record<number, string>
  createdAt: number
  /** the provision's payment, or the withdrawal's once it is made */
  tx: string
  /** After this the chain no longer takes a provision's transaction. */
  validUntil?: number
  endsAt?: number
}

export interface Staker {
  publicKey: string
  lastID: number
  rows: Row[]
  /** oldest first */
  entries: Entry[]
}

const HOUR = 3_600_000
const HOURS_A_YEAR = 365 * 24

export const termOf = ({ termID }: Row | Entry): Term => findTerm(termID)!

export const add = (row: Row, field: 'balance' | 'reward', amount: bigint) => {
  row[field] = String(BigInt(row[field]) + amount)
}

/** 31 January and one month is 3 March, as the wallet shows it. */
export const endOf = ({ months }: Term, start: number): number | undefined => {
  const date = new Date(start)
  return months ? date.setUTCMonth(date.getUTCMonth() + months) : undefined
}

/** The row that takes a new amount: every lock has its own. */
export const rowFor = (staker: Staker, term: Term, time: number): Row => {
  const flexible = term.months ? undefined : staker.rows.find(row => row.termID === term.id)
  if (flexible) return flexible
  const row = { id: ++staker.lastID, termID: term.id, balance: '0', reward: '0', createdAt: time, rewardedAt: time }
  staker.rows.push(row)
  return row
}

/** The amount earns from now on, and a lock's term begins. */
export const credit = (row: Row, amount: bigint, time: number) => {
  if (row.balance === '0') row.rewardedAt = time
  row.endsAt = endOf(termOf(row), time)
  add(row, 'balance', amount)
}

const usdPerUnit = ({ coin }: Term) => coin.usd / 10 ** coin.shadeDecimals

/** By the full hour and at the seed's prices. A flexible reward compounds; that of a lock doesn't. */
const earn = (row: Row, until: number) => {
  const hours = Math.floor((until - row.rewardedAt) / HOUR)
  if (hours <= 0 || row.balance === '0') return
  const term = termOf(row)
  const worth = Number(row.balance) * (usdPerUnit(term) / usdPerUnit(QIV_TERM))
  const years = hours / HOURS_A_YEAR
  const earned = term.months
    ? (worth * term.rate * years) / 100
    : (worth + Number(row.reward)) * ((1 + term.rate / 100) ** years - 1)
  add(row, 'reward', BigInt(Math.floor(earned)))
  row.rewardedAt += hours * HOUR
}

/** A copy as of that time: rewards have grown, and locks that have ended lie, with theirs, in the flexible rows. */
export const asOf = (stored: Staker, time: number): Staker => {
  const staker = structuredClone(stored)
  const ended = staker.rows.filter(({ endsAt = Infinity }) => endsAt <= time).sort((a, b) => a.endsAt! - b.endsAt!)
  for (const lock of ended) {
    const end = lock.endsAt!
    const flexible = rowFor(staker, flexibleTerm(termOf(lock).coin.tokenID)!, end)
    earn(lock, end)
    earn(flexible, end)
    credit(flexible, BigInt(lock.balance), end)
    add(flexible, 'reward', BigInt(lock.reward))
  }
  staker.rows = staker.rows.filter(row => !ended.includes(row))
  for (const row of staker.rows) earn(row, time)
  return staker
}
