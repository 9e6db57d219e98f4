/*
 * Checks how deliver judges the node's answers: which ones make it hand the transaction over
 * again, and which end in success, a final refusal or doubt. Fetch is replaced by two scripts, one
 * for handing over and one for looking the transaction up, and each test reads the outcome from
 * the promise.
 */
import { RpcClient } from '../chain/RpcClient'
import { isMaybeSent, type SdkError } from '../errors'
import { deliver } from './deliver'

// Pauses end at once, so that repeated tries don't slow the tests down.
jest.mock('../chain/pause', () => ({ pause: async () => {} }))

const ID = 'ab'.repeat(32)
const SENT = { Result: { TxID: ID, LockTime: 7 } }

const UNKNOWN = { Result: null, Error: { Code: -4001, Message: 'The chain does not know this transaction.' } }
const POOLED = { Result: { IsInBlock: false, IsInMempool: true } }
/** What the node answers in turn when it is asked for the transaction. */
let found: object[] = [UNKNOWN]

/**
 * Takes answers off the front of the caller's own array until one is left, which then repeats for
 * as long as deliver asks.
 */
const next = (answers: object[]) => Response.json(answers.length > 1 ? answers.shift() : answers[0])

/** Delivers to a node that gives these answers in turn, and then stays with the last. */
const deliverTo = (...answers: object[]) => {
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_, request) => {
    return next(String(request?.body).includes('gettransactionbyhash') ? found : answers)
  })
  return deliver(new RpcClient('http://node'), { id: ID, raw: 'signed' })
}

afterEach(() => jest.restoreAllMocks())

test.each([
  { Result: {} },
  { Result: 'ok' },
  { Result: { TxID: 'cd'.repeat(32), LockTime: 1 } },
  { Error: { Code: -32603, Message: 'The node failed.' } },
  { Error: { Reason: true } },
])('%j says nothing about the transaction: it is handed over again', async answer => {
  expect(await deliverTo(answer, SENT)).toEqual({ lockTime: 7 })
  // With no usable answer at all the error must still carry the id, since the transaction may have
  // arrived.
  const error: unknown = await deliverTo(answer).catch((failure: unknown) => failure)
  expect(isMaybeSent(error) && error.txId).toBe(ID)
})

const refusal = (Reason: string) => ({ Result: null, Error: { Code: -1, Message: 'No.', Reason } })
const REFUSED = 'WEB_JS_ERROR(-3002)'
const IN_DOUBT = 'WEB_JS_ERROR(-3010)'

// Each row holds the name, the expected end, the answers to lookups and those to handing over.
// Where SENT follows a refusal, another try would end as 'sent', so REFUSED there also proves that
// deliver stopped.
test.each<[string, string, object[], object[]]>([
  ['is final', REFUSED, [UNKNOWN], [refusal('-1100'), SENT]],
  ['of what waits in the pool is none', 'sent', [POOLED], [refusal('-1016')]],
  ['of what comes there a moment later neither', 'sent', [UNKNOWN, POOLED], [refusal('-1100')]],
  ['says nothing if the node tells no more', IN_DOUBT, [{ Result: 'ok' }], [refusal('-1016')]],
  ['that may pass says nothing of a copy on its way', IN_DOUBT, [UNKNOWN], [{}, refusal('-1100')]],
  ['for a coin under way neither', IN_DOUBT, [UNKNOWN], [{}, refusal('-1003: -1022')]],
  ['for a spent coin holds for that copy too', REFUSED, [UNKNOWN], [{}, refusal('-1003: -1023'), SENT]],
])('a refusal %s', async (_, end, looks, answers) => {
  found = looks
  const reached = deliverTo(...answers).then(
    () => 'sent',
    ({ code }: SdkError) => code,
  )
  expect(await reached).toBe(end)
})
