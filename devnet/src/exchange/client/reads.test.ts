import { QIVIDSTR, type ShadeDexV3 } from 'chain-sdk'
import { networkForTests, POOL, USDT } from '../../testing/exchangeNetwork'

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
  client => client.rpcTradeService.apiCheckRate({ token1: QIVIDSTR, token2: USDT, amount1: 1, amount2: 1 }),
]

test.each([['<html>'], [{ Result: null }], [{ Result: [{}] }], [{ Result: { buy: 1 } }], [{ Error: 'down' }]])(
  'every read fails with a sentence when the service answers %j, and works again afterwards',
  async body => {
    const { client } = await network.user()
    for (const read of READS) {
      network.controls.fail({ path: '/exchange/', answer: { status: 200, body } })
      await expect(read(client)).rejects.toThrow('did not answer')
      await read(client)
    }
  },
)

test.each([
  'createAndSendSwapRequestTx',
  'createAndSendOrderRequestTx',
  'createAndSendWithdrawOrderRequestTx',
  'createContributeTxs',
  'createAndSendContributeRequestTx',
  'createAndSendWithdrawContributeRequestTx',
  'createAndSendWithdrawLPFeeRequestTx',
] as const)('%s refuses an empty request in a sentence', async name => {
  const { client } = await network.user()
  for (const request of [undefined, {}, { extra: {} }, { transfer: { tokenID: USDT } }])
    await expect(client[name](request as never)).rejects.toThrow(/^Please /)
})

test('followed pools keep their order, and the default pool is remembered', async () => {
  const { client } = await network.user()
  await Promise.all(['b', 'a', 'c', 'b'].map(poolId => client.addFollowingPool({ poolId })))
  await client.removeFollowingPool({ poolId: 'a' })
  await client.setDefaultPool(POOL)
  await expect(client.setDefaultPool(undefined as never)).rejects.toThrow('choose a pool')
  expect([await client.getListFollowingPools(), await client.getDefaultPool()]).toEqual([['b', 'c'], POOL])
})
