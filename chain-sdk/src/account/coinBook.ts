import { getCoinChanges, type CoinChange } from '../chain/node'
import { PrivacyVersion } from '../constants'
import type { AccountWallet } from './AccountWallet'
import type { Coin } from './selectCoins'
import { readUnsettled } from './unsettled'

// What is known of each account's coins. The node lists every coin that came and went, in order; a look
// reads only what is new. Books belong to the key, not to the account object: the same account in
// two wallets, or opened again, must not spend a coin twice.

/** Coins that a transaction takes, from the moment they are chosen until the chain shows them spent. */
export interface Reservation {
  inputs: string[]
  /** What leaves the account, by token id; the rest of the inputs comes back as change. */
  spends: Map<string, bigint>
  /** Seconds on the node's clock; later the chain can't take the transaction any more. */
  validUntil: number
  /** Ends with the call that sends it. Absent once that is over: then only the chain decides. */
  sending?: Promise<unknown>
}

export interface CoinBook {
  /** id of the chain that all of this belongs to */
  chain: string
  /** number of changes read so far */
  read: number
  coins: Map<string, Map<string, Coin>>
  /** those of the old format */
  oldCoins: Map<string, Map<string, Coin>>
  /** Ids of the account's tickets. Each has one coin in `coins`, except while a request with it is in no block. */
  tickets: string[]
  spent: Map<string, string[]>
  taken: Map<string, Reservation>
  /** seconds on the node's clock at the last look */
  time: number
  running?: Promise<void>
  waiting?: Promise<void>
}

const PAGE = 5000
const books = new Map<string, CoinBook>()

const bookOf = (account: AccountWallet): CoinBook => {
  const key = `${account.services.rpcClient} ${account.texts.PublicKey}`
  let book = books.get(key)
  if (!book) {
    book = {
      chain: '',
      read: 0,
      coins: new Map(),
      oldCoins: new Map(),
      tickets: [],
      spent: new Map(),
      taken: new Map(),
      time: 0,
    }
    books.set(key, book)
  }
  return book
}

/** The account's book with everything that the node knows at the time of this call. */
export const followCoins = async (account: AccountWallet): Promise<CoinBook> => {
  const book = bookOf(account)
  const look = () =>
    (book.running ??= readChanges(account, book).finally(() => {
      book.running = undefined
    }))
  if (book.running) {
    // That look may have missed what this caller waits for: one more follows it, for everybody who came meanwhile.
    book.waiting ??= book.running
      .catch(() => undefined)
      .then(() => {
        book.waiting = undefined
        return look()
      })
    await book.waiting
  } else {
    await look()
  }
  return book
}

/** Makes the next look read everything anew. Coins that are taken stay taken. */
export const forgetCoins = (account: AccountWallet) => {
  bookOf(account).read = 0
}

/** Longer than the node takes for what is new. */
const ANSWERED_WITHIN = 5000

/**
 * Asks once more where no answer comes: the connection may have gone while the app was away, and every payment waits
 * for this. The first answer counts. Only the first request tells of a failure, so that the wait is never longer.
 */
const askTwice = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => void ask().then(resolve, () => undefined), ANSWERED_WITHIN)
    ask()
      .then(resolve, reject)
      .finally(() => clearTimeout(timer))
  })

const readChanges = async (account: AccountWallet, book: CoinBook) => {
  const { rpc } = account
  const PublicKey = account.texts.PublicKey
  let chain = book.chain
  let start = book.read
  let changes: CoinChange[] = []
  let time = 0
  let tickets: string[] = []
  for (let more = true; more;) {
    const request = { PublicKey, From: start + changes.length, Limit: PAGE }
    const ask = () => getCoinChanges(rpc, request)
    // A look at everything may be long by itself.
    const answer = await (start ? askTwice(ask) : ask())
    more = answer.More
    time = answer.Time
    tickets = answer.Tickets ?? []
    if (answer.Chain !== chain && start + changes.length > 0) {
      // Another chain answers under the same address: nothing that was read before holds there.
      start = 0
      changes = []
      more = true
    } else {
      changes = changes.concat(answer.Changes)
    }
    chain = answer.Chain
  }
  const unsettled = chain === book.chain ? [] : await readUnsettled(account, chain)

  // From here on at once: between the two halves of a transaction every sum would be wrong.
  if (start === 0) {
    book.coins.clear()
    book.oldCoins.clear()
    book.spent.clear()
  }
  if (chain !== book.chain) {
    book.taken.clear()
    for (const { inputs, spends, validUntil, failed } of unsettled) {
      const amounts = Object.entries(spends).map(([tokenID, amount]) => [tokenID, BigInt(amount)] as const)
      if (!failed) reserve(book, { inputs, validUntil, spends: new Map(amounts) })
    }
  }
  book.chain = chain
  book.time = time
  book.tickets = tickets
  book.read = start + changes.length
  for (const change of changes) apply(book, change)
  for (const reservation of new Set(book.taken.values())) {
    if (!reservation.sending && reservation.validUntil < time) release(book, reservation)
  }
}

const shelfOf = (book: CoinBook, version?: number) => (version === PrivacyVersion.ver1 ? book.oldCoins : book.coins)

const apply = (book: CoinBook, [id, tokenID, amount, version]: CoinChange) => {
  if (tokenID !== undefined && amount !== undefined) {
    const shelf = shelfOf(book, version)
    let coins = shelf.get(tokenID)
    if (!coins) shelf.set(tokenID, (coins = new Map()))
    coins.set(id, { id, tokenID, amount: BigInt(amount), ...(version && { version }) })
    return
  }
  for (const shelf of [book.coins, book.oldCoins]) {
    for (const [token, coins] of shelf) {
      if (!coins.delete(id)) continue
      const spent = book.spent.get(token)
      if (spent) spent.push(id)
      else book.spent.set(token, [id])
    }
  }
  // Whatever took the coin here is on the chain now, or can't come there any more.
  const reservation = book.taken.get(id)
  if (reservation) release(book, reservation)
}

export const reserve = (book: CoinBook, reservation: Reservation) => {
  for (const id of reservation.inputs) book.taken.set(id, reservation)
}

export const release = (book: CoinBook, reservation: Reservation) => {
  for (const id of reservation.inputs) if (book.taken.get(id) === reservation) book.taken.delete(id)
}

/** Coins that a new transaction may spend. */
export const freeCoins = (book: CoinBook, tokenID: string, version?: number): Coin[] => {
  const free: Coin[] = []
  for (const coin of shelfOf(book, version).get(tokenID)?.values() ?? []) if (!book.taken.has(coin.id)) free.push(coin)
  return free
}

/** What the account owns once the transactions under way are through. */
export const balanceOf = (book: CoinBook, tokenID: string): bigint => {
  let total = 0n
  for (const coin of book.coins.get(tokenID)?.values() ?? []) total += coin.amount
  for (const { spends } of new Set(book.taken.values())) total -= spends.get(tokenID) ?? 0n
  return total
}

/** Coins that a new transaction may spend, by token id, without asking anybody. */
export const countCoins = (account: AccountWallet): Record<string, number> => {
  const book = bookOf(account)
  const counts: Record<string, number> = {}
  for (const [tokenID, coins] of book.coins) counts[tokenID] = coins.size
  for (const id of book.taken.keys()) {
    for (const [tokenID, coins] of book.coins) if (coins.has(id)) counts[tokenID]! -= 1
  }
  for (const ticket of book.tickets) delete counts[ticket]
  return counts
}
