/*
 * Checks the calls that `chainRpcService` makes to a full node and what it makes of the answers.
 * `nodeAnswers` replaces the global `fetch`, notes each call in `calls` and builds the reply from
 * the call, so one handler can serve several methods.
 */
import { chainRpcService } from './chainRpcService'

interface Call {
  method: string
  params: unknown
  id: number
}

let calls: Call[]

/** A full node that answers every call with the same status and body. */
const nodeAnswers = (status: number, answer: (call: Call) => object) => {
  // Starts the count afresh, so `calls` holds only what was sent since the latest `nodeAnswers`.
  calls = []
  jest.spyOn(globalThis, 'fetch').mockImplementation(async (_address, init) => {
    const call = JSON.parse(String(init?.body)) as Call
    calls.push(call)
    return new Response(JSON.stringify(answer(call)), { status })
  })
}

const query = { PaymentAddress: '12S', ReadonlyKey: '13h', TokenID: '04' }
const { getReceiveHistoryByRPC, getReceiveHistoryByRPCWithOutError, getTxTransactionByHash } = chainRpcService

test('asks for the first ten received transactions unless told otherwise', async () => {
  nodeAnswers(200, () => ({ Result: { ReceivedTransactions: [{ Hash: 'a' }] } }))
  expect(await getReceiveHistoryByRPC(query)).toEqual([{ Hash: 'a' }])
  await getReceiveHistoryByRPC({ ...query, Skip: 200, Limit: 100 })
  expect(calls.map(({ params }) => params)).toEqual([
    { ...query, Skip: 0, Limit: 10, IsBase64EncodeSN: 1 },
    { ...query, Skip: 200, Limit: 100, IsBase64EncodeSN: 1 },
  ])
})

test('a refusal rejects as the node put it, or gives an empty list where that is wanted', async () => {
  const refusal = { Code: -7, Message: 'No such transaction' }
  nodeAnswers(200, () => ({ Error: refusal }))
  await expect(getTxTransactionByHash('a')).rejects.toEqual(refusal)
  expect(await getReceiveHistoryByRPCWithOutError(query)).toEqual([])
  // Here the status itself is a failure and the body explains nothing, so a general message takes
  // the place of the node's own.
  nodeAnswers(500, () => ({}))
  await expect(getReceiveHistoryByRPC(query)).rejects.toThrow("Can't request API")
  expect(await getReceiveHistoryByRPCWithOutError(query)).toEqual([])
})

test('fetches the exchange’s state once per block', async () => {
  let height = 5
  // `height` is read anew for each answer, so assigning to it later acts as a new block.
  nodeAnswers(200, ({ method }) => ({ Result: method === 'getbeaconheight' ? height : { height } }))
  await chainRpcService.getSDXPairs()
  expect(await chainRpcService.getSDXPairs()).toEqual({ height: 5 })
  height = 6
  expect(await chainRpcService.getSDXPairs()).toEqual({ height: 6 })
  // Three calls at heights 5, 5 and 6 fetch the state twice; the second is served from what the
  // first one got.
  expect(calls.filter(({ method }) => method === 'getsdxstate')).toHaveLength(2)
})

test('refuses a token id that is no text before it asks anybody', async () => {
  // `as never` silences the type checker, so that the number reaches the check made at run time.
  await expect(chainRpcService.isExchangeRateShadeToken(4 as never)).rejects.toThrow('tokenID must be a string')
})
