/*
 * Runs a whole devnet for each test and drives its exchange from both ends: requests go straight
 * to the chain, while results are read over HTTP from the trade routes and compared with the
 * chain's balances. Each user starts with known amounts, so a test can state to the unit what was
 * gained or lost. The shared `network` and `folder` are replaced before each test, and the helpers
 * read `network` when called, so balances and queries go on working after a restart on the same
 * folder.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import {
  EXCHANGE_ADDRESS,
  ExchangeType,
  paymentOf,
  QIVIDSTR as QIV,
  type ContributeMetadata,
  type ExchangeMetadata,
  type OrderMetadata,
  type SwapMetadata,
  type TradeRoutes,
} from 'chain-sdk/protocol'
import type { CoinRow } from '../coin/coinList'
import { startDevnet, type Devnet } from '../index'
import { COINS } from '../seed/coins'
import { defaultPoolOf, DOLLAR, POOLS, qivPoolOf } from '../seed/pools'
import { createSpender } from '../testing/spender'
import { DAY } from './market'

const USDT = DOLLAR.tokenID
const [LTC, XMR] = ['LTC', 'XMR'].map(symbol => COINS.find(coin => coin.symbol === symbol)!.tokenID) as [string, string]
/**
 * A token ID made up for the tests; it serves as a coin that the seeded pool of QIV and USDT does
 * not trade.
 */
const GOLD = 'a'.repeat(64)
const POOL = qivPoolOf(USDT)!.poolID
/**
 * The starting balance in base units. It covers even the largest swap below, 10^13 units with a
 * fee of 3 * 10^10, so that one fails for the pool's size and not for lack of coins.
 */
const RICH = 10n ** 15n
/**
 * Taken in QIV for each request that the chain accepts, also when the exchange later refunds it.
 * Expected QIV balances therefore count the requests made.
 */
const NETWORK_FEE = 100n

let network: Devnet
let folder: string
/**
 * Port 0 lets the system pick a free port. The folder is read at the call, so calling this again
 * after a close reopens the same network from its journal.
 */
const start = async () => (network = await startDevnet({ port: 0, blockTime: 0, folder }))
// Returning the promise makes the runner wait until the network answers before the test begins.
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'exchange-'))
  return start()
})
// The network is closed first, because its journal lies in the folder that is deleted next.
afterEach(async () => {
  await network.close()
  rmSync(folder, { recursive: true })
})

/**
 * The route's name fixes the types of body and reply. An error arrives as a field of the JSON
 * answer, so it is thrown here; otherwise a failed query would look like an undefined result.
 */
const ask = async <Name extends keyof TradeRoutes>(name: Name, body: TradeRoutes[Name]['body']) => {
  const response = await fetch(`${network.url}/coin/exchange/${name}`, { method: 'POST', body: JSON.stringify(body) })
  const answer = (await response.json()) as { Result: TradeRoutes[Name]['reply']; Error?: { Message: string } }
  if (answer.Error) throw new Error(answer.Error.Message)
  return answer.Result
}
const poolNow = async (id = POOL) => (await ask('pools', { poolIds: [id] }))[0]!
const orderNow = async (id: string) => (await ask('orders-by-id', { requestTxs: [id] }))[0]!

