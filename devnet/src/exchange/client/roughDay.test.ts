import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { QIVIDSTR, SdkError, TX_TYPE } from 'chain-sdk'
import { EXCHANGE_ADDRESS, sum } from 'chain-sdk/protocol'
import * as pausing from 'chain-sdk/src/chain/pause'
import { repeatableRandom } from 'chain-sdk/src/testing/random'
import { startDevnet, type Devnet } from '../../index'
import { FEE as fee, POOL as poolPairID, QIV, USD, USDT } from '../../testing/exchangeNetwork'
import { exchangeUser } from '../../testing/exchangeUser'
import { pancakeQuote } from '../../testing/pancakeQuote'

type User = Awaited<ReturnType<typeof exchangeUser>>

const folder = mkdtempSync(join(tmpdir(), 'rough-day-'))
let devnet: Devnet
const start = async (port = 0) => {
  devnet = await startDevnet({ port, folder, blockTime: 0 })
}
beforeAll(() => start())
afterAll(async () => {
  await devnet.close()
  rmSync(folder, { recursive: true })
})

// Short pauses also let some calls give up in doubt while the network is down.
const { pause } = pausing
jest.spyOn(pausing, 'pause').mockImplementation((milliseconds = 0) => pause(milliseconds / 50))

const random = repeatableRandom('rough day')
const below = (limit: number) => random(1)[0]! % limit
const COINS: [string, string] = [QIVIDSTR, USDT]

const poolNow = async ({ client }: User) => (await client.getListPoolsDetail([poolPairID]))[0]!
const freeTicket = async ({ client }: User) => (await client.getNFTTokenData()).nftToken

/** Each gives nothing when the user has nothing to do it with. */
const DEEDS: Record<string, (user: User) => Promise<{ txId: string } | { txId: string }[] | undefined>> = {
  mint: ({ client }) => client.createAndMintNftTx(),
  swap: async ({ client }) => {
    const [sell, buy, amount] = below(2) ? [QIVIDSTR, USDT, 400 * QIV] : [USDT, QIVIDSTR, 200 * USD]
    const request = { selltoken: sell, buytoken: buy, ismax: false, sellamount: String(amount) }
    const { fee: tradingFee, maxGet, route } = (await client.getEstimateTrade(request)).feeToken
    const coins = { tokenIDToSell: sell, tokenIDToBuy: buy, feetoken: sell }
    return client.createAndSendSwapRequestTx({
      extra: { ...coins, sellAmount: amount, minAcceptableAmount: maxGet, tradingFee, tradePath: route },
    })
  },
  pancake: async ({ client }) =>
    client.createAndSendTradeRequestPancakeTx(await pancakeQuote(devnet, client, ['BNB', 'BUSD'], 1_000_000)),
  order: async user => {
    const amounts = [10 * QIV, Math.round((await poolNow(user)).price * 10 * USD)]
    const [sell, buy] = below(2) ? [0, 1] : [1, 0]
    const coins = { tokenIDToSell: COINS[sell]!, tokenIDToBuy: COINS[buy]! }
    return user.client.createAndSendOrderRequestTx({
      extra: { ...coins, sellAmount: amounts[sell]!, minAcceptableAmount: amounts[buy]!, poolPairID },
    })
  },
  cancel: async ({ client }) => {
    const [order] = await client.getOpenOrderLimitHistoryFromApi()
    if (!order) return undefined
    return client.createAndSendWithdrawOrderRequestTx({
      extra: { orderID: order.requestTx, nftID: order.nftid, poolPairID, txType: TX_TYPE.CANCEL_ORDER_LIMIT },
    })
  },
  contribute: async user => {
    const amounts = { tokenId1: QIVIDSTR, amount1: 500 * QIV, tokenId2: USDT, amount2: 300 * USD }
    return user.client.createContributeTxs({ ...amounts, fee, poolPairID, amp: (await poolNow(user)).amp })
  },
  settle: async ({ client }) => {
    const item = (await client.getContributeHistories()).find(({ refund }) => refund)
    if (!item) return undefined
    const { tokenId, amount, amp } = (below(2) && item.retry) || { ...item.refund!, amount: 1 }
    return client.createAndSendContributeRequestTx({
      transfer: { fee, tokenID: tokenId },
      extra: { poolPairID, pairHash: item.pairHash, contributedAmount: amount, nftID: item.nftid, amplifier: amp },
    })
  },
  remove: async ({ client }) => {
    const share = (await client.getListShare()).find(({ share }) => share)
    if (!share) return undefined
    const part = { nftID: share.nftId, shareAmount: Math.ceil(share.share / 2) }
    return client.createAndSendWithdrawContributeRequestTx({ ...part, fee, poolPairID, poolTokenIDs: COINS })
  },
  collect: async ({ client }) => {
    const share = (await client.getListShare()).find(({ withdrawable }) => withdrawable)
    return share && client.createAndSendWithdrawLPFeeRequestTx({ fee, poolPairID, nftID: share.nftId })
  },
  stake: async user =>
    user.client.stakeCreateRequestTx({ fee, tokenID: QIVIDSTR, tokenAmount: 500 * QIV, nftID: await freeTicket(user) }),
  unstake: async ({ client }) => {
    const [stake] = await client.getStakingData()
    const request = { fee, stakingTokenID: QIVIDSTR, unstakingAmount: QIV }
    return stake && client.stakeWithdrawRequestTx({ ...request, nftID: stake.nftId })
  },
  harvest: async ({ client }) => {
    const [stake] = await client.getStakingData()
    return stake && client.stakeWithdrawRewardRequestTx({ fee, stakingTokenID: QIVIDSTR, nftID: stake.nftId })
  },
}

