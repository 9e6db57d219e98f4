/*
 * Lets services act on transactions whose metadata carries a type from the request table. `check`
 * tests a transaction against its service's rules and throws on refusal; `answer` tests it again
 * once it is in a block, runs the effect and collects the resulting transactions. Both go through
 * `read`, which turns a transaction into a `Request`.
 */
import { createHash } from 'node:crypto'
import { MetadataType, publicKeyOfAddress } from 'chain-sdk/protocol'
import { Refusal } from './check'
import type { Happening, Ledger, LedgerTransaction } from './ledger'
import { coinsOf, refuse, type Block, type Request, type RequestKind, type RequestTable } from './requests'

type Asking = Pick<Happening, 'id' | 'time' | 'sender' | 'metadata'> & {
  outputs: { publicKey?: string; tokenID: string; amount: bigint }[]
}

/** Runs the table of requests on a ledger. */
export const answering = (ledger: Ledger, table: RequestTable) => {
  // Object keys are text while `metadata.Type` is compared as a number: without `Number`, the key
  // '25' would never match 25.
  const kinds = new Map(
    Object.entries(table).map(([type, kind]) => [Number(type), { kind, service: publicKeyOfAddress(kind.address) }]),
  )

  const read = ({ id, time, sender, metadata, outputs }: Asking) => {
    const entry = metadata && kinds.get(metadata.Type)
    if (!entry) return undefined
    const { kind, service } = entry
    // Only outputs to the service's own key count as paid: of 70 sent to it and 30 returned to the
    // sender, `paid` holds 70. Without a sender, the service's address stands in as `from`.
    const request: Request = {
      id,
      time,
      from: sender ? ledger.account(sender)!.address : kind.address,
      metadata,
      paid: coinsOf(outputs.filter(coin => coin.publicKey === service).map(coin => [coin.tokenID, coin.amount])),
      ticket: kind.ticket && typeof metadata.NftID === 'string' ? metadata.NftID : '',
    }
    const check = (waiting: () => Request[]) => {
      if (kind.seed && sender) refuse('Only the network may ask for this.')
      if (kind.ticket && !request.ticket) refuse('The request needs a ticket.')
      kind.check(request, waiting)
    }
    return { kind, request, check }
  }

  const blockFor = ({ address }: RequestKind, request: Request, made: LedgerTransaction[]): Block => {
    const settle = (moved: Pick<Happening, 'inputs' | 'outputs'>, details?: Record<string, unknown>) => {
      if (!moved.outputs.length) return ''
      // The id depends only on the request and the count of answers so far, so reading the journal
      // again gives the same ids. It must be computed before the push, which raises the count.
      const id = createHash('sha256').update(`answer ${made.length} to ${request.id}`).digest('hex')
      const metadata = { Type: MetadataType.ANSWER, RequestedTxID: request.id, ...details }
      made.push(ledger.settle({ id, time: ledger.time, fee: 0n, info: '', metadata, ...moved }))
      return id
    }
    return {
      height: ledger.height,
      time: ledger.time,
      pay: (to, list, details) => settle(ledger.move(address, to, coinsOf(list)), details),
      mint: (to, list) =>
        settle({
          inputs: [],
          outputs: [...coinsOf(list)].map(([tokenID, amount]) => ({ address: to, tokenID, amount })),
        }),
    }
  }

  return {
    /** Throws a `Refusal` when the transaction is a request that its service won't take. */
    check: (transaction: Omit<Happening, 'inputs'>) => {
      const type = transaction.metadata?.Type
      // Types without a service pass unchecked. This also guarantees that `read` below finds its
      // entry.
      if (type === undefined || !kinds.has(type)) return
      const outputs = transaction.outputs.map(output => ({ ...output, publicKey: publicKeyOfAddress(output.address) }))
      read({ ...transaction, outputs })!.check(() =>
        ledger.pending.filter(({ metadata }) => metadata?.Type === type).map(waiting => read(waiting)!.request),
      )
    },

    /** Carries out a transaction of the newest block, if it is a request, and gives what was paid for it. */
    answer: (transaction: LedgerTransaction): LedgerTransaction[] => {
      const asked = read(transaction)
      if (!asked) return []
      const { kind, request, check } = asked
      const made: LedgerTransaction[] = []
      const block = blockFor(kind, request, made)
      try {
        try {
          // Earlier transactions may have changed the service since the first check. Nothing
          // counts as waiting any more.
          check(() => [])
          kind.effect(request, block)
        } catch (error) {
          // A refusal leads to a refund only while nothing was paid or minted. After a first
          // payout, a refund would give the user both, so an effect has to refuse before it pays.
          if (!(error instanceof Refusal) || made.length) throw error
          const refund = block.pay(request.from, request.paid, { Refused: error.message })
          kind.refused?.(request, { reason: error.message, refund, block })
        }
      } catch (error) {
        // The block is written. Failing here would keep the journal from ever being read again.
        console.error(`A service failed on the request ${request.id}:`, error)
      }
      // After a failure this still holds the answers made before it, since the ledger has already
      // settled them.
      return made
    },
  }
}
