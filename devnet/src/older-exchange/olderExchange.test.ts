/*
 * Runs the older exchange end to end, mostly from a wallet's calls through the node to balances
 * and histories. The tests share one network, so pools and prices carry over from one to the next;
 * tests therefore read a quote just before they trade, or use `founder` to get a coin without a
 * pool. Stopping the blocks holds requests in their pending state, and `goOn` lets them settle.
 * The restart test starts devnets of its own, because it needs a folder that outlives one.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { QIVIDSTR, TX_STATUS, type AccountWallet } from 'chain-sdk'
import { MetadataType, newPairID, OLDER_EXCHANGE_ADDRESS } from 'chain-sdk/protocol'
import { transact } from 'chain-sdk/src/account/transact'
import type { Metadata } from '../chain/types'
import { startDevnet } from '../index'
import { COINS } from '../seed/coins'
import { FEE, networkForTests, QIV, USD, USDT } from '../testing/exchangeNetwork'
import { exchangeUser } from '../testing/exchangeUser'

const network = networkForTests()

const BTC = COINS.find(({ symbol }) => symbol === 'BTC')!.tokenID
const PAGE = { offset: 0, limit: 100 }
const transfer = { fee: FEE }

/**
 * The minimum of 1 accepts nearly any price; tests about the price pass their own.
 */
const trade = (account: AccountWallet, sold: string, bought: string, sellAmount: number, minimum = 1, tradingFee = 0) =>
  account.createAndSendTradeRequestTx({
    transfer,
    extra: { tokenIDToSell: sold, tokenIDToBuy: bought, sellAmount, minAcceptableAmount: minimum, tradingFee },
  })
/**
 * Without old histories the account has to build the list from what the node and its own storage
 * hold.
 */
const trades = async (account: AccountWallet) =>
  (await account.getShadeDexHistories({ ...PAGE, oldHistories: [] })).histories

/**
 * Sends both halves in one call, the coin first and QIV second; `withLoneHalf` depends on that
 * order. The dash in `A-B` is deliberate, since dashes separate the parts of a pair id.
 */
const contribute = (account: AccountWallet, qiv: number, amount: number, coin = USDT) =>
  account.createAndSendTxsWithContributions({
    tokenID1: coin,
    symbol1: 'A-B',
    contributedAmount1: amount,
    tokenID2: QIVIDSTR,
    symbol2: 'QIV',
    contributedAmount2: qiv,
    fee: FEE,
  })
const contributions = (account: AccountWallet, page = PAGE) =>
  account.getContributeHistoriesWithStorage({ ...page, oldApiHistories: [] })
/**
 * Sends a single half under an existing pair id, to complete or undo a pair.
 */
const settle = (account: AccountWallet, pairID: string, tokenID: string, contributedAmount: number) =>
  account.createAndSendTxWithContribution({ transfer: { fee: FEE, tokenID }, extra: { pairID, contributedAmount } })

const poolOf = (coin: string) => ({ withdrawalToken1IDStr: QIVIDSTR, withdrawalToken2IDStr: coin })
/**
 * The amounts 1 and 2 are mere fillers: the payout follows the share, as the test that withdraws a
 * whole pool shows.
 */
const remove = (account: AccountWallet, coin: string, withdrawalShareAmt: number) =>
  account.createAndSendWithdrawContributionTx({
    transfer,
    extra: { ...poolOf(coin), withdrawalShareAmt, withdrawalAmount1: 1, withdrawalAmount2: 2 },
  })
const withdrawFee = (account: AccountWallet, coin: string, withdrawalFeeAmt: number) =>
  account.createAndSendWithdrawContributionFeeTx({ transfer, extra: { ...poolOf(coin), withdrawalFeeAmt } })

/** What the pool of a coin gives, by the formula of the trade form. */
const quote = async (account: AccountWallet, sold: string, bought: string, amount: number) => {
  // A pair is a record keyed by coin id, so `in` finds the pool whichever way the trade goes.
  const pool = (await account.getPairs()).pairs.find(pair => sold in pair && bought in pair)!
  const [x, y, paid] = [BigInt(pool[sold]!), BigInt(pool[bought]!), BigInt(amount)]
  // The reserve that must remain is rounded up, so the buyer's amount is rounded down. Selling 10
  // into a pool of 100 and 100 leaves 10000 / 110, rounded up to 91, and gives 9. The product
  // needs bigint, as it can pass 2^53.
  return Number(y - (x * y + x + paid - 1n) / (x + paid))
}

