/*
 * Lets five users send random requests of all kinds while answers get lost and the network is
 * replaced under them, then audits the ledger. Users are made and coins counted on a network in
 * this process; it hands over to a separate process on the same address and folder, and is started
 * again from that folder for the audit. `DEEDS` holds the requests, a repeatable random source
 * picks among them, and the checks afterwards compare requests with answers, and the sums of all
 * coins before and after.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { QIVIDSTR, SdkError, TX_TYPE } from 'chain-sdk'
import { ExchangeType, MetadataType } from 'chain-sdk/protocol'
import * as pausing from 'chain-sdk/src/chain/pause'
import { repeatableRandom } from 'chain-sdk/src/testing/random'
import { startDevnet, type Devnet } from '../../index'
import { sumsOfAllCoins, surplusOfExchange } from '../../testing/audit'
import { FEE as fee, POOL as poolPairID, QIV, USD, USDT } from '../../testing/exchangeNetwork'
import { exchangeUser } from '../../testing/exchangeUser'
import { killableDevnet } from '../../testing/killableDevnet'
import { pancakeQuote } from '../../testing/pancakeQuote'

type User = Awaited<ReturnType<typeof exchangeUser>>

const folder = mkdtempSync(join(tmpdir(), 'rough-day-'))
/** In this process before and after the day, for a look into the ledger. During the day `apart` runs instead. */
let devnet: Devnet
let apart: ReturnType<typeof killableDevnet>
/**
 * Port 0 takes a free one. After the day the same port is given, because the users' clients still
 * call the old address.
 */
const start = async (port = 0) => {
  devnet = await startDevnet({ port, folder, blockTime: 0 })
}
// The separate network needs the address and folder of the first one, so this one has to be up
// before.
beforeAll(async () => {
  await start()
  apart = killableDevnet(devnet.url, folder)
})
// The processes that use the folder have to end before it is removed.
afterAll(async () => {
  await apart.kill()
  await devnet.close()
  rmSync(folder, { recursive: true })
})

// Short pauses also let some calls give up in doubt while the network is down.
const { pause } = pausing
// The mock calls the `pause` taken out above; through the module it would call itself.
jest.spyOn(pausing, 'pause').mockImplementation((milliseconds = 0) => pause(milliseconds / 50))

/**
 * The fixed seed repeats the row of numbers. Which deed gets which number can still vary, as some
 * draw only after a network answer.
 */
const random = repeatableRandom('rough day')
const below = (limit: number) => random(1)[0]! % limit
const COINS: [string, string] = [QIVIDSTR, USDT]

const poolNow = async ({ client }: User) => (await client.getListPoolsDetail([poolPairID]))[0]!
const freeTicket = async ({ client }: User) => (await client.getNFTTokenData()).nftToken

