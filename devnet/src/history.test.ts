/*
 * Checks an account's transaction history against a devnet that all tests here share. Blocks are
 * so far apart that none comes by itself during a test: a payment stays pending until the test
 * calls `mine`. Each test makes its own accounts, so rows of one test don't show up in another.
 */
import { randomBytes } from 'node:crypto'
import { ConfirmedTx, QIVIDSTR, Wallet, type AccountWallet } from 'chain-sdk'
import * as memo from 'chain-sdk/src/chain/memo'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import { startDevnet, type Devnet } from './index'

let devnet: Devnet
// Port 0 lets the system choose a free port; the accounts take it from `devnet.url`.
beforeAll(async () => void (devnet = await startDevnet({ port: 0, blockTime: 1_000_000, controls: true })))
afterAll(() => devnet.close())

const newAccount = async (): Promise<AccountWallet> => {
  Wallet.RandomBytesFunc = length => new Uint8Array(randomBytes(length))
  // A storage for each account: alice and bob share no cached rows or opened memos.
  const storage = new MemoryStorage()
  const wallet = Object.assign(new Wallet(), { RpcClient: `${devnet.url}/node`, Storage: storage })
  await wallet.init('00'.repeat(16), storage, '$testnet-master-test')
  return wallet.getAccountByName('Anon')!
}

test('a long history gives its newest rows first, and then all of them', async () => {
  const account = await newAccount()
  const onNewest = jest.fn()
  const amounts = async () =>
    (await account.getTxsHistory({ tokenID: QIVIDSTR, onNewest })).txsReceiver.map(({ amount }) => amount)
  devnet.chain.give(account.PaymentAddress, QIVIDSTR, 1)
  // A single row comes with the final answer, without an early call of onNewest.
  expect([await amounts(), onNewest.mock.calls]).toEqual([[1], []])

  // Amounts count up with time, so a row's amount also tells its place: 520 is the newest.
  for (let amount = 2; amount <= 520; amount++) devnet.chain.give(account.PaymentAddress, QIVIDSTR, amount)
  const all = Array.from({ length: 520 }, (_, place) => 520 - place)
  expect(await amounts()).toEqual(all)
  // One call in all, with the 50 newest rows: 520 down to 471.
  expect(onNewest.mock.calls).toMatchObject([[{ txsReceiver: all.slice(0, 50).map(amount => ({ amount })) }]])
})

test('a sealed memo is opened when it is read, and not again once its payment is confirmed', async () => {
  const [alice, bob] = [await newAccount(), await newAccount()]
  devnet.chain.give(alice.PaymentAddress, QIVIDSTR, 1000)
  devnet.chain.mine()
  await alice.createAndSendNativeToken({
    transfer: { fee: 100, qivPayments: [{ PaymentAddress: bob.PaymentAddress, Amount: 5, Message: 'Rent' }] },
    extra: { isEncryptMessage: true },
  })
  // Spied on after the payment was sent, so that only reading is counted.
  const openMemo = jest.spyOn(memo, 'openMemo')
  const row = async () => (await bob.getTxsHistory({ tokenID: QIVIDSTR })).txsReceiver[0]!
  const pending = await row()
  expect(openMemo).not.toHaveBeenCalled()
  expect(pending).toMatchObject({ memo: 'Rent', statusStr: 'Pending' })
  devnet.chain.mine()
  expect(await row()).toMatchObject({ memo: 'Rent', statusStr: 'Success' })
  const [sent] = await alice.getPrivacyTokenTxHistoryByTokenID(QIVIDSTR)
  // Bob's confirmed row and alice's own history together cost one opening; bob's pending row had
  // cost none.
  expect(openMemo).toHaveBeenCalledTimes(1)
  expect(sent).toMatchObject({ memo: 'Rent', status: ConfirmedTx })
})

// The two ways to fail differ: no connection at all, and a status of 200 with a row that holds
// nothing but an ID.
test.each([
  ['refuses the connection', { connection: 'refused' as const }],
  ['answers nonsense', { answer: { status: 200, body: { Result: [{ ID: 1 }] } } }],
])('when the bridge %s, a history has what the chain knows and says that it is partial', async (_what, fault) => {
  const account = await newAccount()
  account.setRPCApiServices(`${devnet.url}/api`, '')
  devnet.chain.give(account.PaymentAddress, QIVIDSTR, 5)
  // The counterpart first: a bridge that answers with an empty list doesn't make the history
  // partial.
  devnet.controls.fail({ path: '/api/eta/history', answer: { status: 200, body: { Result: [] } } })
  expect((await account.getTxsHistory({ tokenID: QIVIDSTR })).isPartial).toBeUndefined()
  devnet.controls.fail({ path: '/api/eta/history', ...fault })
  const history = await account.getTxsHistory({ tokenID: QIVIDSTR })
  // The call resolves in spite of the fault. The chain's payment is there, and the bridge's part
  // is an empty list.
  expect(history).toMatchObject({ isPartial: true, txsReceiver: [{ amount: 5 }], txsShadeToken: [] })
})