let coins = 0
/** A user with 1,000 units of a coin that has no pool yet. */
const founder = async () => {
  const user = await network.user()
  // The counter is padded to 64 characters, so the ids differ and each is a valid hex text: the
  // first is 63 times `c` and then 1.
  const coin = String(++coins).padStart(64, 'c')
  network.controls.give(user.account.PaymentAddress, coin, 1000)
  return { ...user, coin }
}

describe('trades', () => {
  test('one is pending until its block, then pays exactly the quote and moves the pool', async () => {
    // This user starts without USDT, so the final balance is exactly what was bought.
    const { account, balances } = await network.user(0)
    const [before] = (await account.getSDXStateCached()).SDXPoolPairs
    // The quote is also the minimum, so a payout even one unit lower would turn the trade into a
    // refund.
    const bought = await quote(account, QIVIDSTR, USDT, 10 * QIV)
    network.stopBlocks()
    const { txId } = await trade(account, QIVIDSTR, USDT, 10 * QIV, bought, 7)
    const row = {
      requestTx: txId,
      sellAmount: 10 * QIV,
      buyAmount: bought,
      networkFee: FEE,
      tradingFee: 7,
      accountName: 'Anon',
    }
    // The pending row can only come from the wallet's own storage, as no block holds the trade
    // yet. It is passed back in below, where it must turn into the accepted row and not stand
    // beside it.
    const oldHistories = await trades(account)
    expect(oldHistories).toMatchObject([{ ...row, status: TX_STATUS.TXSTATUS_PENDING, responseTx: [] }])
    expect(await account.rpc.getSDXTradeStatus(txId)).toEqual({ state: 0 })

    network.goOn()
    expect(await account.getShadeDexHistories({ ...PAGE, oldHistories })).toMatchObject({
      histories: [{ ...row, status: 'accepted', responseTx: [expect.stringMatching(/^\w{64}$/)] }],
      apiHistoriesLength: 1,
    })
    expect(await account.rpc.getSDXTradeStatus(txId)).toEqual({ state: 1 })
    // The user pays the 10 QIV sold, the network fee and the trading fee of 7.
    expect(await balances()).toEqual([990 * QIV - FEE - 7, bought])
    // The reserves move by the traded amounts alone; the trading fee of 7 does not enter them.
    expect((await account.getSDXStateCached()).SDXPoolPairs[0]).toMatchObject({
      Token1PoolValue: before!.Token1PoolValue + 10 * QIV,
      Token2PoolValue: before!.Token2PoolValue - bought,
    })
  })

  test('one between two other coins goes through QIV; below its minimum it comes back with its fee', async () => {
    const { account, balance, balances } = await network.user()
    // Two steps, USDT to QIV and then QIV to BTC, with the first result as the second input.
    const bought = await quote(account, QIVIDSTR, BTC, await quote(account, USDT, QIVIDSTR, 100 * USD))
    // One unit above the quote is enough to have the trade refunded. The trading fee of 50 returns
    // with it, and only the network fee is lost.
    const { txId } = await trade(account, USDT, BTC, 100 * USD, bought + 1, 50)
    expect(await balances()).toEqual([1000 * QIV - FEE, 1000 * USD])
    expect(await account.rpc.getSDXTradeStatus(txId)).toEqual({ state: 2 })

    // The same quote still holds, because the refunded trade left both pools as they were.
    await trade(account, USDT, BTC, 100 * USD, bought, 50)
    expect(await balance(BTC)).toBe(bought)
    const first = await account.getShadeDexHistories({ offset: 0, limit: 1, oldHistories: [] })
    expect(first.histories).toHaveLength(1)
    // The first page goes in as old history, so the result holds both pages, newest first.
    const { histories } = await account.getShadeDexHistories({ offset: 1, limit: 1, oldHistories: first.histories })
    expect(histories.map(({ status }) => status)).toEqual(['accepted', 'refund'])
  })

  test('one that never arrives is listed as failed', async () => {
    const { account } = await network.user()
    network.cutOff()
    // The wallet cannot tell whether the transaction got through, so its error leaves that open
    // and the trade stays in its storage.
    await expect(trade(account, QIVIDSTR, USDT, QIV)).rejects.toThrow('may have been sent')
    // Once the time for it to arrive has passed, the stored trade is shown as failed.
    network.letExpire()
    expect(await trades(account)).toMatchObject([{ status: TX_STATUS.TXSTATUS_FAILED }])
  })
})

