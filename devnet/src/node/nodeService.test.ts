/*
 * Checks the node service over real HTTP, with raw requests and with the SDK's client. One devnet
 * serves both tests, so the first makes its own spenders, and the rule that makes the node fail is
 * set at the very end. With `blockTime: 0` a payment can be looked up right after it is made.
 */
import { RpcClient } from 'chain-sdk'
import { QIVIDSTR } from 'chain-sdk/protocol'
import { startDevnet, type Devnet } from '../index'
import { createSpender } from '../testing/spender'

let devnet: Devnet
let rpc: RpcClient
beforeAll(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  rpc = new RpcClient(`${devnet.url}/node`)
})
afterAll(() => devnet.close())

/**
 * Goes below the client's own methods, so that a test sees the HTTP status and the body as the
 * node sent them.
 */
const post = (method: string, params: unknown) =>
  rpc.rpcHttpService.postRequest({ jsonrpc: '1.0', id: 1, method, params })

test('lists what an account received, page by page, with what a wallet needs to tell its own change apart', async () => {
  const alice = createSpender(devnet.chain)
  const bob = createSpender(devnet.chain)
  for (const amount of [1000, 2000, 3000]) devnet.chain.give(alice.address, QIVIDSTR, amount)
  const txId = alice.pay({ to: bob.address, tokenID: QIVIDSTR, amount: 500n, info: 'lunch' })

  const ask = async (address: string, paging: object) => {
    const { data } = await post('gettransactionbyreceiverv2', { PaymentAddress: address, TokenID: QIVIDSTR, ...paging })
    return (data as { Result: { ReceivedTransactions: Received[] } }).Result.ReceivedTransactions
  }
  interface Received {
    Hash: string
    LockTime: string
    ReceivedAmounts: Record<string, { CoinDetails: { Value: number } }[]>
    InputSerialNumbers: Record<string, string[]>
  }
  const [payment] = await ask(bob.address, {})
  expect(payment).toMatchObject({ Hash: txId, ReceivedAmounts: { [QIVIDSTR]: [{ CoinDetails: { Value: 500 } }] } })
  // One serial number for each coin that was spent: paying 500 took all three of Alice's coins,
  // 1000, 2000 and 3000.
  expect(payment!.InputSerialNumbers[QIVIDSTR]).toHaveLength(3)

  const pages = [await ask(alice.address, { Skip: 0, Limit: 3 }), await ask(alice.address, { Skip: 3, Limit: 3 })]
  const amounts = pages.map(page => page.map(row => row.ReceivedAmounts[QIVIDSTR]![0]!.CoinDetails.Value))
  // Newest first, so the change leads: 6000 less the 500 paid leaves 5500, and 5400 of it comes
  // back after a fee of 100.
  expect(amounts).toEqual([[5400, 3000, 2000], [1000]])

  const { data } = await post('gettransactionbyhash', [txId])
  expect(data).toMatchObject({ Result: { Info: 'lunch', LockTime: expect.stringMatching(/Z$/) }, Error: null })
  expect(await rpc.getTransactionByHash(txId)).toEqual({ isInBlock: true, isInMempool: false, err: null })
  // The client hands the node's error over in `err` and does not throw.
  expect(await rpc.getTransactionByHash('ab')).toMatchObject({ isInBlock: false, err: { Code: expect.any(Number) } })
})

test('a request that fails is answered with an error, never with a broken reply', async () => {
  // In turn: an unknown method, a record without its coin, a value of the wrong type, and a text
  // that passes the parameter check and fails when the chain reads it.
  for (const [method, params] of [
    ['nothing', []],
    ['gettransactionbyreceiverv2', { PaymentAddress: 'nobody' }],
    ['getaccountcoins', { PublicKey: 5 }],
    ['sendtransaction', ['{}']],
  ] as const) {
    const { status, data } = await post(method, params)
    // The method is part of the comparison so that a failure shows which case it was.
    expect([method, status, data]).toEqual([
      method,
      200,
      expect.objectContaining({ Error: expect.objectContaining({ Code: expect.any(Number) }) }),
    ])
  }
  // A proxy in between may answer with a page of its own.
  devnet.controls.fail({ path: '/node', answer: { status: 502, body: 'Bad gateway' } })
  expect((await post('getnodetime', [])).status).toBe(502)
})