/** Writes its requests by hand, so nothing stops a wrong one before the chain does. */
const newUser = () => {
  // The spender is tied to the chain running now, whereas `gained` looks up `network.chain` at
  // each call and so follows a restart.
  const { address, send } = createSpender(network.chain)
  for (const tokenID of [QIV, USDT, LTC, GOLD]) network.chain.give(address, tokenID, RICH)
  const ticket = network.chain.giveTicket(address)
  // The payment normally follows from the metadata. Passing `paid` separately lets the two
  // disagree, which is how the tests claim an amount that was not sent. The ticket goes along as
  // an output to the user's own address whenever the NftID key exists, even if its value is
  // undefined.
  const request = (metadata: ExchangeMetadata, paid = paymentOf(metadata)) =>
    send(
      [
        ...[...paid].map(([tokenID, amount]) => ({ address: EXCHANGE_ADDRESS, tokenID, amount })),
        ...('NftID' in metadata ? [{ address, tokenID: ticket, amount: 1n }] : []),
      ],
      metadata,
    )
  return {
    address,
    ticket,
    request,
    // XMR is the one coin users are not given, so its baseline is 0 instead of RICH.
    gained: (tokenID: string) => network.chain.balance(address, tokenID) - (tokenID === XMR ? 0n : RICH),
    /** Sells 100 QIV, at 0.525 unless told otherwise. */
    order: (changes?: Partial<OrderMetadata>) =>
      request({
        Type: ExchangeType.ORDER,
        PoolID: POOL,
        SellTokenID: QIV,
        SellAmount: '100000000000',
        BuyTokenID: USDT,
        MinAccept: '52500000',
        NftID: ticket,
        ...changes,
      }),
    // The ticket can be replaced to try a withdrawal with one that belongs to somebody else.
    withdraw: (OrderID: string, NftID = ticket) =>
      request({ Type: ExchangeType.WITHDRAW_ORDER, PoolID: POOL, OrderID, NftID }),
    // One side of a contribution. Two calls with the same ticket and PairHash belong together, so
    // a test calls this twice and the second call settles the pair. The amplifier must equal that
    // of the pool, 20,000 for POOL.
    half: (TokenID: string, amount: number, changes?: Partial<ContributeMetadata>) =>
      request({
        Type: ExchangeType.CONTRIBUTE,
        PoolID: POOL,
        PairHash: 'pair',
        TokenID,
        Amount: String(amount),
        Amplifier: 20_000,
        NftID: ticket,
        ...changes,
      }),
    remove: (Share: string, PoolID = POOL) =>
      request({ Type: ExchangeType.REMOVE_LIQUIDITY, PoolID, Share, NftID: ticket }),
    collect: (PoolID = POOL) => request({ Type: ExchangeType.WITHDRAW_FEES, PoolID, NftID: ticket }),
  }
}
type User = ReturnType<typeof newUser>

/**
 * Turns a quote into the swap that accepts exactly what was quoted. MinAccept is the full quoted
 * amount with no slippage allowed, so the swap passes only if the pools still give all of it.
 */
const quoted = async (body: TradeRoutes['quote']['body'], FeeTokenID = QIV): Promise<SwapMetadata> => {
  const quote = (await ask('quote', body))[FeeTokenID === QIV ? 'feeQiv' : 'feeToken']
  return {
    Type: ExchangeType.SWAP,
    SellTokenID: body.sellTokenId,
    SellAmount: quote.sellAmount,
    BuyTokenID: body.buyTokenId,
    MinAccept: quote.maxGet,
    FeeTokenID,
    Fee: quote.fee,
    Route: quote.route,
  }
}

describe('a swap', () => {
  it.each([
    ['by the sell side, with the fee in QIV', { sellAmount: '5000000000' }, QIV],
    ['by the buy side, with the fee in the coin', { buyAmount: '20000000000' }, LTC],
  ])('pays what its quote said: %s', async (_, amount, feeID) => {
    const user = newUser()
    network.controls.stockBook(qivPoolOf(LTC)!.poolID)
    const swap = await quoted({ sellTokenId: LTC, buyTokenId: XMR, ...amount }, feeID)
    const requestTx = user.request(swap)

    // The trading fee is charged in one coin only, so it counts for that coin and is 0 for the
    // other.
    const fee = (tokenID: string) => (tokenID === feeID ? BigInt(swap.Fee) : 0n)
    // XMR must equal the quote to the unit. LTC falls by the amount sold, plus the fee if it is
    // paid in LTC; QIV falls by the network fee, plus the trading fee if that is paid in QIV.
    expect([XMR, LTC, QIV].map(user.gained)).toEqual([
      BigInt(swap.MinAccept),
      -BigInt(swap.SellAmount) - fee(LTC),
      -NETWORK_FEE - fee(QIV),
    ])
    expect(await ask('swaps', { address: user.address })).toMatchObject([
      { requestTx, status: 'completed', bought: swap.MinAccept, respondTxs: [expect.any(String)] },
    ])
  })

  // Each case spoils a valid swap in one respect. The fee in the coin is 0.3 percent: 1,000,000
  // units need 3,000, so 2,999 is one short. The last case pays its correct 30,000,000,000 on
  // 10,000,000,000,000, which leaves the pool's reserve as the reason for the refund.
  it.each<[string, (swap: SwapMetadata) => Partial<SwapMetadata>]>([
    ['one unit more than the pool gives', swap => ({ MinAccept: String(BigInt(swap.MinAccept) + 1n) })],
    ['half the fee in QIV', swap => ({ Fee: String(BigInt(swap.Fee) / 2n) })],
    ['a fee in the coin that is one unit short', () => ({ FeeTokenID: USDT, Fee: '2999' })],
    ['more than the pool holds', () => ({ SellAmount: '10000000000000', FeeTokenID: USDT, Fee: '30000000000' })],
  ])('is refunded with its fee: %s', async (_, change) => {
    const user = newUser()
    const before = await poolNow()
    // The route is pinned to POOL, the pool whose reserve is compared before and after.
    const swap = { ...(await quoted({ sellTokenId: USDT, buyTokenId: QIV, sellAmount: '1000000' })), Route: [POOL] }
    user.request({ ...swap, ...change(swap) })
    // The amount sold and the trading fee both come back, in whichever coin the fee was paid. Only
    // the network fee is gone.
    expect([USDT, QIV].map(user.gained)).toEqual([0n, -NETWORK_FEE])
    expect(await ask('swaps', { address: user.address })).toMatchObject([{ status: 'refunded', bought: '0' }])
    expect((await poolNow()).token1Value).toBe(before.token1Value)
  })
})