describe('liquidity', () => {
  test('a pool is opened, grows, earns and is paid out', async () => {
    const { account, balance, coin } = await founder()
    await contribute(account, 40 * QIV, 400, coin)
    // The pool stands at 10 units for 1 QIV, so 10 QIV take 100 of the 150 units and 50 come back.
    // That is the status 4 checked below.
    await contribute(account, 10 * QIV, 150, coin)
    // Histories are newest first, hence the reversed names.
    const [second, first] = (await contributions(account)).contributeHistories
    // Splitting gives exactly seven parts only because the dash was taken out of the symbol `A-B`.
    expect(first!.pairId.split('-')).toEqual([
      'pair',
      coin,
      'AB',
      QIVIDSTR,
      'QIV',
      account.PaymentAddress,
      expect.any(String),
    ])
    expect(first!.contributes.map(({ status }) => status)).toEqual(['matched', 'matched'])
    expect((await account.rpc.getSDXContributionStatusV2(second!.pairId)).state).toMatchObject({
      Status: 4,
      TokenID1Str: coin,
      Returned1Amount: 50,
    })

    // Half of the fee goes to the other pool of the route.
    network.controls.olderTrade(USDT, coin, USD, 2000)
    const earned = (await account.getPairs()).feePairs[0]!
    // A precision of -1 allows a difference below 5, which leaves room for rounding in the fee.
    expect(earned).toMatchObject({ token1: { id: QIVIDSTR }, token2: { id: coin }, share: expect.closeTo(1000, -1) })
    await withdrawFee(account, coin, 600)
    // About 400 is left after the 600, so 401 is just too much.
    await expect(withdrawFee(account, coin, 401)).rejects.toThrow('more than you have earned')

    const pair = (await account.getPairs()).userPairs[0]!
    // Read after the fee withdrawal, so that only the removal and its network fee lie between the
    // two balances.
    const before = [await balance(), await balance(coin)]
    const [amount1, amount2] = [Number(pair[QIVIDSTR]), Number(pair[coin])]
    await remove(account, coin, pair.share)
    expect([await balance(), await balance(coin)]).toEqual([before[0]! + amount1 - FEE, before[1]! + amount2])
    expect(await account.getLiquidityWithdrawHistoriesWithStorage(PAGE)).toMatchObject({
      apiHistories: [{ status: 'accepted', amount1, amount2 }],
      spendingStorage: [],
    })
    expect((await account.getLiquidityWithdrawFeeHistoriesWithStorage(PAGE)).apiHistories).toMatchObject([
      { status: 'accepted', tokenId1: QIVIDSTR, tokenId2: coin, amount: 600 },
    ])
    // The share is gone but the rest of the fees is still listed, because fees do not depend on a
    // remaining share.
    expect(await account.getPairs()).toMatchObject({ userPairs: [], feePairs: [{ share: earned.share - 600 }] })
  })

  test('of two removals of one share in a block the second is rejected', async () => {
    const { account, coin } = await founder()
    await contribute(account, QIV, 100, coin)
    const { share } = (await account.getPairs()).userPairs[0]!
    // More QIV to pay the second removal's fee while the first removal is still pending.
    network.controls.give(account.PaymentAddress, QIVIDSTR, QIV)
    network.stopBlocks()
    await remove(account, coin, share)
    const { txId } = await remove(account, coin, share)
    expect((await account.getLiquidityWithdrawHistoriesWithStorage(PAGE)).spendingStorage).toHaveLength(2)
    network.goOn()
    const { apiHistories } = await account.getLiquidityWithdrawHistoriesWithStorage(PAGE)
    // Newest first: the later removal finds no share left and is rejected, which the node reports
    // as 2.
    expect(apiHistories.map(({ status }) => status)).toEqual(['rejected', 'accepted'])
    expect(await account.rpc.getSDXWithdrawalStatus(txId)).toEqual({ state: 2 })
  })

  test('no half leaves unless the account can pay both', async () => {
    const { account, balances } = await network.user()
    // The QIV half would take the whole balance and leave nothing for the fees. The wallet has to
    // notice this before it sends the other half, or that coin would be stuck waiting.
    await expect(contribute(account, 1000 * QIV, USD)).rejects.toThrow()
    expect(await balances()).toEqual([1000 * QIV, 1000 * USD])
    expect(await contributions(account)).toMatchObject({ contributeHistories: [], storageContributes: [] })
  })

  // Gives an account whose first half is in a block and whose QIV half was refused, known only to
  // the wallet's storage.
  const withLoneHalf = async (amount: number) => {
    const user = await founder()
    // One transaction gets through, the coin's half; the next one, with QIV, is refused.
    network.refuseAfter(1)
    await expect(contribute(user.account, QIV, amount, user.coin)).rejects.toThrow('first coin was sent and waits')
    // It is listed with what a retry needs, also when the page doesn't reach it.
    const [pair] = (await contributions(user.account, { offset: 1, limit: 1 })).contributeHistories
    expect(pair!.contributes).toMatchObject([
      { tokenId: user.coin, amount, status: 'waiting', isStorage: false },
      { tokenId: QIVIDSTR, amount: QIV, status: TX_STATUS.TXSTATUS_FAILED, isStorage: true },
    ])
    return { ...user, pairId: pair!.pairId }
  }

  test('a lone half is completed, once', async () => {
    const { account, pairId } = await withLoneHalf(100)
    network.stopBlocks()
    await settle(account, pairId, QIVIDSTR, QIV)
    // The same request fails for two reasons in turn: while the second half is pending it is under
    // way, and after the block the pair is settled.
    await expect(settle(account, pairId, QIVIDSTR, QIV)).rejects.toThrow('under way')
    network.goOn()
    await expect(settle(account, pairId, QIVIDSTR, QIV)).rejects.toThrow('settled already')
    const [pair] = (await contributions(account)).contributeHistories
    expect(pair!.contributes.map(({ status }) => status)).toEqual(['matched', 'matched'])
  })

  test.each([100, 1000])('a lone half of %d out of 1000 units is refunded', async amount => {
    const { account, balance, coin, pairId } = await withLoneHalf(amount)
    // Settles with the coin that already waits instead of QIV. Two halves of one coin make no
    // share, so everything returns. With 1000 the account has no unit left to add, and the refund
    // must work all the same.
    await settle(account, pairId, coin, 1)
    expect(await balance(coin)).toBe(1000)
    expect((await account.rpc.getSDXContributionStatusV2(pairId)).state.Status).toBe(3)
  })

  test('the positional calls contribute and withdraw', async () => {
    const { account, balance, coin } = await founder()
    const pairID = newPairID({ id: QIVIDSTR, symbol: 'QIV' }, { id: coin, symbol: '' }, account.PaymentAddress)
    await account.createAndSendTxWithNativeTokenContribution(FEE, pairID, 900, '')
    await account.createAndSendShadeTokenContributionTx({ TokenID: coin }, FEE, 0, pairID, 100)
    // 900 and 100 make 300 shares, the square root of their product. Withdrawing 150 of them pays
    // half of each side, 450 QIV units and 50 of the coin, which brings the coin to 900 + 50 =
    // 950.
    await account.createAndSendWithdrawDexTx(FEE, coin, QIVIDSTR, 150, '')
    expect([await balance(), await balance(coin)]).toEqual([1000 * QIV - 3 * FEE - 450, 950])
  })
})

