import { updateStatusHistory } from '../account/history'
import { transactAll, type BrokenOffTexts, type Sent } from '../account/transact'
import { EXCHANGE_ADDRESS, OLDER_EXCHANGE_ADDRESS } from '../chain/addresses'
import type { AmountLike } from '../chain/amounts'
import { isNumber, isText, recordWith } from '../chain/shape'
import { isMaybeSent } from '../errors'
import { isOlderRequest, olderPaymentOf, type OlderMetadata } from '../older-exchange/wire'
import { inTurn } from '../storage'
import type { ExchangeContext } from './context'
import { paymentOf, type ExchangeMetadata } from './wireRequests'

// The service knows a request only once it is in a block. Until then, and if it never gets there, this device is the
// only one to tell of it: so each is stored before it leaves.

type AnyMetadata = ExchangeMetadata | OlderMetadata
type Kind = AnyMetadata['Type']

/** What the histories need of a request beyond what the chain is told. */
interface Note {
  /** of an order's withdrawal: cancel or claim */
  txType?: number
  /** of a removal: the pool's coins, and what is expected of each */
  expected?: { tokenId1: string; tokenId2: string; amount1: number; amount2: number }
  /** One of the two halves that a contribution began with. If it never arrives, a retry needs it, however late. */
  isFirstTry?: boolean
  /** of a trade on the older exchange, in base units of QIV */
  networkFee?: number
}

interface Stored<Metadata = AnyMetadata> extends Note {
  txId: string
  /** milliseconds */
  time: number
  metadata: Metadata
  isInBlock?: boolean
}

export interface SentRequest<K extends Kind> extends Stored<Extract<AnyMetadata, { Type: K }>> {
  /** "failed": the chain hasn't got it and never will */
  state: 'under way' | 'in block' | 'failed'
}

/** Milliseconds for which a request is still told of when its end is known. */
const KEPT_FOR = 24 * 60 * 60_000

export const isOld = ({ time }: { time: number }) => Date.now() - time > KEPT_FOR

export const secondsOf = ({ time }: { time: number }) => Math.floor(time / 1000)

// "-cached" within a key keeps it out of dumps of the store, and a clearing of the caches leaves it.
const keyOf = (context: ExchangeContext) => context.keyOf('exchange-cached-requests')

const isStored = recordWith({ txId: isText, time: isNumber, metadata: recordWith({ Type: isNumber }) })

const read = async (context: ExchangeContext): Promise<Stored[]> => {
  const text = await context.storage.getItem(keyOf(context))
  try {
    return (JSON.parse(text ?? '[]') as Stored[]).filter(isStored)
  } catch {
    return []
  }
}

const change = (context: ExchangeContext, edit: (list: Stored[]) => Stored[]) =>
  inTurn(context.storage, keyOf(context), async () => {
    await context.storage.setItem(keyOf(context), JSON.stringify(edit(await read(context))))
  })

/** Never fails: what stays is forgotten at the next look. */
export const forget = async (context: ExchangeContext, requests: { txId: string }[]): Promise<void> => {
  const ids = new Set(requests.map(({ txId }) => txId))
  if (ids.size) await change(context, list => list.filter(({ txId }) => !ids.has(txId))).catch(() => undefined)
}

/** Ids of the requests whose call hasn't ended. The node may not have heard of them yet. */
const leaving = new Set<string>()

export interface Outgoing extends Note {
  /** An `NftID` of "" takes a free ticket. */
  metadata: AnyMetadata
  fee?: AmountLike
  info?: string
}

const outputsFor = (metadata: AnyMetadata) => {
  const [address, coins] = isOlderRequest(metadata)
    ? [OLDER_EXCHANGE_ADDRESS, olderPaymentOf(metadata)]
    : [EXCHANGE_ADDRESS, paymentOf(metadata)]
  return [...coins].map(([tokenID, amount]) => ({ address, tokenID, amount }))
}