describe('an order', () => {
  it('stands in the book, is filled in part, and gives back both coins when it is cancelled', async () => {
    const user = newUser()
    const id = user.order()
    // Fills 40 percent: 40 of the 100 QIV are sold, which leaves 60,000,000,000 units and brings
    // in 40 percent of 52,500,000, or 21,000,000 units of USDT.
    network.controls.fillOrder(id, 40)
    expect(await ask('order-book', { poolId: POOL })).toEqual({
      buy: [],
      sell: [{ token1Amount: '100000000000', token2Amount: '52500000', token1Remain: '60000000000' }],
    })
    expect(await orderNow(id)).toMatchObject({ status: 'partially filled', buyTokenBalance: '21000000' })

    // Holds requests back from being confirmed, which makes the state between request and answer
    // visible. Confirming again lets the withdrawal take effect.
    network.controls.confirm(false)
    user.withdraw(id)
    expect(await orderNow(id)).toMatchObject({ status: 'withdrawing', isCompleted: false })
    network.controls.confirm(true)
    expect(await orderNow(id)).toMatchObject({ status: 'canceled', sellTokenWithdrawn: '60000000000' })
    // The 60 unsold QIV are back and the 21 USDT are paid out. Two network fees are due, one for
    // the order and one for its withdrawal.
    expect([QIV, USDT].map(user.gained)).toEqual([-40_000_000_000n - 2n * NETWORK_FEE, 21_000_000n])
    expect((await ask('order-book', { poolId: POOL })).sell).toEqual([])
    expect(await ask('orders', { nftIds: [user.ticket], open: true })).toEqual([])
    expect(() => user.withdraw(id)).toThrow('withdrawn already')
  })

  it('is filled by another order and claimed', async () => {
    const [seller, buyer] = [newUser(), newUser()]
    const id = seller.order()
    // Offers 105 USDT for 200 QIV, which is 0.525 each and meets the seller's price exactly. The
    // seller has only 100 QIV, so the buyer's order stays in the book with the other 100 to buy.
    buyer.order({ SellTokenID: USDT, SellAmount: '105000000', BuyTokenID: QIV, MinAccept: '200000000000' })
    // A filled order still counts as open until its owner has withdrawn the proceeds.
    expect(await ask('orders', { nftIds: [seller.ticket], open: true })).toMatchObject([{ status: 'filled' }])
    expect((await ask('order-book', { poolId: POOL })).buy).toMatchObject([{ token1Remain: '100000000000' }])
    seller.withdraw(id)
    expect(await orderNow(id)).toMatchObject({ status: 'claimed', isCompleted: true, sellTokenWithdrawn: '0' })
    expect(seller.gained(USDT)).toBe(52_500_000n)
  })

  it('is filled by the trader when it is near the price, and left when it is far', async () => {
    const user = newUser()
    // The pool is seeded at 0.52. The first order asks 0.525, close to that, and the second asks
    // 0.6.
    const [near, far] = [user.order(), user.order({ MinAccept: '60000000' })]
    for (let round = 0; round < 6; round++) network.controls.traderRound()
    expect([(await orderNow(near)).status, (await orderNow(far)).status]).toEqual(['filled', 'open'])
    const { buy, sell } = await ask('order-book', { poolId: POOL })
    // The far order is still open and is one of the six sells; without it both sides hold five.
    expect([buy.length, sell.length]).toEqual([5, 6])
    // The near order was filled although the pool's own price did not climb to 0.525.
    expect((await poolNow()).price).toBeLessThan(0.522)
  })
})

