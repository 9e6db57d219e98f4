/*
 * Sends trades through a running devnet with the client library and checks quotes, balances,
 * histories and refusals. One devnet and one folder serve all the tests, so reserves move from
 * test to test; expected prices are therefore taken from fresh quotes or reserves and not written
 * down. `trader` supplies a user with a known balance of each coin, and `sums` adds up both chains
 * to show that a trade neither makes nor loses coins. `restart` checks what survives in the
 * folder.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { isMaybeSent, PANCAKE_CONSTANTS, QIVIDSTR, type PancakeToken } from 'chain-sdk'
import { EXCHANGE_ADDRESS, MetadataType, PANCAKE_ADDRESS } from 'chain-sdk/protocol'
import { transact } from 'chain-sdk/src/account/transact'
import { callService } from 'chain-sdk/src/chain/service'
import { rescale } from '../coin/units'
import { startDevnet, type Devnet } from '../index'
import { exchangeUser } from '../testing/exchangeUser'
import { callBsc, multicall, pancakeQuote, pancakeReserves } from '../testing/pancakeQuote'

// The library's pauses between two tries would add up to half a minute.
jest.mock('chain-sdk/src/chain/pause', () => ({ pause: () => new Promise(resolve => setTimeout(resolve, 0)) }))

const COIN = 1_000_000_000
/**
 * The fee of a trade, in QIV. It is also the least that is accepted: one unit less is refused
 * below.
 */
const FEE = COIN / 4
/**
 * Paid in QIV as well, but apart from the trade's fee: a refund brings back `FEE` and not this.
 */
const NETWORK_FEE = 100
const { routerV2 } = PANCAKE_CONSTANTS.PANCAKE_TESTNET_CONFIGS

const folder = mkdtempSync(join(tmpdir(), 'pancake-'))
let devnet: Devnet
let tokens: PancakeToken[]
const start = async (port = 0) => {
  devnet = await startDevnet({ port, folder, blockTime: 0 })
}
/**
 * The same folder carries the state over, and the same port lets clients made before the restart
 * reach the devnet again. Closing has to come first, to free the port.
 */
const restart = async () => {
  await devnet.close()
  await start(Number(new URL(devnet.url).port))
}

beforeAll(async () => {
  await start()
  // Filled only once the tests run, so the tables of `test.each`, which are built earlier, name
  // coins by symbol and leave the look-up to the test.
  tokens = await (await exchangeUser(devnet)).client.getPancakeTokens()
})
afterAll(async () => {
  await devnet.close()
  rmSync(folder, { recursive: true })
})

const tokenOf = (symbol: string) => tokens.find(token => token.symbol === symbol)!
const idOf = (symbol: string) => tokenOf(symbol).tokenID
const pathOf = (...symbols: string[]) => symbols.map(symbol => tokenOf(symbol).contractIdGetRate)

/** Has 100 of each coin. */
const trader = async () => {
  const user = await exchangeUser(devnet)
  for (const { tokenID } of tokens) devnet.chain.give(user.account.PaymentAddress, tokenID, 100 * COIN)
  return {
    ...user,
    quote: (route: string[], amount = COIN) => pancakeQuote(devnet, user.client, route, amount),
    send: user.client.createAndSendTradeRequestPancakeTx.bind(user.client),
    // Measured from the 100 coins given at the start, so what was spent, fees included, comes out
    // negative.
    gained: async (symbol: string) => (await user.balance(idOf(symbol))) - 100 * COIN,
    statuses: async () => (await user.client.getSwapPancakeHistory()).map(({ status }) => status),
  }
}

/** Each coin's sum over both chains. */
const sums = async () => {
  const pairs = await pancakeReserves(devnet, tokens)
  return tokens.map(({ tokenID, decimals, shadeDecimals }) => {
    const { unspent, fees } = devnet.chain.supply(tokenID)
    // Burnt coins are left out, because what a trade burns here turns up in a pair's reserve
    // there. The units are brought to the other chain's decimals before adding: from 9 to 18
    // decimals, 1,000,000,000 becomes 10^18.
    const here = rescale(unspent + fees, shadeDecimals, decimals)
    return String(pairs.reduce((sum, pair) => sum + (pair[tokenID] ?? 0n), here))
  })
}

test.each([
  [['BNB', 'BUSD'], COIN, true],
  [['QIV', 'BUSD'], 100 * COIN, false],
])('selling along %j, %i units: PancakeSwap is the better one: %s', async (route, amount, better) => {
  const { tradePayload } = await (await trader()).quote(route, amount)
  const body = { sellTokenId: idOf(route[0]!), buyTokenId: idOf(route[1]!), sellAmount: String(amount) }
  const { feeQiv } = await callService<{ feeQiv: { maxGet: string } }>(devnet.url, 'coin/exchange/quote', { body })
  // A quote of 0 would let PancakeSwap win the next comparison without having been compared with
  // anything.
  expect(Number(feeQiv.maxGet)).toBeGreaterThan(0)
  expect(Number(tradePayload.expectedDestAmt) > Number(feeQiv.maxGet)).toBe(better)
})

