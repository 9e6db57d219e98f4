import { RpcClient } from '../chain/RpcClient'
import { isMaybeSent } from '../errors'
import { deliver } from './deliver'

jest.mock('../chain/pause', () => ({ pause: async () => {} }))

const ID = 'ab'.repeat(32)
const SENT = { Result: { TxID: ID, LockTime: 7 } }

/** Delivers to a node that gives these answers in turn, and then stays with the last. */
const deliverTo = (...answers: object[]) => {
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => Response.json(answers.length > 1 ? answers.shift() : answers[0]))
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
  const error: unknown = await deliverTo(answer).catch((failure: unknown) => failure)
  expect(isMaybeSent(error) && error.txId).toBe(ID)
})

test('a refusal of the chain is final', async () => {
  const refusal = { Result: null, Error: { Code: -1016, Message: 'The fee is too low.', Reason: '-1016' } }
  const error: unknown = await deliverTo(refusal, SENT).catch((failure: unknown) => failure)
  expect(error).toMatchObject({ code: 'WEB_JS_ERROR(-3002)', stackTraceCode: '-1016' })
  expect(isMaybeSent(error)).toBe(false)
})