describe('liquidity', () => {
  it('returns what exceeds the rate, earns fees, and leaves again', async () => {
    const user = newUser()
    // At 0.52 the 1,000 QIV of the next half need only 520 of these 600 USDT, and the other 80
    // return. The check below allows a difference of less than 5 units for rounding.
    user.half(USDT, 600_000_000)
    user.half(QIV, 1_000_000_000_000)
    expect(await ask('contributions', { address: user.address })).toMatchObject([{ status: 'completed', pairId: POOL }])
    expect(Number(user.gained(USDT))).toBeCloseTo(-520_000_000, -1)

    // Selling 1,000 USDT to the pool leaves a fee of 0.3 percent, 3,000,000 units, which the
    // providers divide by share. Their parts are rounded down, as the integer division below does.
    network.controls.trade(POOL, USDT, 1_000_000_000)
    const { share, totalShare } = (await ask('shares', { nftIds: [user.ticket] }))[0]!
    const reward = String((3_000_000n * BigInt(share)) / BigInt(totalShare))
    // Read before the share is removed, since the expected payout is a part of the reserve as it
    // stood then.
    const { token2Value } = await poolNow()
    const before = user.gained(USDT)
    user.remove(share)
    // A share of 0 stays listed while it has fees to collect, and disappears once they are
    // withdrawn.
    expect(await ask('shares', { nftIds: [user.ticket] })).toMatchObject([{ share: '0', rewards: { [USDT]: reward } }])
    user.collect()

    const amount2 = (BigInt(token2Value) * BigInt(share)) / BigInt(totalShare)
    expect(user.gained(USDT) - before).toBe(amount2 + BigInt(reward))
    expect(await ask('removals', { address: user.address })).toMatchObject([{ amount2: String(amount2) }])
    expect(await ask('fee-withdrawals', { address: user.address })).toMatchObject([
      { withdrawTokens: { [USDT]: reward } },
    ])
    expect(await ask('shares', { nftIds: [user.ticket] })).toEqual([])
  })

  // Each second half carries the same ticket and hash as the first but cannot form a contribution
  // with it: one coin twice, two different pools, or an amount too small to earn a unit of share.
  it.each<[string, (user: User) => void]>([
    ['one unit of the same coin', user => user.half(USDT, 1)],
    ['a half for a new pool', user => user.half(LTC, 5000, { PoolID: '' })],
    ['too little for a unit of a share', user => user.half(QIV, 1)],
  ])('gives a lone half back after %s, and takes no late retry', async (_, second) => {
    const user = newUser()
    user.half(USDT, 5_000_000)
    // Another's half under the same hash is a contribution of its own.
    newUser().half(QIV, 10_000_000_000)
    expect(await ask('contributions', { address: user.address })).toMatchObject([{ status: 'waiting' }])
    second(user)
    // Both halves come back in full, and the two requests cost one network fee each.
    expect([USDT, LTC, QIV].map(user.gained)).toEqual([0n, 0n, -2n * NETWORK_FEE])
    expect(await ask('contributions', { address: user.address })).toMatchObject([{ status: 'refunded' }])
    // A refunded pair has used up its hash. Without this rule, a late half would start a new
    // contribution and wait for a partner.
    expect(() => user.half(QIV, 10_000_000_000)).toThrow('settled already')
  })

  it('makes a new pool, which trades until its provider leaves', async () => {
    const user = newUser()
    const rate = { token1: GOLD, token2: LTC, amount1: '1000', amount2: '200000000' }
    expect(await ask('check-rate', rate)).toEqual({ rate: 0.002, maxAmp: 1 })
    // The same amounts now give 71.5, the dollar price that the coin list shows for LTC, instead
    // of a rate that follows from the amounts.
    expect(await ask('check-rate', { ...rate, token1: LTC, token2: USDT })).toEqual({ rate: 71.5, maxAmp: 2 })
    user.half(GOLD, 1000, { PoolID: '' })
    user.half(LTC, 200_000_000, { PoolID: '' })
    const { pairId } = (await ask('contributions', { address: user.address }))[0]!
    // The coin of the first half becomes the pool's first coin. With an amplifier of 20,000, the
    // real reserve of 1,000 counts as 2,000 in the virtual one.
    expect(await poolNow(pairId)).toMatchObject({
      token1Id: GOLD,
      virtual1Value: '2000',
      price: 0.002,
      isVerify: false,
    })
    const { feeQiv, feeToken } = await ask('quote', { sellTokenId: GOLD, buyTokenId: QIV, sellAmount: '10' })
    // The new pool pairs GOLD with LTC, so the way to QIV leads on through the pool of LTC and
    // QIV.
    expect([feeQiv.fee, feeToken.route]).toEqual(['0', [pairId, qivPoolOf(LTC)!.poolID]])

    // The user is the only provider, so removing the total share empties the pool and returns both
    // coins completely. The pool itself remains known, with its last price.
    user.remove((await poolNow(pairId)).totalShare, pairId)
    expect([GOLD, LTC].map(user.gained)).toEqual([0n, 0n])
    expect(await poolNow(pairId)).toMatchObject({ token1Value: '0', price: 0.002, apy: 0 })
    expect(await ask('price-history', { poolId: pairId, period: 'P1M', intervals: 'P1Y' })).toHaveLength(1)
  })
})

