/*
 * Keeps one chain: the ledger holds its state in memory, and the journal, if there is a directory,
 * holds the lines from which that state is built again. A change is checked, written to the
 * journal and then applied, in this order, so a failed write leaves the ledger as it was. It stays
 * pending until `mine` writes a block line, confirms what waits and tells the listeners. Replaying
 * goes through the same ledger and services, but repeats no check and tells nobody.
 */
import { createHash, randomBytes } from 'node:crypto'
import {
  BURNER_ADDRESS,
  MetadataType,
  mintedTokenID,
  publicKeyOfAddress,
  readTransaction,
  RefusalCode,
  toAmount,
} from 'chain-sdk/protocol'
import { openJournal } from '../store/journal'
import { answering } from './answer'
import { checkTransaction, Refusal } from './check'
import { BURNER, Ledger, type Happening, type LedgerTransaction } from './ledger'
import { coinsOf } from './requests'
import type { Burn, ChainOptions, ChainTransaction, MakeCoins, NodeChain } from './types'

/**
 * JSON has no bigint, so the amount is decimal text here; `happeningOf` turns it back.
 */
type StoredOutput = { address: string; tokenID: string; amount: string; version?: 1 }

/** A transaction of the network itself: nobody signs it, and it pays no fee. */
type Made = Omit<Happening, 'fee'>

/** Everything that ever happened, one line each. */
type Line =
  | { id: string; time: number }
  | { raw: string; time: number }
  | { made: Omit<Made, 'outputs'> & { outputs: StoredOutput[] } }
  | BlockLine

/** Older journals have no time here. */
type BlockLine = { height: number; time?: number }

export const BLOCK_TIME = 2000

/**
 * Without a directory nothing outlives the process. A block time of 0 puts each change into a
 * block before the call returns.
 */
