/*
 * Checks how the node client tells a refusal from an unusable answer, with `fetch` replaced so
 * that no network is needed. The first test covers error codes on a transaction lookup; the table
 * sends malformed bodies through `call` and the readers built on it.
 */
import { getAccountTransactions, getCoinChanges } from './node'
import { RpcClient } from './RpcClient'

/**
 * Builds a new Response per call, since a body can be read only once.
 */
const answer = (Code: number) =>
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => Response.json({ Result: null, Error: { Code, Message: 'No.' } }))

afterEach(() => jest.restoreAllMocks())

test('only a node that works can say that it does not know a transaction', async () => {
  const node = new RpcClient('http://node')
  answer(-4001)
  expect(await node.getTransactionByHash('ab')).toMatchObject({ isInBlock: false, err: { Code: -4001 } })
  // -32603 is the node's own fault, so the lookup rethrows instead of reporting the transaction as
  // unknown.
  answer(-32603)
  await expect(node.getTransactionByHash('ab')).rejects.toThrow('No.')
})

const page = { PublicKey: 'ab', TokenID: '04', From: 0, Limit: 10 }
const questions = {
  anything: (node: RpcClient) => node.call('listrewardamount', []),
  height: (node: RpcClient) => node.getBeaconHeight(),
  status: (node: RpcClient) => node.getTransactionByHash('ab'),
  coins: (node: RpcClient) => getCoinChanges(node, page),
  history: (node: RpcClient) => getAccountTransactions(node, page),
}
/**
 * Valid apart from `Changes`, so each row that spreads it fails through what it adds.
 */
const coins = { Chain: 'c', Time: 1, More: false }

// `Error: 'Bad gateway'` lacks a numeric `Code`, so it counts as no answer, not a refusal.
test.each<[keyof typeof questions, unknown]>([
  ['anything', 'Welcome to our Wi-Fi'],
  ['anything', { Result: null, Error: null }],
  ['height', { Result: {} }],
  ['status', { Result: {} }],
  ['status', { Error: 'Bad gateway' }],
  ['coins', { Result: {} }],
  ['coins', { Result: { ...coins, Changes: [['id', '04', 'many']] } }],
  ['coins', { Result: { ...coins, Changes: [], More: true } }],
  ['history', { Result: { Chain: 'c', More: false, Transactions: [{ ID: 'ab' }] } }],
])('asked for %s, %j is no answer', async (question, body) => {
  jest.spyOn(globalThis, 'fetch').mockImplementation(async () => Response.json(body))
  await expect(questions[question](new RpcClient('http://node'))).rejects.toThrow('The full node did not answer.')
})