it('refuses wrong requests before anything is paid', async () => {
  const [user, other] = [newUser(), newUser()]
  const theirs = other.order()
  const swap = await quoted({ sellTokenId: QIV, buyTokenId: USDT, sellAmount: '1000000000' })
  // Each request is paired with a part of the expected message, so a refusal for some other reason
  // fails the test. Where a claimed amount is changed, the payment of the valid swap is passed
  // along, which keeps the mismatch between claim and payment as the thing tested.
  const cases: [() => unknown, string][] = [
    [() => user.request({ ...swap, SellAmount: String(10n ** 20n) }, paymentOf(swap)), 'does not pay'],
    [() => user.request({ ...swap, SellAmount: '-5' }, paymentOf(swap)), 'no SellAmount'],
    [() => user.request({ ...swap, Route: ['nowhere'] }), 'no such pool'],
    [() => user.request({ ...swap, Route: [POOL, POOL, POOL] }), 'does not lead'],
    [() => user.request({ ...swap, BuyTokenID: LTC }), 'does not lead'],
    [() => user.request({ ...swap, FeeTokenID: GOLD }), 'The fee is paid in'],
    [() => user.order({ MinAccept: '0' }), 'above 0'],
    [() => user.order({ SellTokenID: GOLD }), 'not those of the pool'],
    [() => user.order({ BuyTokenID: QIV }), 'not those of the pool'],
    [() => user.order({ NftID: undefined }), 'needs a ticket'],
    [() => user.request(network.chain.transaction(other.order())!.metadata as OrderMetadata), 'not yours'],
    [() => user.withdraw(theirs), 'another ticket'],
    [() => user.withdraw(theirs, other.ticket), 'not yours'],
    [() => user.withdraw('none'), 'no such order'],
    [() => user.half(GOLD, 5), 'does not trade'],
    [() => user.half(QIV, 5, { Amplifier: 30_000 }), 'another amplifier'],
    [() => user.half(QIV, 5, { PoolID: '', Amplifier: 0 }), 'The amplifier must'],
    [() => user.remove('1'), 'so large a share'],
    [() => user.collect(), 'no fees'],
    [() => user.request({ ...swap, Type: 410 } as never, paymentOf(swap)), 'Only the network'],
  ]
  for (const [request, reason] of cases) expect(request).toThrow(reason)
  // Copies another user's order and lone half, puts in the user's own ticket and pays a single
  // unit. Owning the ticket does not help: the payment must match the new request itself.
  for (const id of [theirs, other.half(QIV, 5)]) {
    const unpaid = { ...network.chain.transaction(id)!.metadata, NftID: user.ticket } as ExchangeMetadata
    expect(() => user.request(unpaid, new Map([[QIV, 1n]]))).toThrow('does not pay')
  }
  // Even QIV is unchanged, so a refused request costs no network fee either.
  expect([QIV, USDT, GOLD].map(user.gained)).toEqual([0n, 0n, 0n])
})

