import { sum } from '../chain/amounts'
import { constants, QIVIDSTR } from '../constants'
import { ErrorNumber, SdkError } from '../errors'
import type { AccountWallet } from './AccountWallet'
import { balanceOf, followCoins, freeCoins, reserve, type CoinBook, type Reservation } from './coinBook'
import { selectCoins, TOO_MANY, type Coin } from './selectCoins'

/** The app shows exactly this text. */
export const NOT_ENOUGH_NETWORK_FEE = 'Please ensure you have enough QIV to cover the network fee.'

/** The chain takes a transaction for so many seconds after it was built. */
const VALIDITY = 300

export interface Wanted {
  /** what the transaction needs, by token id, the fee included */
  needs: Map<string, bigint>
  /** the part of it that leaves the account */
  spends: Map<string, bigint>
  /** takes so many of the smallest QIV coins instead */
  join?: number
  /** ends with the call that sends the transaction */
  sending: Promise<unknown>
}

export interface TakenCoins {
  book: CoinBook
  coins: Coin[]
  reservation: Reservation
}

/**
 * Chooses coins for a transaction and takes them, so that no other one can. When coins would suffice but
 * are taken by transactions that are being sent right now, it waits for their change.
 */
export const takeCoins = async (account: AccountWallet, wanted: Wanted): Promise<TakenCoins> => {
  for (;;) {
    const book = await followCoins(account)
    const under = [...new Set(book.taken.values())].flatMap(({ sending }) => sending ?? [])
    const coins = wanted.join
      ? smallest(book, wanted.join, wanted.needs.get(QIVIDSTR)!)
      : chooseAll(book, wanted.needs, under.length > 0)
    if (coins) {
      const { spends, sending } = wanted
      const reservation = {
        inputs: coins.map(({ id }) => id),
        spends,
        sending,
        validUntil: Math.floor(book.time) + VALIDITY,
      }
      reserve(book, reservation)
      return { book, coins, reservation }
    }
    if (!under.length) {
      throw new SdkError(
        ErrorNumber.NOT_ENOUGH_COIN,
        'Your coins are taken by an earlier transaction. Please wait until it is through.',
      )
    }
    await Promise.race(under)
  }
}

/** The coins, or nothing while only coins under way would suffice. */
const chooseAll = (book: CoinBook, needs: Map<string, bigint>, canWait: boolean): Coin[] | undefined => {
  const all: Coin[] = []
  for (const [tokenID, amount] of needs) {
    const coins = selectCoins(freeCoins(book, tokenID), amount, constants.MAX_INPUT_PER_TX)
    if (coins === TOO_MANY && !canWait) {
      throw new SdkError(
        ErrorNumber.TOO_MANY_INPUTS,
        `The amount needs more than ${constants.MAX_INPUT_PER_TX} coins. Please consolidate them first.`,
      )
    }
    if (!coins || coins === TOO_MANY) {
      refusePoor(balanceOf(book, tokenID), amount, tokenID)
      return undefined
    }
    all.push(...coins)
  }
  return all
}

const smallest = (book: CoinBook, count: number, fee: bigint): Coin[] => {
  const coins = freeCoins(book, QIVIDSTR)
    .sort((a, b) => (a.amount < b.amount ? -1 : a.amount > b.amount ? 1 : 0))
    .slice(0, Math.min(count, constants.MAX_INPUT_PER_TX))
  // Something must be left to make a coin of.
  refusePoor(sum(coins.map(({ amount }) => amount)), fee + 1n, QIVIDSTR)
  return coins
}

const refusePoor = (balance: bigint, amount: bigint, tokenID: string) => {
  if (balance >= amount) return
  if (tokenID === QIVIDSTR) throw new SdkError(ErrorNumber.NOT_ENOUGH_COIN, NOT_ENOUGH_NETWORK_FEE)
  throw new SdkError(balance ? ErrorNumber.NOT_ENOUGH_COIN : ErrorNumber.TOKEN_BALANCE_ZERO, 'Insufficient balance.')
}
