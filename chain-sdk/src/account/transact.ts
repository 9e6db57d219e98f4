import { toAmount } from '../chain/amounts'
import { pause } from '../chain/pause'
import { signTransaction } from '../chain/transaction'
import { ACCOUNT_CONSTANT } from '../constants'
import { isMaybeSent, MaybeSentError } from '../errors'
import { curve25519 } from '../keys/curves'
import type { AccountWallet } from './AccountWallet'
import { release } from './coinBook'
import { deliver } from './deliver'
import type { Coin } from './selectCoins'
import { announcePayment, noteCoinsMoved } from './settling'
import { takeCoins, type TakenCoins } from './takeCoins'
import { build, changeOf, nodeTransactionOf, requirements, type Plan } from './transactPlan'
import type { TxResult } from './types'
import { changeUnsettled, dropUnsettled } from './unsettled'

// Every transaction of an account goes this way. The progress rises with the steps that are really done, ends at
// exactly the end of its range, and falls back to 0 on a failure. Until a transaction is handed to the node a
// failure changes nothing at all.

export type { Plan }

/** The part of the account's progress, in percent, that a piece of work fills. */
export type Range = readonly [from: number, to: number]

export type Sent = TxResult & { mintedTokenID?: string }

/** A signed transaction whose coins are taken. Others wait for them, so it must be sent or abandoned. */
export interface Prepared {
  txId: string
  /** the ticket that it shows; "" for none */
  ticket: string
  /** What the account has of these coins once it is sent: a transaction prepared `after` it may spend that. */
  change: Coin[]
  /** Once only. Rejects with the node's reason, or with a `MaybeSentError`. */
  send(range?: Range): Promise<Sent>
  /** Frees the coins. Does nothing once `send` was called. */
  abandon(): void
}

const WHOLE: Range = [0, 100]
/** The share of the progress that preparing takes. */
const PREPARING = 0.5

const partOf = ([from, to]: Range, start: number, end: number): Range => [
  from + (to - from) * start,
  from + (to - from) * end,
]

/** Builds, signs and sends one transaction. */
export const transact = async (account: AccountWallet, plan: Plan, range = WHOLE): Promise<Sent> =>
  (await transactAll(account, [plan], { range }))[0]!

/** What the user is told when transactions that belong together break off. */
export interface BrokenOffTexts {
  /** One has left, and a later one was refused. */
  partlySent: string
  /** One has left, and a later one got no answer. */
  restInDoubt?: string
  /** The first got no answer, so no other has left. */
  firstInDoubt?: string
}

const BROKEN_OFF: BrokenOffTexts = {
  partlySent: 'Only a part was sent. Please check your history before you send it again.',
}

interface Together {
  range?: Range
  beforeSending?: (all: Prepared[]) => Promise<unknown>
  whenBrokenOff?: BrokenOffTexts
}

/**
 * Transactions that belong together: all are covered and signed before the first leaves. `beforeSending` is the
 * place to store them; if it fails, none is sent. A failure after the first has left counts as "may have been
 * sent", since another try would pay that one twice.
 */
export const transactAll = async (
  account: AccountWallet,
  plans: Plan[],
  { range = WHOLE, beforeSending, whenBrokenOff = BROKEN_OFF }: Together = {},
): Promise<Sent[]> => {
  const share = (whole: Range, index: number) => partOf(whole, index / plans.length, (index + 1) / plans.length)
  const all: Prepared[] = []
  const sent: Sent[] = []
  try {
    for (const plan of plans) {
      all.push(
        await prepare(account, plan, { range: share(partOf(range, 0, PREPARING), all.length), after: all.at(-1) }),
      )
    }
    await beforeSending?.(all).catch((error: unknown) => {
      account.setProgressTx(0, 'Failed: Storing the transaction')
      throw error
    })
    for (const prepared of all) sent.push(await prepared.send(share(partOf(range, PREPARING, 1), sent.length)))
    return sent
  } catch (error) {
    const { partlySent, restInDoubt, firstInDoubt } = whenBrokenOff
    if (isMaybeSent(error)) {
      const text = sent[0] ? restInDoubt : firstInDoubt
      throw text ? new MaybeSentError(error.txId, text) : error
    }
    throw sent[0] ? new MaybeSentError(sent[0].txId, partlySent) : error
  } finally {
    for (const prepared of all) prepared.abandon()
  }
}

