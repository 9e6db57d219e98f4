/*
 * Checks what callers of the client see when the service behind it answers nonsense or not at all:
 * an error with a readable sentence, no coin paid, and normal work once the trouble is over.
 * `READS` lists the reading calls, which the first test runs one after the other and the second
 * all at once, together with calls that pay. The remaining tests cover empty requests and the
 * pools that the client remembers.
 */
import { QIVIDSTR, type ShadeDexV3 } from 'chain-sdk'
import { FEE as fee, networkForTests, POOL, QIV, USD, USDT } from '../../testing/exchangeNetwork'

const network = networkForTests()

const READS: ((client: ShadeDexV3) => Promise<unknown>)[] = [
  client => client.getListPools('all'),
  client => client.getListPair(),
  client => client.getPendingOrder({ poolid: POOL }),
  client => client.getPriceHistory({ poolid: POOL, period: 'PT15M', intervals: 'P1D' }),
  client => client.getEstimateTrade({ selltoken: QIVIDSTR, buytoken: USDT, ismax: false, sellamount: '1000000' }),
  client => client.getSwapHistory(),
  client => client.getOpenOrderLimitHistoryFromApi(),
  client => client.getListShare(),
  client => client.getContributeHistories(),
  client => client.getRemoveLPHistories(),
  client => client.getWithdrawFeeLPHistories(),
  client => client.getPancakeTokens(),
  client => client.getSwapPancakeHistory(),
  client => client.getStakingPool(),
  client => client.getStakingData(),
  client => client.getStakingHistories(),
  client => client.rpcTradeService.apiCheckRate({ token1: QIVIDSTR, token2: USDT, amount1: 1, amount2: 1 }),
]

// The answers come with status 200, so the client has to look at the content: text that is no
// JSON, a missing result, results of the wrong shape, and an error that the service reports
// itself.
test.each([['<html>'], [{ Result: null }], [{ Result: [{}] }], [{ Result: { buy: 1 } }], [{ Error: 'down' }]])(
  'every read fails with a sentence when the service answers %j, and works again afterwards',
  async body => {
    const { client } = await network.user()
    for (const read of READS) {
      network.controls.fail({ path: '/coin/', answer: { status: 200, body } })
      await expect(read(client)).rejects.toThrow('did not answer')
      // `heal` is not called in between: the failure set above is spent by the first read, and the
      // second gets a true answer.
      await read(client)
    }
  },
)

test.each([
  ['the service', '/coin/'],
  ['the whole network', '/'],
])('when %s is silent every call ends in a sentence, nothing is paid, and it works afterwards', async (_, path) => {
  const { client, balances, nftID } = await network.user()
  const before = await balances()
  const sale = { tokenIDToSell: QIVIDSTR, tokenIDToBuy: USDT, sellAmount: QIV, minAcceptableAmount: USD }
  const coins = { tokenId1: QIVIDSTR, amount1: QIV, tokenId2: USDT, amount2: USD }
  // Kept apart from the list because it is sent once more at the end, to show that paying works
  // again.
  const order = () => client.createAndSendOrderRequestTx({ extra: { ...sale, poolPairID: POOL } })
  const calls = [
    ...READS.map(read => () => read(client)),
    order,
    () =>
      client.createAndSendSwapRequestTx({ extra: { ...sale, feetoken: QIVIDSTR, tradingFee: QIV, tradePath: [POOL] } }),
    () => client.createContributeTxs({ ...coins, fee, poolPairID: POOL, amp: 20_000 }),
    () => client.createAndSendWithdrawLPFeeRequestTx({ fee, poolPairID: POOL, nftID }),
    ...(path === '/'
      ? [
          () => client.createAndMintNftTx(),
          () => client.stakeCreateRequestTx({ fee, tokenID: QIVIDSTR, tokenAmount: QIV, nftID }),
        ]
      : []),
  ]

  // An hour is longer than the test waits for any call, and 1000 times is meant to cover all
  // requests of the calls together.
  network.controls.fail({ path, delay: 3_600_000, times: 1000 })
  // The library's time-outs pass forty times as fast.
  const wait = setTimeout
  // A time-out of 60 seconds passes in 1.5. Longer timers keep their length, or the delayed
  // answers could come in time. `wait` is taken before the spy, which would otherwise call itself.
  const hurry = jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation(((run: () => void, time = 0) => wait(run, time <= 60_000 ? time / 40 : time)) as never)
  await Promise.all(calls.map(call => expect(call()).rejects.toThrow('did not answer')))
  hurry.mockRestore()
  network.controls.heal()

  // Compared after healing, since the balances can not be read while the network is silent.
  expect(await balances()).toEqual(before)
  await order()
})

test.each([
  'createAndSendTradeRequestPancakeTx',
  'stakeCreateRequestTx',
  'stakeWithdrawRequestTx',
  'stakeWithdrawRewardRequestTx',
  'createAndSendSwapRequestTx',
  'createAndSendOrderRequestTx',
  'createAndSendWithdrawOrderRequestTx',
  'createContributeTxs',
  'createAndSendContributeRequestTx',
  'createAndSendWithdrawContributeRequestTx',
  'createAndSendWithdrawLPFeeRequestTx',
] as const)('%s refuses an empty request in a sentence', async name => {
  const { client } = await network.user()
  // From no request at all to one that has a part filled in: each has to end in a sentence
  // beginning with "Please", not in a TypeError about a missing field.
  for (const request of [undefined, {}, { extra: {} }, { transfer: { tokenID: USDT } }])
    await expect(client[name](request as never)).rejects.toThrow(/(^|\. )Please /)
})

test('followed pools keep their order, and the default pool is remembered', async () => {
  const { client } = await network.user()
  // Added at the same time, so no call may overwrite what another has just stored. The second 'b'
  // changes nothing: b, a, c stay, and without a the list is b, c.
  await Promise.all(['b', 'a', 'c', 'b'].map(poolId => client.addFollowingPool({ poolId })))
  await client.removeFollowingPool({ poolId: 'a' })
  await client.setDefaultPool(POOL)
  // The refused call must leave the default pool of the line before in place.
  await expect(client.setDefaultPool(undefined as never)).rejects.toThrow('choose a pool')
  expect([await client.getListFollowingPools(), await client.getDefaultPool()]).toEqual([['b', 'c'], POOL])
})