it('refuses a third half and a second withdrawal also while the earlier ones wait for their block', () => {
  const user = newUser()
  const OrderID = user.order()
  // The order is already settled, but everything from here on waits. The checks must therefore
  // count waiting requests too, as the state does not show them yet.
  network.controls.confirm(false)
  // These requests need no free ticket, which would stop them first.
  const send = (metadata: ExchangeMetadata) => () =>
    network.chain.request({ from: user.address, coins: paymentOf(metadata), metadata })
  const named = { PoolID: POOL, NftID: user.ticket }
  const half = send({
    Type: ExchangeType.CONTRIBUTE,
    ...named,
    PairHash: 'pair',
    TokenID: QIV,
    Amount: '5',
    Amplifier: 20_000,
  })
  const withdraw = send({ Type: ExchangeType.WITHDRAW_ORDER, ...named, OrderID })
  // The first three are accepted and stay waiting. A third half then finds two ahead of it, and a
  // second withdrawal finds the first.
  for (const request of [half, half, withdraw]) request()
  expect(half).toThrow('settled already')
  expect(withdraw).toThrow('being withdrawn')
})

it('knows everything again after a restart, answers what was waiting once, and holds all that it owes', async () => {
  const user = newUser()
  const order = user.order()
  user.half(QIV, 1_000_000_000_000)
  user.half(USDT, 600_000_000)
  // This half finds no partner, so the exchange holds its 777 units of USDT and owes them, which
  // the sum further down includes.
  user.half(USDT, 777, { PairHash: 'lone' })
  network.controls.fillOrder(order, 30)
  const { address, ticket } = user
  const everything = () =>
    Promise.all([
      ask('pairs', {}),
      ask('orders', { nftIds: [ticket] }),
      ask('shares', { nftIds: [ticket, 'founder'] }),
      ask('contributions', { address }),
      ask('swaps', { address }),
    ])
  const restart = async () => {
    await network.close()
    await start()
  }
  const swap = await quoted({ sellTokenId: LTC, buyTokenId: XMR, sellAmount: '100000000' })
  // The swap is still unanswered when the network stops. The first restart has to answer it and
  // the second must not do so again, which the exact XMR balance proves.
  network.controls.confirm(false)
  user.request(swap)
  await restart()
  const before = await everything()
  await restart()
  expect(await everything()).toEqual(before)
  expect(user.gained(XMR)).toBe(BigInt(swap.MinAccept))

  const [pairs, [open], shares] = before
  // Starts each sum with what lies outside the pools: the order's unsold QIV, or the USDT it has
  // earned plus the lone half.
  for (const [tokenID, inOrder] of [
    [QIV, BigInt(open!.sellTokenBalance)],
    [USDT, BigInt(open!.buyTokenBalance) + 777n],
  ] as const) {
    // Adds the reserves of all pools, whichever side the coin is on, and the fees not yet
    // collected. The total must be covered by the exchange's own balance on the chain.
    const owed = [
      ...pairs.flatMap(pair => [
        pair.tokenId1 === tokenID ? pair.token1Amount : 0,
        pair.tokenId2 === tokenID ? pair.token2Amount : 0,
      ]),
      ...shares.map(({ rewards }) => rewards[tokenID] ?? 0),
    ].reduce<bigint>((total, amount) => total + BigInt(amount), inOrder)
    // Each share may have a fraction of a unit in fees.
    const fractions = network.chain.balance(EXCHANGE_ADDRESS, tokenID) - owed
    // Less than 0 would mean that the exchange cannot pay everybody. Above 0, only rounding is
    // accepted, at most one unit for each share with fees in this coin.
    expect(fractions).toBeGreaterThanOrEqual(0n)
    expect(fractions).toBeLessThanOrEqual(BigInt(shares.filter(({ rewards }) => rewards[tokenID]).length))
  }
})

