/*
 * Runs a wallet account against a local devnet and checks two kinds of upkeep: merging many small
 * coins into one, and converting old-version coins to the new version. One devnet serves the whole
 * file, while a test makes its own user, so balances don't mix. A test deposits coins straight
 * into the chain, lets the account work in batches, then compares coin counts, histories and the
 * balance left after fees. The interrupted runs check that a later run finishes what an earlier
 * one left.
 */
import { PrivacyVersion, QIVIDSTR, type AccountWallet, type ConvertProgress } from 'chain-sdk'
import { startDevnet, type Devnet } from './index'
import { exchangeUser } from './testing/exchangeUser'

// The pauses before a transaction without an answer is handed over again.
jest.mock('chain-sdk/src/chain/pause', () => ({ pause: async () => {} }))

const { ver1, ver2 } = PrivacyVersion
const ETH = 'ffd8d42dc40a8d166ea4848baf8b5f6e912ad79875f4373070b59392b1756c8f'
const FEE = 100

let devnet: Devnet
beforeAll(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
})
// The devnet is shared, so a failure that a test has switched on would otherwise reach the next
// one.
afterEach(() => devnet.controls.heal())
afterAll(() => devnet.close())

type Heap = [count: number, amount: number]

/**
 * A heap of [31, 1000] becomes 31 separate deposits, because the number of coins, not only their
 * sum, decides how many batches a run needs.
 */
const give = ({ PaymentAddress: address }: AccountWallet, tokenID: string, heaps: Heap[], version?: 1) => {
  for (const [count, amount] of heaps)
    for (let coin = 0; coin < count; coin += 1) devnet.chain.deposit({ address, tokenID, amount, version })
}
const worth = (heaps: Heap[]) => heaps.reduce((total, [count, amount]) => total + count * amount, 0)

const countOf = async (account: AccountWallet, tokenID: string) =>
  (await account.getUnspentCoinsExcludeSpendingCoins({ tokenID, version: ver2 })).length

/**
 * The account's own transactions come before the receipts, whatever their times; within both
 * groups the expected lists have the newest first.
 */
const historyOf = async (account: AccountWallet, tokenID: string, version: number) => {
  const { txsTransactor, txsReceiver } = await account.getTxsHistory({ tokenID, isShadeToken: false, version })
  return [...txsTransactor, ...txsReceiver].map(({ txTypeStr, amount }) => `${txTypeStr} ${amount}`)
}

// prettier-ignore
test.each<[string, Heap[], number, number]>([
  ['a single coin', [[1, 1000]], 0, 1],
  ['one more than a transaction takes', [[31, 1000]], 2, 1],
  ['a hundred', [[100, 1000]], 4, 1],
  ['dust that is worth less than the fee', [[59, 1], [1, 1000]], 2, 2],
])('consolidating QIV costs one fee for every 30 coins: %s', async (_name, heaps, transactions, left) => {
  // A batch turns up to 30 coins into one, which a later batch may take again, so it removes at
  // most 29. For 100 coins, 99 have to go, which takes 4 batches; for 60 coins, two batches leave
  // 60 - 2 * 29 = 2.
  const { account, balance } = await exchangeUser(devnet)
  give(account, QIVIDSTR, heaps)
  expect(await account.consolidate({ transfer: { tokenID: QIVIDSTR } })).toHaveLength(transactions)
  expect(await countOf(account, QIVIDSTR)).toBe(left)
  expect(await balance()).toBe(worth(heaps) - transactions * FEE)
})

test('a token is consolidated whole and for a fee in QIV; a run that runs out of QIV goes on later', async () => {
  // The starting QIV pays for exactly one batch, so the first run merges 30 of the 40 coins and
  // fails at the second fee.
  const { account, balance } = await exchangeUser(devnet, FEE)
  give(account, ETH, [[40, 5]])
  const run = () => account.consolidate({ transfer: { tokenID: ETH } })
  await expect(run()).rejects.toThrow('enough QIV')
  give(account, QIVIDSTR, [[1, 1000]])
  await run()
  expect(account.getProgressTx()).toBe(100)
  // The second run needs one batch only: 1000 - 100 leaves 900 QIV, and the token keeps its full
  // 40 * 5 = 200.
  expect([await countOf(account, ETH), await balance(ETH), await balance()]).toEqual([1, 200, 900])
  // The first batch made 30 * 5 = 150; the second took that coin and the other ten, 150 + 50 =
  // 200.
  expect((await historyOf(account, ETH, ver2)).slice(0, 2)).toEqual(['Consolidate 200', 'Consolidate 150'])
  // Fees paid for the token leave no entry in the QIV history.
  expect(await historyOf(account, QIVIDSTR, ver2)).toEqual(['Receive 1000', 'Receive 100'])
})