test('the router follows from the reserves that Multicall finds, in both directions', async () => {
  const pair = (await pancakeReserves(devnet, tokens)).find(found => found[idOf('QIV')])!
  const [qiv, busd, input] = [pair[QIVIDSTR]!, pair[idOf('BUSD')]!, 7n * BigInt(COIN)]
  const amounts = await callBsc<bigint[]>(devnet, routerV2, 'getAmountsOut', input, pathOf('QIV', 'BUSD'))
  // The pair's formula written out a second time, rounding down. With reserves of 1,000 each and
  // 100 paid, 997,500 * 1,000 / (10,000,000 + 997,500) gives 90.
  expect(amounts.map(String)).toEqual([input, (input * 9975n * busd) / (qiv * 10_000n + input * 9975n)].map(String))

  const [path, wanted] = [pathOf('QIV', 'BUSD', 'BNB'), 10n ** 18n]
  const [needed] = await callBsc<bigint[]>(devnet, routerV2, 'getAmountsIn', wanted, path)
  const buys = async (paid: bigint) =>
    (await callBsc<bigint[]>(devnet, routerV2, 'getAmountsOut', paid, path))[2]! >= wanted
  // The router has to name the smallest payment that is enough: that amount buys what is wanted
  // over both hops, and one unit less does not.
  expect([await buys(needed!), await buys(needed! - 1n)]).toEqual([true, false])

  const calls = [1n, 10n ** 30n].map(
    output => [routerV2, 'getAmountsIn', output, path] as [string, string, bigint, string[]],
  )
  // An output of 10^30 is more than the pair holds, so that call reverts. With failures allowed it
  // is one empty result beside a good one; otherwise it fails the whole bundle.
  expect((await multicall(devnet, calls)).map(Boolean)).toEqual([true, false])
  await expect(multicall(devnet, calls, true)).rejects.toThrow('The pair holds too little.')
})

test.each([[['USDT', 'BNB']], [['QIV', 'BUSD', 'USDT', 'BNB']], [['BNB', 'BUSD', 'QIV']]])(
  'a trade along %j burns what it sells and brings what the router said',
  async route => {
    const { client, quote, send, gained } = await trader()
    const [sell, buy] = [route[0]!, route.at(-1)!]
    // Both are read before the trade, as earlier tests on the same devnet may have burnt this coin
    // and moved the reserves.
    const [before, burnt] = [await sums(), devnet.chain.supply(idOf(sell)).burnt]
    const request = await quote(route)
    const price = Number(request.tradePayload.expectedDestAmt)
    // The least amount to accept is lowered to 1, which shows that the trader gets what the router
    // said and not merely the minimum asked for.
    const { txId } = await send({ ...request, tradePayload: { ...request.tradePayload, expectedDestAmt: '1' } })

    // Fees touch the sold or bought coin only where that is QIV: selling one QIV takes
    // 1,250,000,100 units in all.
    const fees = (symbol: string) => (symbol === 'QIV' ? FEE + NETWORK_FEE : 0)
    expect([await gained(sell), await gained(buy)]).toEqual([-COIN - fees(sell), price - fees(buy)])
    expect(Number(devnet.chain.supply(idOf(sell)).burnt - burnt)).toBe(COIN)
    expect(await sums()).toEqual(before)
    expect(await client.getOrderSwapPancakeDetail({ requestTx: txId, fromStorage: true })).toEqual({
      requestTx: txId,
      tradeID: request.tradePayload.tradeID,
      exchange: 'pancake',
      sellTokenId: idOf(sell),
      buyTokenId: idOf(buy),
      amount: COIN,
      price,
      fee: FEE,
      feeToken: QIVIDSTR,
      status: 'completed',
      requestime: Math.floor(devnet.chain.transaction(txId)!.time / 1000),
      fromStorage: false,
      respondTxs: [expect.stringMatching(/^[0-9a-f]{64}$/)],
    })
  },
)

test('of two trades at one price the second is refunded, each once through lost answers and restarts', async () => {
  const [first, second] = [await trader(), await trader()]
  const before = await sums()
  // Both quotes are taken before either trade, so they expect the same price. The first trade
  // moves the reserves, and the second can no longer get it.
  const [winning, losing] = [await first.quote(['BNB', 'USDT']), await second.quote(['BNB', 'USDT'])]
  await restart()
  devnet.controls.confirm(false)
  devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'lost', times: 2 })
  await first.send(winning)
  await second.send(losing)
  expect(await first.statuses()).toEqual(['pending'])
  await expect(first.send(winning)).rejects.toThrow('sent already')

  // The second round matters as much as the first: trades already settled must not be paid or
  // refunded again by another restart.
  for (let i = 0; i < 2; i++) {
    await restart()
    expect([await first.statuses(), await second.statuses()]).toEqual([['completed'], ['refunded']])
    await expect(first.send(winning)).rejects.toThrow('sent already')
    expect(await first.gained('USDT')).toBe(Number(winning.tradePayload.expectedDestAmt))
    expect(await Promise.all(['BNB', 'USDT', 'QIV'].map(second.gained))).toEqual([0, 0, -NETWORK_FEE])
    expect(await sums()).toEqual(before)
  }
})