/** Each gives nothing when the user has nothing to do it with. */
const DEEDS: Record<string, (user: User) => Promise<{ txId: string } | { txId: string }[] | undefined>> = {
  mint: ({ client }) => client.createAndMintNftTx(),
  swap: async ({ client }) => {
    // The minimum below is all that was quoted, so a swap is refunded when others have moved the
    // price in the meantime.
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
    // Both amounts are worth the same at the pool's present price: at 0.5, 10 QIV stand against 5
    // USDT. The draw decides which one is sold.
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
    // Draws between the buttons. A refund is also the choice when there is no retry, and its
    // amount is replaced by one base unit.
    const { tokenId, amount, amp } = (below(2) && item.retry) || { ...item.refund!, amount: 1 }
    return client.createAndSendContributeRequestTx({
      transfer: { fee, tokenID: tokenId },
      extra: { poolPairID, pairHash: item.pairHash, contributedAmount: amount, nftID: item.nftid, amplifier: amp },
    })
  },
  remove: async ({ client }) => {
    const share = (await client.getListShare()).find(({ share }) => share)
    if (!share) return undefined
    // Half of the share, rounded up: 5 gives 3, and 1 gives 1, so the request never asks for zero.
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

/** These end with a payout or a refund. Of the others only a contribution's second half may have one. */
const PAYING: unknown[] = [
  ExchangeType.SWAP,
  ExchangeType.WITHDRAW_ORDER,
  ExchangeType.REMOVE_LIQUIDITY,
  ExchangeType.WITHDRAW_FEES,
  MetadataType.PANCAKE_TRADE,
  MetadataType.POOL_UNSTAKE,
  MetadataType.POOL_REWARD,
]

/**
 * Compares each request the user sent with the ledger's answers to it, found by `RequestedTxID`.
 * Requests are the transactions with a sender.
 */
const expectOneAnswerEach = ({ account }: User) => {
  const all = devnet.chain.transactionsOf(account.PaymentAddress)
  for (const { id, metadata } of all.filter(({ sender }) => sender)) {
    const answers = all.filter(other => other.metadata?.RequestedTxID === id).length
    // A contribution may have no answer or one: with two, `due` is 1 and the comparison fails. The
    // kinds in `PAYING` need exactly one, the others none.
    const due = metadata?.Type === ExchangeType.CONTRIBUTE ? Math.min(answers, 1) : +PAYING.includes(metadata?.Type)
    // The metadata is on both sides only to show in a failure which request it was.
    expect({ metadata, answers }).toEqual({ metadata, answers: due })
  }
}

/**
 * Fees aside, which would hide a fault of rounding. In one pool, and with no order open: a better price in another
 * pool or in the book is a fair gain.
 */
const expectNoGainFromRoundTrips = async (user: User) => {
  const { client, balance } = user
  const held = async () => [await balance(), await balance(USDT)] as const
  const sell = async (tokenIDToSell: string, tokenIDToBuy: string, sellAmount: number) => {
    const before = await balance(tokenIDToBuy)
    // One percent, rounded up, so that selling 7 units still pays a fee of 1. The fee is in the
    // coin sold and leaves the gain in the other coin untouched.
    const terms = { feetoken: tokenIDToSell, tradingFee: Math.ceil(sellAmount / 100), tradePath: [poolPairID] }
    await client.createAndSendSwapRequestTx({
      extra: { tokenIDToSell, tokenIDToBuy, sellAmount, minAcceptableAmount: 1, ...terms },
    })
    // What the sale brought in. When that is QIV, the network fee was paid from the same balance
    // and is added back.
    return (await balance(tokenIDToBuy)) - before + (tokenIDToBuy === QIVIDSTR ? fee : 0)
  }
  for (const amount of [7, 1_234_567, 9_999 * USD + 1]) {
    // The inner sale runs first: USDT to QIV, then all of that QIV back to USDT. Rounding may cost
    // one unit, and must never give one.
    const back = await sell(QIVIDSTR, USDT, await sell(USDT, QIVIDSTR, amount))
    expect([0, 1]).toContain(amount - back)

    const before = await held()
    const amounts = { tokenId1: QIVIDSTR, amount1: amount * 2001, tokenId2: USDT, amount2: amount }
    await client.createContributeTxs({ ...amounts, fee, poolPairID, amp: (await poolNow(user)).amp })
    // Takes the first share, so the user must have no other. The latecomer has none, as he takes
    // no part in the day.
    const { nftId: nftID, share: shareAmount } = (await client.getListShare())[0]!
    await client.createAndSendWithdrawContributeRequestTx({ nftID, shareAmount, fee, poolPairID, poolTokenIDs: COINS })
    const after = await held()
    // Three network fees, all in QIV: two halves of the contribution and one removal. Beyond these
    // each coin may be short by one unit at most.
    for (const lost of [before[0] - after[0] - 3 * fee, before[1] - after[1]]) expect([0, 1]).toContain(lost)
  }
}

/**
 * Reaches into the ledger of the network in this process, so users have to be made before the
 * handover.
 */
const newUser = async () => {
  const user = await exchangeUser(devnet, 100_000 * QIV)
  const bnb = (await user.client.getPancakeTokens()).find(({ symbol }) => symbol === 'BNB')!.tokenID
  for (const tokenID of [USDT, bnb]) devnet.chain.give(user.account.PaymentAddress, tokenID, 50_000 * USD)
  devnet.chain.giveTicket(user.account.PaymentAddress)
  return user
}

test('all kinds of request, through lost answers and kills: no coin is made or lost, nothing is stuck', async () => {
  const users: User[] = []
  for (let made = 0; made < 5; made += 1) users.push(await newUser())
  const latecomer = await newUser()
  // Counted after the last gift; coins given later would look like coins made from nothing.
  const before = await sumsOfAllCoins(devnet, latecomer.client)
  // Prepared first and put in place after the network here has closed, since both use the same
  // address and folder.
  const takeOver = await apart.successor()
  await devnet.close()
  await takeOver()

  const names = Object.keys(DEEDS)
  const done = new Set<string>()
  const sent: string[] = []
  const attempt = async (user: User, name: string) => {
    try {
      // A deed gives nothing, one transaction or a list of them; all become a list of ids. Only a
      // deed that sent something counts as done.
      const ids = [(await DEEDS[name]!(user)) ?? []].flat().map(({ txId }) => txId)
      if (ids.length) done.add(name)
      sent.push(...ids)
    } catch (error) {
      // The quote of PancakeSwap is the test's own call.
      if (!(error instanceof SdkError) && name !== 'pancake') throw error
    }
  }
  const sending = { path: '/node', body: 'sendtransaction' }
  // At least 40 rounds, and more until each kind of deed has succeeded once, but no more than 200.
  for (let round = 0; round < 40 || (done.size < names.length && round < 200); round += 1) {
    const { control } = apart
    // Rounds 6, 15, 24 and so on get a successor, which takes over while the deeds of the round
    // are running.
    const restart = round % 9 === 6 && (await apart.successor())
    await control('heal')
    await control('moveClock', 1000)
    // Blocks stand still in the rounds that draw a 0, so requests stay pending into the next
    // round.
    await control('confirm', below(4) > 0)
    if (round % 8 === 0) {
      // Leaves a lone half.
      await control('fail', sending)
      await control('fail', {
        ...sending,
        answer: { status: 200, body: { Error: { Code: -1, Reason: '-1', Message: 'No.' } } },
      })
      await attempt(users[0]!, 'contribute')
      await control('heal')
    }
    // Up to three requests reach the node without the sender hearing of it.
    if (!below(3)) await control('fail', { ...sending, connection: 'lost', times: 1 + below(3) })
    // The first user, who gets the lone halves in rounds 0, 8 and 16, tries to settle one four
    // rounds later. Otherwise the deeds are drawn.
    const deeds = users.map((user, i) => attempt(user, !i && round % 8 === 4 ? 'settle' : names[below(names.length)]!))
    // The unshortened pause, under 120 milliseconds, puts the takeover at a random point among the
    // requests. Without a restart the `false` in the list does no harm.
    await Promise.all([...deeds, restart && pause(below(120)).then(restart)])
  }
  await apart.kill()
  // Reads the ledger that the separate process left in the folder, so that process has to be dead
  // first.
  await start(Number(new URL(devnet.url).port))
  devnet.controls.moveClock(6 * 60_000)

  expect([...done].sort()).toEqual(names.sort())
  // An id that the client handed out is a promise: each has to be confirmed in the ledger, through
  // all restarts.
  expect(sent.filter(id => devnet.chain.transaction(id)?.status !== 'confirmed')).toEqual([])
  for (const user of users) {
    const { client } = user
    expectOneAnswerEach(user)
    expect(await client.getNFTTokenData()).toMatchObject({ pending: false })
    // No stored order may be left over that the service does not know.
    expect(await client.getOrderLimitHistoryFromStorage()).toEqual([])
    const histories = [
      client.getContributeHistories(),
      client.getRemoveLPHistories(),
      client.getWithdrawFeeLPHistories(),
    ]
    expect((await Promise.all(histories)).flat().map(({ statusStr }) => statusStr)).not.toContain('Pending')
    // Cancels until `cancel` finds no open order. The round trips below need an empty book, and
    // here a refusal fails the test.
    while (await DEEDS.cancel!(user));
  }
  await expectNoGainFromRoundTrips(latecomer)

  // The round trips come before this count, so they are covered by it too.
  expect(await sumsOfAllCoins(devnet, latecomer.client)).toEqual(before)
  const addresses = [...users, latecomer].map(({ account }) => account.PaymentAddress)
  // Each share's fees are rounded down, so a few base units belong to nobody.
  const surplus = await surplusOfExchange(devnet, latecomer.client, addresses)
  // Below zero the exchange would owe its users more than it holds.
  expect(surplus.filter(({ units }) => units < 0 || units > 20)).toEqual([])
}, 1_800_000)