/** Covers, signs and stores all the requests, and then sends one after the other. */
export const sendRequests = async (
  context: ExchangeContext,
  requests: Outgoing[],
  whenBrokenOff?: BrokenOffTexts,
): Promise<Sent[]> => {
  const plans = requests.map(({ metadata, fee, info }) => ({
    outputs: outputsFor(metadata),
    fee,
    info,
    metadata,
    ticket: 'NftID' in metadata ? metadata.NftID || (true as const) : undefined,
  }))
  let stored: Stored[] = []
  try {
    return await transactAll(context.account, plans, {
      whenBrokenOff,
      beforeSending: async all => {
        stored = all.map(({ txId, ticket }, index) => {
          const { metadata, fee: _fee, info: _info, ...note } = requests[index]!
          return { ...note, txId, time: Date.now(), metadata: { ...metadata, ...(ticket && { NftID: ticket }) } }
        })
        for (const { txId } of stored) leaving.add(txId)
        // The same request, built again from the same coins within a second, has the same id.
        await change(context, list => [...list.filter(old => !all.some(({ txId }) => txId === old.txId)), ...stored])
      },
    })
  } catch (error) {
    if (!isMaybeSent(error)) await forget(context, stored)
    throw error
  } finally {
    for (const { txId } of stored) leaving.delete(txId)
  }
}

export const sendRequest = async (context: ExchangeContext, request: Outgoing): Promise<Sent> =>
  (await sendRequests(context, [request]))[0]!

/**
 * The stored requests of a kind, newest first, with where each stands. Ask the service after this, never before or
 * beside it: a request that reaches its block in between would be missing from both.
 */
export const sentRequests = async <K extends Kind>(context: ExchangeContext, kind: K): Promise<SentRequest<K>[]> => {
  const stored = (await read(context)).filter(({ metadata }) => metadata.Type === kind).reverse()
  if (!stored.length) return []

  // In the order of a request's own way, so that it can't slip past all three looks.
  const { account } = context
  const stillHere = new Set(leaving)
  const unanswered = stored.every(({ isInBlock }) => isInBlock) ? [] : await updateStatusHistory(account)
  const stateOf = async ({ txId, isInBlock }: Stored): Promise<SentRequest<K>['state']> => {
    if (isInBlock) return 'in block'
    if (stillHere.has(txId)) return 'under way'
    const open = unanswered.find(({ transaction }) => transaction.ID === txId)
    if (open) return open.failed ? 'failed' : 'under way'
    const found = await account.rpc.getTransactionByHash(txId)
    if (found.err) return 'failed'
    return found.isInBlock ? 'in block' : 'under way'
  }
  const all = await Promise.all(stored.map(async one => ({ ...one, state: await stateOf(one) }) as SentRequest<K>))

  const arrived = new Set(all.filter(one => one.state === 'in block' && !one.isInBlock).map(({ txId }) => txId))
  if (arrived.size) {
    const mark = (one: Stored) => (arrived.has(one.txId) ? { ...one, isInBlock: true } : one)
    await change(context, list => list.map(mark)).catch(() => undefined)
  }
  const over = all.filter(one => isOld(one) && one.state !== 'under way' && !one.isFirstTry)
  await forget(context, over)
  return all.filter(one => !over.includes(one))
}

/** What the service lists, and the stored requests that it doesn't. The others are forgotten. */
export const listedAndStored = async <K extends Kind, Row extends { requestTx: string }>(
  context: ExchangeContext,
  kind: K,
  ask: (txIds: string[]) => Promise<Row[]>,
): Promise<{ listed: Row[]; stored: SentRequest<K>[] }> => {
  const sent = await sentRequests(context, kind)
  const listed = await ask(sent.map(({ txId }) => txId))
  const ids = new Set(listed.map(({ requestTx }) => requestTx))
  await forget(
    context,
    sent.filter(({ txId }) => ids.has(txId)),
  )
  return { listed, stored: sent.filter(({ txId }) => !ids.has(txId)) }
}