test('a trade whose sender never hears of it again is paid all the same', async () => {
  const { account, quote, send } = await trader()
  const request = await quote(['BUSD', 'USDT'])
  // Here the transaction arrives and only its answer is lost, on every try that the library makes,
  // so the sender can't tell whether it was sent.
  devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'lost', times: 99 })
  expect(isMaybeSent(await send(request).catch((error: unknown) => error))).toBe(true)
  await restart()
  expect(Number(devnet.chain.balance(account.PaymentAddress, idOf('USDT')))).toBe(
    100 * COIN + Number(request.tradePayload.expectedDestAmt),
  )
})

test('a trade that never arrives is listed from the device, and as failed once it no longer can', async () => {
  const { client, quote, send, gained } = await trader()
  const request = await quote(['BUSD', 'USDT'])
  // Unlike a lost answer, a refused connection keeps the transaction from arriving, so the
  // device's own record is all that is left of the trade.
  devnet.controls.fail({ path: '/node', body: 'sendtransaction', connection: 'refused', times: 99 })
  await expect(send(request)).rejects.toThrow('may have been sent')
  devnet.controls.heal()
  const [stored] = await client.getSwapPancakeHistory()
  expect(stored).toMatchObject({ fromStorage: true, amount: COIN, tradeID: request.tradePayload.tradeID })

  devnet.controls.moveClock(25 * 60 * 60 * 1000)
  // The device's record has its time in milliseconds, while the failed entry that takes its place
  // has seconds.
  expect(await client.getSwapPancakeHistory()).toMatchObject([
    { fromStorage: false, status: 'failed', price: 0, requestime: Math.floor(stored!.requestime / 1000) },
  ])
  expect(await gained('BUSD')).toBe(0)
})

test('what is wrong with a trade is refused before anything is paid', async () => {
  const { account, client, quote, send, gained, statuses } = await trader()
  const { burningPayload, tradePayload } = await quote(['BNB', 'BUSD'])
  const paths = (...symbols: string[]) => ({ paths: pathOf(...symbols).join() })
  // Each case spoils one good quote. The zero amount is set on both sides, since a difference
  // between them would be refused with the sentence above it. Of the paths, the first ends in the
  // wrong coin, the second starts from one, the third has no pair for a hop, and the last has all
  // its pairs but repeats coins.
  const cases: [burn: object, order: object, sentence: string][] = [
    [{ feeAddress: EXCHANGE_ADDRESS }, {}, 'no valid quote'],
    [{}, { tradeID: undefined }, 'no valid quote'],
    [{ feeToken: idOf('BNB') }, {}, 'in QIV only'],
    [{ originalBurnAmount: 1 }, {}, 'does not pay what it sells'],
    [{ originalBurnAmount: 0 }, { srcQties: '0' }, 'above 0'],
    [{}, { expectedDestAmt: '0' }, 'above 0'],
    [{ tradeFee: FEE - 1 }, {}, 'fee is too low'],
    [{}, { destTokenID: 'ab'.repeat(32) }, 'does not trade this coin'],
    [{}, paths('BNB', 'USDT'), 'does not lead'],
    [{}, paths('USDT', 'BUSD'), 'does not lead'],
    [{}, paths('BNB', 'QIV', 'BUSD'), 'no such route'],
    [{}, paths('BNB', 'BUSD', 'BNB', 'BUSD'), 'a coin twice'],
  ]
  for (const [burn, order, sentence] of cases) {
    const request = { burningPayload: { ...burningPayload, ...burn }, tradePayload: { ...tradePayload, ...order } }
    await expect(send(request)).rejects.toThrow(sentence)
  }

  const claim = { TradeID: '1', SellTokenID: idOf('BNB'), BuyTokenID: idOf('BUSD'), Path: pathOf('BNB', 'BUSD') }
  const amounts = { SellAmount: String(COIN), MinAccept: '0', Fee: String(FEE) }
  // The only output is the fee, so the claim to sell one BNB has no payment behind it.
  const outputs = [{ address: PANCAKE_ADDRESS, tokenID: QIVIDSTR, amount: BigInt(FEE) }]
  const handMade = (Type: number) => transact(account, { outputs, metadata: { Type, ...claim, ...amounts } })
  await expect(handMade(MetadataType.PANCAKE_TRADE)).rejects.toThrow('does not pay what it says')
  await expect(handMade(MetadataType.PANCAKE_PAIR)).rejects.toThrow('Only the network')

  // Not even the network's fee is gone after all these refusals, and no trade is listed.
  expect([await gained('BNB'), await gained('QIV'), await statuses()]).toEqual([0, 0, []])
  const unlisted = { srcTokens: QIVIDSTR, destTokens: 'ab'.repeat(32), srcQties: '1' }
  expect(await client.estimatePancakeTradingFee(unlisted)).toBeUndefined()
  devnet.controls.fail({ path: '/pancake/tokens', answer: { status: 200, body: { Result: [{}] } } })
  await expect(client.getPancakeTokens()).rejects.toThrow('The service')
})