describe('prices', () => {
  // The counts follow from the lengths: a day has 96 quarters of an hour, 30 days have 180 spans
  // of four hours, and twelve months are slightly over 52 weeks, hence 53 points.
  it.each([
    ['PT15M', 'P1D', 96],
    ['PT4H', 'P30D', 180],
    ['P1D', 'P60D', 60],
    ['P1W', 'P12M', 53],
    ['', '', 12],
  ])('have a past of "%s" over "%s" that ends with the real trades', async (period, intervals, count) => {
    // A large trade moves the pool's price, so the last point can only match if it includes real
    // trades.
    network.controls.trade(POOL, USDT, 100_000_000_000)
    const { price } = await poolNow()
    const points = await ask('price-history', { poolId: POOL, period, intervals })
    expect(points).toHaveLength(count)
    expect(points.at(-1)!.close).toBe(price)
    // Every point opens where the one before it closed, so the past and the trades join without a
    // gap.
    expect(points.slice(1).map(({ open }) => open)).toEqual(points.slice(0, -1).map(({ close }) => close))
    expect(points.filter((point, i) => i && point.timestamp <= points[i - 1]!.timestamp)).toEqual([])
    expect(
      points.filter(({ open, close, low, high }) => low > Math.min(open, close) || high < Math.max(open, close)),
    ).toEqual([])
    // Guards against a flat invented past, which would pass the other checks.
    expect(new Set(points.map(({ close }) => close)).size).toBeGreaterThan(count / 2)
  })

  const coinRows = async () => {
    const { Result } = (await (await fetch(`${network.url}/coin/coins/tokenlist`)).json()) as { Result: CoinRow[] }
    return Result
  }
  const rowOf = async (tokenID: string) => (await coinRows()).find(row => row.TokenID === tokenID)!

  it('of a pool that an older network lacks agree with its others', async () => {
    const { poolID } = defaultPoolOf(LTC)!
    network.controls.moveClock(60 * DAY)
    await network.close()
    // Removing the lines that mention this pool leaves a journal in which it was never seeded. On
    // the next start other pools exist, so this one opens at the prices of the day instead of its
    // seeded reserves.
    const journal = join(folder, 'chain.jsonl')
    const lines = readFileSync(journal, 'utf8').split('\n')
    writeFileSync(journal, lines.filter(line => !line.includes(poolID)).join('\n'))
    await start()
    for (let round = 0; round < 60; round++) network.controls.traderRound()
    const { PriceUsd } = await rowOf(LTC)
    // LTC must have moved more than 2 percent from its seeded 71.5; otherwise a pool opened at the
    // old price would pass as well.
    expect(Math.abs(PriceUsd / 71.5 - 1)).toBeGreaterThan(0.02)
    expect(Math.abs((await poolNow(poolID)).price / PriceUsd - 1)).toBeLessThan(0.01)
  })

  it('of the coin list, and the figures of the last day, follow from the pools', async () => {
    const pools = await ask('pools', {})
    expect(pools).toHaveLength(POOLS.length)
    // "Sell" on a coin's page sells the first coin of its pool.
    const traded = (await coinRows()).filter(row => row.DefaultPoolPair)
    const firstOf = (row: CoinRow) => pools.find(({ poolId }) => poolId === row.DefaultPoolPair)!.token1Id
    expect(traded.map(firstOf)).toEqual(traded.map(row => row.TokenID))
    expect((await rowOf(LTC)).PriceUsd).toBe(71.5)
    // Two days put the opening outside the last 24 hours, so that the trade alone makes up the
    // day's figures.
    network.controls.moveClock(2 * DAY)
    // These 80,000 USDT buy about 139,860 QIV, which are worth 88,000 at the new price of 0.6292.
    network.controls.trade(POOL, USDT, 80_000_000_000)
    // A tenth more in the one amplified reserve of 800,000 USDT makes the price 1.1 * 1.1 times as high.
    expect(await poolNow()).toMatchObject({ price: 0.6292, priceChange24H: 21, volume: 88_000 })
    expect(await rowOf(QIV)).toMatchObject({ PriceUsd: 0.6292, PercentChange24h: '21.00' })
    // The trade is now older than a day: the price stays, while change and volume return to 0.
    network.controls.moveClock(2 * DAY)
    expect(await poolNow()).toMatchObject({ priceChange24H: 0, volume: 0 })
  })
})