const restart = async () => {
  await new Promise(resolve => setTimeout(resolve, below(120)))
  await devnet.close()
  await start(Number(new URL(devnet.url).port))
}

/** What the exchange holds of a coin beyond its pools and these users' orders: the providers' fees. */
const surplusOf = async (users: User[], tokenID: string) => {
  const pools = await users[0]!.client.getListPools()
  const orders = (await Promise.all(users.map(({ client }) => client.getOpenOrderLimitHistoryFromApi()))).flat()
  const owed = [
    ...pools.flatMap(pool => [
      pool.token1Id === tokenID && pool.token1Value,
      pool.token2Id === tokenID && pool.token2Value,
    ]),
    ...orders.map(order => (order.sellTokenId === tokenID ? order.sellTokenBalance : order.buyTokenBalance)),
  ]
  return devnet.chain.balance(EXCHANGE_ADDRESS, tokenID) - sum(owed.map(BigInt))
}

test('all kinds of request, through lost answers and restarts: no coin is made or lost, nothing is stuck', async () => {
  const users: User[] = []
  for (let made = 0; made < 5; made += 1) {
    const user = await exchangeUser(devnet, 100_000 * QIV)
    const bnb = (await user.client.getPancakeTokens()).find(({ symbol }) => symbol === 'BNB')!.tokenID
    for (const tokenID of [USDT, bnb]) devnet.chain.give(user.account.PaymentAddress, tokenID, 50_000 * USD)
    devnet.chain.giveTicket(user.account.PaymentAddress)
    users.push(user)
  }
  const sums = () => COINS.map(id => devnet.chain.supply(id)).map(({ unspent, fees }) => String(unspent + fees))
  const before = sums()

  const names = Object.keys(DEEDS)
  const done = new Set<string>()
  const sent: string[] = []
  const attempt = async (user: User, name: string) => {
    try {
      const ids = [(await DEEDS[name]!(user)) ?? []].flat().map(({ txId }) => txId)
      if (ids.length) done.add(name)
      sent.push(...ids)
    } catch (error) {
      // The quote of PancakeSwap is the test's own call.
      if (!(error instanceof SdkError) && name !== 'pancake') throw error
    }
  }
  const sending = { path: '/node', body: 'sendtransaction' }
  for (let round = 0; round < 40 || (done.size < names.length && round < 200); round += 1) {
    const { controls } = devnet
    controls.heal()
    controls.moveClock(1000)
    controls.confirm(below(4) > 0)
    if (round % 8 === 0) {
      // Leaves a lone half.
      controls.fail(sending)
      controls.fail({
        ...sending,
        answer: { status: 200, body: { Error: { Code: -1, Reason: '-1', Message: 'No.' } } },
      })
      await attempt(users[0]!, 'contribute')
      controls.heal()
    }
    if (!below(3)) controls.fail({ ...sending, connection: 'lost', times: 1 + below(3) })
    const deeds = users.map((user, i) => attempt(user, !i && round % 8 === 4 ? 'settle' : names[below(names.length)]!))
    await Promise.all([...deeds, round % 7 === 6 && restart()])
  }
  devnet.controls.heal()
  devnet.controls.confirm(true)
  devnet.chain.mine()
  devnet.controls.moveClock(6 * 60_000)

  expect([...done].sort()).toEqual(names.sort())
  expect(sums()).toEqual(before)
  expect(sent.filter(id => devnet.chain.transaction(id)?.status !== 'confirmed')).toEqual([])
  for (const tokenID of COINS) expect(Number(await surplusOf(users, tokenID))).toBeGreaterThanOrEqual(0)
  for (const { client, account } of users) {
    const answered = devnet.chain
      .transactionsOf(account.PaymentAddress)
      .flatMap(({ metadata }) => (metadata?.RequestedTxID ? String(metadata.RequestedTxID) : []))
    expect(answered).toEqual([...new Set(answered)])
    for (const { requestTx } of await client.getSwapHistory()) expect(answered).toContain(requestTx)
    expect(await client.getNFTTokenData()).toMatchObject({ pending: false })
    expect(await client.getOrderLimitHistoryFromStorage()).toEqual([])
    const histories = [
      client.getContributeHistories(),
      client.getRemoveLPHistories(),
      client.getWithdrawFeeLPHistories(),
    ]
    expect((await Promise.all(histories)).flat().map(({ statusStr }) => statusStr)).not.toContain('Pending')
  }
}, 180_000)
