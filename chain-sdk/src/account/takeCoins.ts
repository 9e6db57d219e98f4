import { sum } from '../chain/amounts'
import {
  constants,
  INSUFFICIENT_BALANCE,
  NOT_ENOUGH_NETWORK_FEE,
  PrivacyVersion,
  QIVIDSTR,
  TX_VALIDITY,
} from '../constants'
import { ErrorNumber, SdkError } from '../errors'
import type { AccountWallet } from './AccountWallet'
import { balanceOf, followCoins, freeCoins, reserve, type CoinBook, type Reservation } from './coinBook'
import { selectCoins, TOO_MANY, type Coin } from './selectCoins'

export interface Wanted {
  /** what the transaction needs, by token id, the fee included */
  needs: Map<string, bigint>
  /** the part of it that leaves the account */
  spends: Map<string, bigint>
  /** chooses, among the free coins, those that must be spent */
  inputs?: (free: (tokenID: string, version?: number) => Coin[]) => Coin[]
  /** `true` takes a free one */
  ticket?: string | true
  /** change of transactions that the same caller will send before this one */
  coming?: Coin[]
  /** ends with the call that sends the transaction */
  sending: Promise<unknown>
}

export interface TakenCoins {
  book: CoinBook
  coins: Coin[]
  /** "" for none */
  ticket: string
  reservation: Reservation
}

/**
 * Chooses coins for a transaction and takes them, so that no other one can. When coins would suffice but
 * are taken by transactions that are being sent right now, it waits for their change.
 */
export const takeCoins = async (account: AccountWallet, wanted: Wanted): Promise<TakenCoins> => {
  for (;;) {
    const book = await followCoins(account)
    const { coming, sending } = wanted
    // Who holds coins already doesn't wait for others: they might be waiting for these.
    const under = coming ? [] : [...new Set(book.taken.values())].flatMap(({ sending }) => sending ?? [])
    const free = (tokenID: string, version?: number) => [
      ...freeCoins(book, tokenID, version),
      ...(version === PrivacyVersion.ver1 ? [] : (coming ?? []).filter(coin => coin.tokenID === tokenID)),
    ]
    const ticket = wanted.ticket === undefined ? undefined : chooseTicket(book, wanted.ticket, coming)
    const chosen = wanted.inputs?.(free) ?? []
    const added = chooseRest(book, wanted.needs, { chosen, free, canWait: under.length > 0 })
    if (added) {
      const coins = [...chosen, ...added, ...(ticket ? [ticket] : [])]
      // What old coins pay for takes nothing from the balance, which doesn't count them.
      const spends = without(
        wanted.spends,
        chosen.filter(({ version }) => version === PrivacyVersion.ver1),
      )
      const reservation = {
        inputs: coins.map(({ id }) => id),
        spends,
        sending,
        validUntil: Math.floor(book.time) + TX_VALIDITY,
      }
      reserve(book, reservation)
      return { book, coins, reservation, ticket: ticket?.tokenID ?? '' }
    }
    if (!under.length) throw coinsTaken()
    await Promise.race(under)
  }
}

/** What is left of the amounts beyond these coins. */
const without = (amounts: Map<string, bigint>, coins: Coin[]) => {
  const rest = new Map(amounts)
  for (const { tokenID, amount } of coins) {
    const left = (rest.get(tokenID) ?? 0n) - amount
    if (left > 0n) rest.set(tokenID, left)
    else rest.delete(tokenID)
  }
  return rest
}

/** The coins to add to the chosen ones, or nothing while only coins under way would suffice. */
const chooseRest = (
  book: CoinBook,
  needs: Map<string, bigint>,
  { chosen, free, canWait }: { chosen: Coin[]; free: (tokenID: string) => Coin[]; canWait: boolean },
): Coin[] | undefined => {
  const all: Coin[] = []
  for (const [tokenID, amount] of without(needs, chosen)) {
    const own = chosen.filter(coin => coin.tokenID === tokenID)
    const others = free(tokenID).filter(coin => !own.some(({ id }) => id === coin.id))
    const coins = selectCoins(others, amount, constants.MAX_INPUT_PER_TX - own.length)
    if (coins === TOO_MANY && !canWait) {
      throw new SdkError(
        ErrorNumber.TOO_MANY_INPUTS,
        `The amount needs more than ${constants.MAX_INPUT_PER_TX} coins. Please consolidate them in your Settings tab, then try again.`,
      )
    }
    if (!coins || coins === TOO_MANY) {
      const current = own.filter(({ version }) => !version).map(coin => coin.amount)
      refusePoor(balanceOf(book, tokenID), amount + sum(current), tokenID)
      return undefined
    }
    all.push(...coins)
  }
  return all
}

/** A ticket that is coming back from the transaction before goes on with this one. */
const chooseTicket = (book: CoinBook, wanted: string | true, coming: Coin[] = []): Coin => {
  const ids = wanted === true ? book.tickets : book.tickets.filter(id => id === wanted)
  const coin = coming.find(({ tokenID }) => ids.includes(tokenID)) ?? ids.flatMap(id => freeCoins(book, id))[0]
  if (coin) return coin
  throw new SdkError(
    ErrorNumber.NO_TICKET,
    wanted === true || ids.length
      ? "You don't have any spare tickets to make this transaction. Wait for one to free up, or mint another."
      : 'This ticket does not belong to your account.',
  )
}

export const coinsTaken = () =>
  new SdkError(
    ErrorNumber.NOT_ENOUGH_COIN,
    'Your coins are taken by an earlier transaction. Please wait until it is through.',
  )

export const refusePoor = (balance: bigint, amount: bigint, tokenID: string) => {
  if (balance >= amount) return
  if (tokenID === QIVIDSTR) throw new SdkError(ErrorNumber.NOT_ENOUGH_COIN, NOT_ENOUGH_NETWORK_FEE)
  throw new SdkError(balance ? ErrorNumber.NOT_ENOUGH_COIN : ErrorNumber.TOKEN_BALANCE_ZERO, INSUFFICIENT_BALANCE)
}