export const createChain = ({
  directory,
  blockTime = BLOCK_TIME,
  now = Date.now,
  requests = {},
}: ChainOptions = {}): NodeChain => {
  const ledger = new Ledger()
  let start: { id: string; time: number } | undefined

  const services = answering(ledger, requests)
  /** The transactions of the block, each followed by what its service paid for it. */
  const confirm = (block: BlockLine) =>
    ledger.confirm(block.height, block.time).flatMap(transaction => [transaction, ...services.answer(transaction)])

  // The kind of a line shows in its keys. `checkTransaction` isn't asked again: by now
  // `validUntil` of an old payment has passed, and it would be refused.
  const replay = (line: Line) => {
    if ('height' in line) confirm(line)
    else if ('raw' in line) ledger.apply({ ...readTransaction(line.raw, false), time: line.time })
    else if ('made' in line) ledger.apply(happeningOf(line.made))
    else start = line
  }
  // Opening replays the lines, so the ledger and the services must exist before, and `start` is
  // known right after.
  const journal = directory ? openJournal<Line>(directory, 'chain.jsonl', replay) : undefined
  if (!start) {
    start = { id: randomBytes(8).toString('hex'), time: now() }
    journal?.write(start)
  }
  const { id, time: startTime } = start

  const confirmedListeners = new Set<(transaction: ChainTransaction) => void>()
  const burnListeners = new Set<(burn: Burn) => void>()
  let confirming = true
  let closed = false
  let timer: ReturnType<typeof setTimeout> | undefined

  // Heights follow the time since the start, even without blocks: 5000 ms at a block time of 2000
  // give 1 + 2 = 3. It never falls below the newest block, which `mine` may have put ahead of the
  // time.
  const height = () => Math.max(ledger.height, blockTime ? 1 + Math.floor((now() - startTime) / blockTime) : 0)

  const mine = () => {
    clearTimeout(timer)
    timer = undefined
    if (!ledger.pending.length || closed) return
    // Must exceed the newest height, also for two blocks within one interval: if the time says 3
    // and the ledger is at 3, this becomes 4.
    const line = { height: Math.max(height(), ledger.height + 1), time: now() }
    // Before the ledger confirms anything: if writing fails, the transactions are still pending
    // and a later block can take them.
    journal?.write(line)
    for (const transaction of confirm(line)) {
      tell(confirmedListeners, viewOf(transaction))
      const burn = burnOf(transaction)
      if (burn) tell(burnListeners, burn)
    }
  }
  const schedule = () => {
    if (!confirming || !ledger.pending.length) return
    if (!blockTime) mine()
    else if (!timer) {
      // Blocks fall on multiples of the block time since the start: 5000 ms after it, with 2000,
      // the wait is 2000 - 1000 = 1000 ms.
      timer = setTimeout(nextBlock, blockTime - ((now() - startTime) % blockTime))
      // A planned block alone doesn't keep the process running.
      timer.unref()
    }
  }
  const nextBlock = () => {
    try {
      mine()
    } catch (error) {
      // A full disk, for instance: what is pending waits for the block after.
      console.error('The chain could not write a block:', error)
      // Plans a new timer, which works because `mine` has cleared the old one before it could
      // fail.
      schedule()
    }
  }
  // What was pending when the process ended.
  schedule()

  const enter = ({ outputs, ...rest }: Made) => {
    const made = { ...rest, outputs: outputs.map(output => ({ ...output, amount: output.amount.toString() })) }
    const line = JSON.parse(JSON.stringify({ made })) as { made: typeof made }
    // As it will be read again: a service must not see more now than after a restart.
    const happening = happeningOf(line.made)
    services.check(happening)
    journal?.write(line)
    ledger.apply(happening)
  }
  // The given fields come last and win over the defaults, so `giveTicket` can bring its own id.
  const make = (transaction: Pick<Made, 'outputs'> & Partial<Made>): string => {
    const made = { id: newId(), time: now(), inputs: [], info: '', ...transaction }
    enter(made)
    schedule()
    return made.id
  }

  const publicKeyOf = (address: string) => {
    const publicKey = publicKeyOfAddress(address)
    if (!publicKey) throw new Error('This is not a payment address.')
    return publicKey
  }

  const deposit = ({ address, tokenID, amount, info = '', metadata, name, symbol, version }: MakeCoins) => {
    publicKeyOf(address)
    if (!/^[0-9a-f]{64}$/.test(tokenID)) throw new Error('A token id has 64 hex digits.')
    const exact = toAmount(amount)
    if (!exact) throw new Error('The amount must be above 0.')
    // Either of name and symbol stands in for the other: only `Gold` gives both as `Gold`. The
    // type is 0 unless the metadata has one.
    const named =
      name || symbol ? { Type: 0, ...metadata, TokenName: name ?? symbol, TokenSymbol: symbol ?? name } : metadata
    return make({ outputs: [{ address, tokenID, amount: exact, version }], info, metadata: named })
  }

  return {
    id,
    ledger,
    now,
    height,
    submit: raw => {
      let transaction
      try {
        transaction = readTransaction(raw)
      } catch (error) {
        throw new Refusal(
          RefusalCode.malformed,
          error instanceof SyntaxError ? 'The transaction is no JSON text.' : String((error as Error).message),
        )
      }
      // Ahead of the checks, so that a repeated submission gets its transaction back instead of
      // hearing that its coin is spent or its time is over.
      const known = ledger.transactions.get(transaction.id)
      if (known) return viewOf(known)
      checkTransaction(ledger, transaction, now())
      // One value for the journal and the ledger, so a replay gives the transaction the same time.
      const time = now()
      services.check({ ...transaction, time })
      journal?.write({ raw, time })
      const applied = ledger.apply({ ...transaction, time })
      schedule()
      // Taken after `schedule`: with block time 0 the transaction has its height by now and shows
      // as confirmed.
      return viewOf(applied)
    },

    give: (address, tokenID, amount) => deposit({ address, tokenID, amount }),
    deposit,
    burnFrom: (address, tokenID, amount, metadata) => {
      const coins = coinsOf([[tokenID, toAmount(amount)]])
      if (!coins.size) throw new Error('The amount must be above 0.')
      // Names no sender, so the amount counts as burnt in the supply, while `burnOf` passes over
      // it and no burn listener hears of it.
      return make({ ...ledger.move(address, BURNER_ADDRESS, coins), metadata })
    },
    seed: seeds => {
      let missing = false
      for (const { name, address, coins, metadata = { Type: MetadataType.SEED } } of seeds) {
        // The id follows from the name alone, so a seed enters a chain once; other coins under a
        // known name change nothing.
        const seedID = createHash('sha256').update(`seed ${name}`).digest('hex')
        if (!ledger.transactions.has(seedID)) {
          publicKeyOf(address)
          const outputs = [...coinsOf(coins)].map(([tokenID, amount]) => ({ address, tokenID, amount }))
          // Not `make`, which would plan a block for each seed; `mine` below takes them together.
          enter({ id: seedID, time: now(), inputs: [], outputs, info: '', metadata })
        }
        // Also true for a seed from the journal whose block was never written.
        missing ||= ledger.transactions.get(seedID)!.height === undefined
      }
      if (missing) mine()
    },
    request: ({ from, coins, metadata }) => {
      const kind = requests[metadata.Type]
      if (!kind) throw new Error('No service answers this request.')
      // Unlike `burnFrom` this names the sender, so the change can be spent before the block.
      return make({ ...ledger.move(from, kind.address, coinsOf(coins)), sender: publicKeyOf(from), metadata })
    },
    giveTicket: address => {
      publicKeyOf(address)
      // Drawn first, because without inputs the ledger derives the ticket from the id of the
      // transaction, and both must agree.
      const txId = newId()
      const tokenID = mintedTokenID(txId)
      make({ id: txId, outputs: [{ address, tokenID, amount: 1n }], metadata: { Type: MetadataType.MINT_TICKET } })
      return tokenID
    },

    ticketsOf: publicKey => [...(ledger.account(publicKey)?.tickets ?? [])],
    // Counts only coins that can be spent now: none that wait for a block and none of the old
    // format. An unknown account has 0, a wrong address throws.
    balance: (address, tokenID) =>
      [...(ledger.account(publicKeyOf(address))?.spendable.get(tokenID) ?? [])].reduce(
        (sum, coin) => sum + coin.amount,
        0n,
      ),
    transaction: txId => {
      const transaction = ledger.transactions.get(txId)
      return transaction && viewOf(transaction)
    },
    // Newest first. `map` has made a new array, so `reverse` leaves the order in the ledger alone.
    transactionsOf: address => (ledger.account(publicKeyOf(address))?.transactions ?? []).map(viewOf).reverse(),
    tokens: () => [...ledger.tokens.values()],
    token: tokenID => ledger.tokens.get(tokenID),
    supply: tokenID => ledger.supply(tokenID),
    publicKeyOf,
    // An address also holds a transmission key, which the public key doesn't give, so the account
    // must have appeared before.
    addressOf: publicKey => {
      const account = ledger.account(publicKey)
      if (!account) throw new Error('The chain has never seen this account.')
      return account.address
    },

    onConfirmed: listener => listen(confirmedListeners, listener),
    onBurn: listener => listen(burnListeners, listener),
    burns: () => ledger.burns.flatMap(transaction => burnOf(transaction) ?? []),

    get confirming() {
      return confirming
    },
    // Switching off stops planned blocks, but `mine` still works. Switching on plans one for what
    // waits, or makes it at once with block time 0.
    set confirming(value) {
      confirming = value
      clearTimeout(timer)
      timer = undefined
      schedule()
    },
    mine,
    close: () => {
      if (closed) return
      // From here on `mine` does nothing; what is pending stays in the journal and gets its block
      // after the next opening.
      closed = true
      clearTimeout(timer)
      journal?.close()
    },
  }
}