test('the positional burn destroys the coin that its record names', async () => {
  const { account, balances } = await network.user()
  await account.createAndSendBurningRequestTx([], { TokenID: USDT, Amount: USD }, FEE, 0, '0xc', 96)
  // The network fee is taken in QIV, and the USDT falls by the burnt amount alone.
  expect(await balances()).toEqual([1000 * QIV - FEE, 999 * USD])
})

test('hand-made requests are refused and cost nothing', async () => {
  const [{ account, balance }, other] = [await network.user(), await network.user()]
  const pairOf = (first: string, { PaymentAddress }: AccountWallet) =>
    newPairID({ id: first, symbol: 'A' }, { id: USDT, symbol: 'B' }, PaymentAddress)
  const sale = {
    Type: MetadataType.EXCHANGE_TRADE,
    TokenIDToSell: QIVIDSTR,
    TokenIDToBuy: USDT,
    SellAmount: '5',
    MinAcceptableAmount: '0',
    TradingFee: '0',
  }
  const half = {
    Type: MetadataType.EXCHANGE_CONTRIBUTION,
    PairID: pairOf(QIVIDSTR, account),
    TokenID: QIVIDSTR,
    Amount: '5',
  }
  const removal = {
    Type: MetadataType.EXCHANGE_WITHDRAWAL,
    TokenID1: QIVIDSTR,
    TokenID2: USDT,
    Share: '1',
    Amount1: '0',
    Amount2: '0',
  }
  // Each row holds a record, the QIV paid with it and a part of the expected message. Most rows
  // spoil one thing in a base request; the sale of 5, for example, is paid with 4, or gains a fee
  // of 1 that the 5 no longer covers.
  const cases: [Metadata, bigint, string][] = [
    [sale, 4n, 'does not pay'],
    [{ ...sale, TradingFee: '1' }, 5n, 'does not pay'],
    [{ ...sale, TokenIDToBuy: QIVIDSTR }, 5n, 'two different'],
    [{ ...sale, TokenIDToBuy: 'f'.repeat(64) }, 5n, 'no pool'],
    [half, 4n, 'does not pay'],
    [{ ...half, Amount: '0' }, 0n, 'above 0'],
    [{ ...half, PairID: 'mine' }, 5n, 'malformed'],
    [{ ...half, PairID: pairOf(QIVIDSTR, other.account) }, 5n, 'another account'],
    [{ ...half, PairID: pairOf(BTC, account) }, 5n, 'must be QIV'],
    [removal, 0n, 'more than your share'],
    [{ Type: MetadataType.EXCHANGE_POOL_OPEN, TokenID: USDT }, 5n, 'Only the network'],
  ]
  for (const [metadata, amount, reason] of cases) {
    const outputs = amount ? [{ address: OLDER_EXCHANGE_ADDRESS, tokenID: QIVIDSTR, amount }] : []
    // `transact` takes the record as it is, without the forms that the wallet's own calls put
    // around it.
    await expect(transact(account, { outputs, metadata })).rejects.toThrow(reason)
  }
  // No network fee is missing either, so none of the requests went into a block.
  expect(await balance()).toBe(1000 * QIV)
})