// prettier-ignore
test.each<[string, Heap[], number[]]>([
  ['just above the fee', [[1, 101]], [0]],
  ['several batches', [[70, 1000]], [40, 10, 0]],
  ['dust behind a large coin', [[64, 1], [1, 1000]], [35, 6, 0]],
])('old QIV pays for its own conversion: %s', async (_name, heaps, remaining) => {
  // No new QIV is given, so the fees can come only from the coins being converted. In the dust
  // case the large coin has to be in the first batch, as 30 coins of 1 can't pay 100; what it
  // leaves then pays for the later batches.
  const { account, balance } = await exchangeUser(devnet)
  give(account, QIVIDSTR, heaps, ver1)
  expect(await account.getUnspentCoinsV1()).toMatchObject([{ tokenID: QIVIDSTR, balance: worth(heaps) }])
  expect(await balance()).toBe(0)
  const told: ConvertProgress[] = []
  await account.createAndSendConvertNativeToken({ tokenID: QIVIDSTR, txHandler: progress => told.push(progress) })
  // One report follows each batch with the old coins still to go: 70 coins give 40, 10 and 0.
  expect(told.map(({ remainInputCoins }) => remainInputCoins)).toEqual(remaining)
  expect(await account.getUnspentCoinsV1()).toEqual([])
  expect(await balance()).toBe(worth(heaps) - remaining.length * FEE)
})

test('old coins stand in a history of their own, their conversion in both, and nothing counts as paid', async () => {
  const { account, balance } = await exchangeUser(devnet, 1000)
  give(account, ETH, [[2, 7]], ver1)
  give(account, ETH, [[1, 3]])
  await account.createAndSendConvertShadeToken({ tokenID: ETH })
  // The token arrives whole, 2 * 7 + 3 = 17, and the fee of 100 is taken from the 1000 QIV.
  expect([await balance(ETH), await balance()]).toEqual([17, 900])
  expect(await historyOf(account, ETH, ver1)).toEqual(['Convert 14', 'Receive 7', 'Receive 7'])
  expect(await historyOf(account, ETH, ver2)).toEqual(['Convert 14', 'Receive 3'])
  expect(await account.getPrivacyTokenTxHistoryByTokenID(ETH)).toMatchObject([{ amountShadeToken: 0 }])
  expect(await account.getListSpentCoinsStorage(ETH)).toHaveLength(2)
})

test.each(['lost', 'refused'] as const)('a conversion whose connection is %s loses nothing', async connection => {
  const { account, balance } = await exchangeUser(devnet)
  give(account, QIVIDSTR, [[70, 1000]], ver1)
  // Used as the progress handler, this cuts the connection after the first batch has gone through,
  // so the second is the one in doubt. The high count outlasts the repeated attempts.
  const cutOff = () => devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection, times: 99 })
  const run = (txHandler?: () => void) => account.createAndSendConvertNativeToken({ tokenID: QIVIDSTR, txHandler })
  await expect(run(cutOff)).rejects.toThrow('may have been sent')
  devnet.controls.heal()
  // The batch in doubt is left alone until the chain can't take it any more.
  expect(await account.getUnspentCoinsV1()).toMatchObject([{ balance: 10_000 }])
  // This run converts the 10 coins that are free; the 30 in doubt follow once the clock has moved
  // on. With the first batch that makes three fees.
  await run()
  devnet.controls.moveClock(6 * 60_000)
  await run()
  expect(await balance()).toBe(70_000 - 3 * FEE)
})

test('of several runs at once only one takes the coins', async () => {
  const { account, balance } = await exchangeUser(devnet, 1000)
  give(account, QIVIDSTR, [[5, 1000]], ver1)
  const txHandler = jest.fn()
  const run = () => account.createAndSendConvertNativeToken({ tokenID: QIVIDSTR, txHandler })
  // The runs that get no coins may reject or resolve, so the outcome is judged by the handler
  // calls and the balance: one batch, one fee.
  await Promise.allSettled([run(), run(), run()])
  expect(txHandler).toHaveBeenCalledTimes(1)
  expect(await balance()).toBe(6000 - FEE)
})
