/*
 * Keeps each account's provisions, locks and rewards, and settles them with the chain. Requests
 * such as report or withdrawProvision only change the books: they work on a copy of the account's
 * record, store it whole, and leave a pending entry where the chain has a part in it. A later call
 * of advance takes up the pending entries, credits payments that have reached a block and makes
 * the payouts. Since all that is open lies in the records, advance can go on after a restart where
 * it stopped.
 */
import { sum } from 'chain-sdk/protocol'
import type { Chain } from '../chain/types'
import { ErrorCode, ServiceError } from '../http/reply'
import type { CoinSeed } from '../seed/coins'
import { each } from '../store/each'
import type { Records } from '../store/records'
import type { Payouts } from './payouts'
import { add, asOf, credit, endOf, EntryType, rowFor, Status, termOf, type Entry, type Staker } from './staker'
import { flexibleTerm, QIV_TERM, type Term } from './terms'

export interface ProvideOptions {
  chain: Chain
  records: Records
  payouts: Payouts
  now: () => number
  onPaid: (address: string, coin: CoinSeed, amount: bigint) => void
}

/** A transaction that is known to be the account's and to pay the pool that amount, should it reach a block. */
export interface Provision {
  tx: string
  term: Term
  amount: bigint
  /**
   * Left out, the provision can't expire: it stays pending until its transaction is confirmed.
   */
  validUntil?: number
}

export type Provide = ReturnType<typeof openProvide>

const isPending = (entry: Entry) => entry.status === Status.pending

const mustReach = (amount: bigint, min: bigint) => {
  if (amount < min) throw new ServiceError(ErrorCode.amount, 'The amount is below the minimum.')
}

/**
 * The books of the Provide service, by the accounts' public keys. Who may ask is the routes' concern. A withdrawal
 * leaves the balance first and is paid afterwards, under a name that is paid once: the process may be killed anywhere.
 */