/** Takes the coins and signs. With `after` it may spend the change of that one, and must be sent behind it. */
export const prepare = async (
  account: AccountWallet,
  plan: Plan,
  { range = partOf(WHOLE, 0, PREPARING), after }: { range?: Range; after?: Prepared } = {},
): Promise<Prepared> => {
  let step = ''
  const progress = (within: Range, share: number, message: string) => {
    step = message
    account.setProgressTx(Math.round(partOf(within, 0, share)[1]), message)
  }
  let finish = () => {}
  const sending = new Promise<void>(resolve => {
    finish = resolve
  })
  let taken: TakenCoins | undefined
  const end = (keepCoins: boolean) => {
    if (taken && !keepCoins) release(taken.book, taken.reservation)
    if (taken) taken.reservation.sending = undefined
    noteCoinsMoved()
    finish()
    if (taken && keepCoins) announcePayment([...taken.reservation.spends.keys()])
  }
  const fail = (error: unknown): never => {
    end(isMaybeSent(error))
    account.setProgressTx(0, `${isMaybeSent(error) ? 'No answer' : 'Failed'}: ${step}`)
    throw error
  }

  try {
    progress(range, 0.1, 'Looking up coins')
    const fee = toAmount(plan.fee ?? ACCOUNT_CONSTANT.MAX_FEE_PER_TX, 'fee')
    taken = await takeCoins(account, {
      ...requirements(account, plan.outputs, fee),
      sending,
      inputs: plan.inputs,
      ticket: plan.ticket,
      coming: after?.change,
    })
    const { book, reservation, ticket } = taken
    noteCoinsMoved()

    progress(range, 0.5, 'Building the transaction')
    await pause()
    const { transaction, minted } = build(account, plan, fee, taken)
    progress(range, 0.8, 'Signing the transaction')
    curve25519() // sets itself up at a run's first payment: not in one piece with the signature
    await pause()
    const signed = signTransaction(transaction, account.keys.privateKey)
    const txId = signed.id
    await plan.txHandler?.({ txId, rawTx: signed.raw })

    const send = async (within: Range): Promise<Sent> => {
      const { inputs, validUntil } = reservation
      const spends = Object.fromEntries([...reservation.spends].map(([id, amount]) => [id, amount.toString()]))
      const entry = { chain: book.chain, inputs, spends, validUntil, transaction: nodeTransactionOf(transaction, txId) }
      await changeUnsettled(account, list => [...list, entry])

      progress(within, 0.2, 'Sending the transaction')
      const settled = () => dropUnsettled(account, [txId]).catch(() => undefined)
      let isTold = false
      const tell = async () => {
        if (isTold) return
        isTold = true
        try {
          await plan.txHashHandler?.({ txId })
        } catch {
          // The caller's record of it failed; the transaction stands.
        }
      }
      // A burn's coins can only be claimed with the caller's record, and the app may not live to see the last try.
      const { lockTime } = await deliver(account.rpc, signed, tell).catch(async (error: unknown) => {
        if (!isMaybeSent(error)) await settled()
        throw error
      })

      // The coins are spent now, whatever happens below.
      progress(within, 0.8, 'The network has accepted the transaction')
      await tell()
      await settled()
      progress(within, 1, 'Done')
      end(true)
      return { txId, lockTime, ...(minted && { mintedTokenID: minted }) }
    }

    let open = true
    const unused = after?.change.filter(({ id }) => !reservation.inputs.includes(id)) ?? []
    return {
      txId,
      ticket,
      change: [...unused, ...changeOf(account, plan, transaction, txId)],
      send: async (within = partOf(WHOLE, PREPARING, 1)) => {
        if (!open) throw new Error('The transaction was sent or abandoned before.')
        open = false
        return send(within).catch(fail)
      },
      abandon: () => {
        if (open) end(false)
        open = false
      },
    }
  } catch (error) {
    return fail(error)
  }
}