const newId = () => randomBytes(32).toString('hex')

const happeningOf = (made: Extract<Line, { made: unknown }>['made']): Happening => ({
  ...made,
  fee: 0n,
  outputs: made.outputs.map(output => ({ ...output, amount: BigInt(output.amount) })),
})

/**
 * The status is that of this moment and doesn't follow a later block. The coins inside are still
 * those of the ledger.
 */
const viewOf = (transaction: LedgerTransaction): ChainTransaction => ({
  ...transaction,
  status: transaction.height === undefined ? 'pending' : 'confirmed',
})

/** Only what really went to the burner counts, whatever the metadata says. */
const burnOf = ({ id, time, sender, info, outputs, metadata }: LedgerTransaction): Burn | undefined => {
  const first = outputs.find(coin => coin.publicKey === BURNER)
  const remoteAddress = metadata?.RemoteAddress
  if (!first || !sender || !metadata || typeof remoteAddress !== 'string') return undefined
  const { tokenID } = first
  // The first output to the burner decides the token, and its other outputs are added: 5 of A, 3
  // of B and 2 of A give 7 of A.
  const burnt = outputs.filter(coin => coin.publicKey === BURNER && coin.tokenID === tokenID)
  const amount = burnt.reduce((sum, coin) => sum + coin.amount, 0n)
  return { txId: id, time, tokenID, amount, type: metadata.Type, remoteAddress, info, sender }
}

const listen = <T>(listeners: Set<(value: T) => void>, listener: (value: T) => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

const tell = <T>(listeners: Set<(value: T) => void>, value: T) => {
  for (const listener of listeners) {
    try {
      listener(value)
    } catch (error) {
      // The block stands, whatever a service makes of it.
      console.error('A service failed on a confirmed transaction:', error)
    }
  }
}