export const openProvide = ({ chain, records, payouts, now, onPaid }: ProvideOptions) => {
  const stakers = records.table<Staker>('providers')

  // An unknown key gives an empty account, which isn't stored by reading it. The result is a copy,
  // so a caller may change it without touching the records.
  const stakerOf = (publicKey: string): Staker =>
    asOf(stakers.get(publicKey) ?? { publicKey, lastID: 0, rows: [], entries: [] }, now())

  /** All of the change or, if it throws, none. */
  const change = (publicKey: string, work: (staker: Staker) => void) => {
    const staker = stakerOf(publicKey)
    work(staker)
    stakers.set(publicKey, staker)
  }

  // Rows and entries draw their ids from the same counter. The amount is the sum of the shares, so
  // 300 from one row and 50 from another make 350. Fields given in entry come last and replace the
  // defaults, as the status does for migrate.
  const enter = (staker: Staker, entry: Pick<Entry, 'type' | 'termID' | 'shares'> & Partial<Entry>) => {
    const amount = String(sum(Object.values(entry.shares).map(BigInt)))
    staker.entries.push({ id: ++staker.lastID, status: Status.pending, createdAt: now(), tx: '', amount, ...entry })
  }

  const takeFlexible = (staker: Staker, tokenID: string, amount: bigint) => {
    // For an unknown token there is no flexible term and so no row, which ends in the same refusal
    // as a balance that is too small. Locks are never found here.
    const row = staker.rows.find(({ termID }) => termID === flexibleTerm(tokenID)?.id)
    if (!row || BigInt(row.balance) < amount) throw new ServiceError(ErrorCode.amount, 'Your balance is insufficient.')
    add(row, 'balance', -amount)
    return row
  }

  const finish = (publicKey: string, { id }: Entry, work: (entry: Entry, staker: Staker) => Partial<Entry>) =>
    change(publicKey, staker => {
      // Looked up again by its id, because change works on a new copy and the entry passed in
      // belongs to the stored record. What work returns is applied last and may replace the
      // successful status.
      const entry = staker.entries.find(candidate => candidate.id === id)!
      Object.assign(entry, { status: Status.successful }, work(entry, staker))
    })

  const advanceProvision = (publicKey: string, pending: Entry) => {
    const transaction = chain.transaction(pending.tx)
    if (transaction?.status === 'confirmed')
      finish(publicKey, pending, ({ shares, amount }, { rows }) => {
        // The row is still there: a new lock has no endsAt before this credit, so it can't have
        // ended and been merged.
        const row = rows.find(({ id }) => id in shares)!
        credit(row, BigInt(amount), now())
        return { endsAt: row.endsAt }
      })
    else if (!transaction && pending.validUntil! < now())
      finish(publicKey, pending, (entry, staker) => {
        // A lock's row was made for this provision alone and goes with it. A flexible row may hold
        // other amounts and stays.
        if (termOf(entry).months) staker.rows = staker.rows.filter(({ id }) => !(id in entry.shares))
        return { status: Status.unsuccessful }
      })
  }

  const advanceWithdrawal = (publicKey: string, pending: Entry) => {
    const { coin } = termOf(pending)
    const amount = BigInt(pending.amount)
    const to = chain.addressOf(publicKey)
    // The entry's id makes the name the same on each try, also after a restart. Without a tx the
    // entry stays pending and the next advance tries again.
    const tx = payouts.pay(chain, { name: `${publicKey} ${pending.id}`, to, tokenID: coin.tokenID, amount })
    if (!tx) return
    finish(publicKey, pending, () => ({ tx }))
    onPaid(to, coin, amount)
  }

  return {
    stakerOf,
    now,

    report: (publicKey: string, { tx, term, amount, validUntil }: Provision) =>
      change(publicKey, staker => {
        // Entries that are finished or have failed count too, so a transaction serves an account
        // for one report.
        if (staker.entries.some(entry => entry.tx === tx))
          throw new ServiceError(ErrorCode.txAdded, 'This transaction has been reported.')
        mustReach(amount, term.min)
        const shares = { [rowFor(staker, term, now()).id]: String(amount) }
        // This end is provisional. A lock's term begins when it is credited, and the entry then
        // takes over the row's real end.
        enter(staker, { type: EntryType.provide, termID: term.id, shares, tx, validUntil, endsAt: endOf(term, now()) })
      }),

    migrate: (publicKey: string, term: Term, amount: bigint) =>
      change(publicKey, staker => {
        mustReach(amount, term.min)
        // Stake only moves between two rows of the same account, with no transaction, so the entry
        // is successful at once.
        takeFlexible(staker, term.coin.tokenID, amount)
        const lock = rowFor(staker, term, now())
        credit(lock, amount, now())
        const shares = { [lock.id]: String(amount) }
        enter(staker, {
          type: EntryType.migrate,
          status: Status.successful,
          termID: term.id,
          shares,
          endsAt: lock.endsAt,
        })
      }),

    withdrawProvision: (publicKey: string, tokenID: string, amount: bigint) =>
      change(publicKey, staker => {
        mustReach(amount, 1n)
        const { id, termID } = takeFlexible(staker, tokenID, amount)
        enter(staker, { type: EntryType.withdrawProvision, termID, shares: { [id]: String(amount) } })
      }),

    /** Those of all flexible rows. A lock keeps its reward until it ends. */
    withdrawRewards: (publicKey: string) =>
      change(publicKey, staker => {
        const rows = staker.rows.filter(row => !termOf(row).months && row.reward !== '0')
        if (!rows.length) throw new ServiceError(ErrorCode.amount, 'There are no rewards to withdraw.')
        // The shares have to be read before the loop sets the rewards to 0, as they are then the
        // only record of what is owed to each row.
        const shares = Object.fromEntries(rows.map(({ id, reward }) => [id, reward]))
        for (const row of rows) row.reward = '0'
        enter(staker, { type: EntryType.withdrawReward, termID: QIV_TERM.id, shares })
      }),

    /** Credits the provisions that have reached a block, and pays the withdrawals. */
    advance: () => {
      for (const { publicKey, entries } of stakers.values())
        each(entries.filter(isPending), entry =>
          (entry.type === EntryType.provide ? advanceProvision : advanceWithdrawal)(publicKey, entry),
        )
    },
  }
}