test('nonsense from the node is an error', async () => {
  const { account } = await network.user()
  // The reply is a proper answer with status 200 whose rows have the wrong shape, so the client
  // must check the content. The rule works twice, once for each call below.
  network.controls.fail({
    path: '/node',
    body: 'getsdx',
    times: 2,
    answer: { status: 200, body: { Result: [{ id: 1 }] } },
  })
  await expect(account.getPairs()).rejects.toThrow('did not answer')
  await expect(trades(account)).rejects.toThrow('did not answer')
})

test('after a restart the other services tell of the same pools and trades', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'older-exchange-'))
  let devnet = await startDevnet({ port: 0, folder, blockTime: 0 })
  // Reads `devnet.url` at each call, so it reaches the new devnet after the restart.
  const post = async (path: string, body: object, token = '') => {
    const headers = { Authorization: `Bearer ${token}` }
    const response = await fetch(devnet.url + path, { method: 'POST', headers, body: JSON.stringify(body) })
    return ((await response.json()) as { Result: Record<string, unknown> }).Result
  }
  try {
    const { account } = await exchangeUser(devnet, 100 * QIV)
    const { txId } = await trade(account, QIVIDSTR, USDT, 10 * QIV, 1, 5000)
    await contribute(account, QIV, USD)
    // A second, later trade, which pushes the first one to page 2 of the history.
    await trade(account, QIVIDSTR, BTC, QIV)
    // The time stamp is left out because the clock moves on between the two readings.
    const { BeaconTimeStamp: _, ...state } = await account.getSDXStateCached()
    await devnet.close()
    // The same folder is all that links the two devnets, so whatever matches below was restored
    // from it.
    devnet = await startDevnet({ port: 0, folder, blockTime: 0 })

    expect(await post('/device-network/chain', { method: 'getsdxstate', params: [] })).toMatchObject(state)
    const { Token } = await post('/api/auth/new-token', { DeviceID: 'a', DeviceToken: 'b' })
    // With one row a page and the newest first, page 2 is the earlier trade of QIV for USDT.
    const page = { Page: 2, Limit: 1, Wallets: account.PaymentAddress }
    expect((await post('/api/shadedefi/history-shadedex-trade', page, String(Token))).Data).toMatchObject([
      { requestTx: txId, paymentAddress: account.PaymentAddress, networkFee: FEE, status: 'accepted' },
    ])
  } finally {
    // Closes whichever devnet was started last, before its folder is deleted.
    await devnet.close()
    rmSync(folder, { recursive: true })
  }
})
