/*
 * Checks what the exchange services send to the API service and what they make of its replies.
 * `serviceAnswers` replaces both HTTP methods with one fake that records each request in `sent`
 * and gives a fixed reply. The tests then compare the recorded paths and bodies, the converted
 * amounts, and the behaviour of the caches. No test reaches the network.
 */
import { TRADING } from '@/constants/trading'
import { apiServiceClient } from '@/services/apiServiceClient'
import { apiGetQuote, apiTradeShadeKyber } from './erc20QuoteApi'
import { kyberService } from './kyberService'
import { legacyDexApi } from './legacyDexApi'
import { uniswapService } from './uniswapService'
import { zeroExService } from './zeroExService'

/**
 * Shared by the tests and replaced by each `serviceAnswers`, so it holds just the requests made
 * since the latest one.
 */
let sent: unknown[][]
/**
 * Has to run before the first request of a test, because the spies are taken away after each one.
 * A second call within a test changes the reply and starts a fresh record.
 */
const serviceAnswers = (reply: unknown) => {
  sent = []
  const answer = async (...request: unknown[]) => {
    sent.push(request)
    // The cast lets one fake stand in for both methods, whatever type of reply the caller asks
    // for.
    return reply as never
  }
  jest.spyOn(apiServiceClient, 'get').mockImplementation(answer)
  jest.spyOn(apiServiceClient, 'post').mockImplementation(answer)
}
// The quote code logs through `console.debug`; this keeps the test output short.
beforeEach(() => jest.spyOn(console, 'debug').mockImplementation())
afterEach(() => jest.restoreAllMocks())

/**
 * With 18 places on Ethereum and 9 when shielded, amounts of both coins differ by a factor of 1e9
 * between the two units.
 */
const ETH = { id: 'eth', symbol: 'ETH', address: '0xe', decimals: 18, shadeDecimals: 9 }
const DAI = { id: 'dai', symbol: 'DAI', address: '0xd', decimals: 18, shadeDecimals: 9 }
/**
 * The zero address stands in for ETH: its own '0xe' must not show up in a rate request.
 */
const RATE = `uniswap/rate?SrcToken=0x${'0'.repeat(40)}&DestToken=0xd`

const call = { timestamp: 1, signBytes: 's', dAppAddress: '0xa', input: 'i' }
/**
 * Input for the signed calls; `SOURCE` is the same data under the names that the service expects.
 */
const source = { ...call, walletAddress: 'w', sourceTokenAmount: 5, sourceTokenAddress: '0xe', tokenId: 'eth' }
const SOURCE = {
  Timestamp: 1,
  WalletAddress: 'w',
  SignBytes: 's',
  SrcQties: 5,
  SrcTokens: '0xe',
  PrivacyTokenAddress: 'eth',
}

// Each row gives the expected path, the call and the expected body, with undefined for a GET. The
// leading slash is compared too, and some paths have one while others don't. The last row has a
// symbol full of URL characters, which must come out encoded rather than add an `Amount` of its
// own, and a slippage of 0, which must turn into 0.01.
test.each<[path: string, ask: () => Promise<unknown>, body: object | undefined]>([
  ['auth/liquidity-reward?wallet=12S', () => legacyDexApi.getRewards('12S'), undefined],
  [
    'shadedefi/request-deposit',
    () =>
      legacyDexApi.deposit({
        tokenId: 't',
        amount: 10.9,
        networkFee: 1.5,
        networkFeeTokenId: 'f',
        receiverAddress: 'r',
        type: 1,
        priority: 'MEDIUM',
      }),
    {
      TokenID: 't',
      Amount: 10,
      NetworkFee: 1,
      NetworkFeeTokenID: 'f',
      ReceiverAddress: 'r',
      Type: 1,
      FeeLevel: 'medium',
      RawData: false,
    },
  ],
  [
    'shadedefi/request-shadedex-trade',
    () =>
      legacyDexApi.trade({
        depositId: 7,
        tradingFee: 1.9,
        buyTokenId: 't',
        buyAmount: 2.9,
        minimumAmount: 3.9,
        buyExpectedAmount: 4.9,
      }),
    { DepositID: 7, TradingFee: 1, BuyTokenID: 't', BuyAmount: 2, MinimumAmount: 3, BuyExpectedAmount: 4 },
  ],
  ['shadedefi/history-shadedex-trade', () => legacyDexApi.getHistories([], []), { Page: 1, Limit: 10, Wallets: '' }],
  ['shadedefi/submit-raw-data-shadedex-trade', () => legacyDexApi.submitRawDataShadeDexHandler({ a: 1 }), { a: 1 }],
  [
    'uniswap/execute',
    () => legacyDexApi.submitChargeFeeTx({ feeTxId: 'x', depositId: 7 }),
    { ID: 7, ChargeFeesTx: 'x' },
  ],
  ['/uniswap/execute', () => apiTradeShadeKyber({ a: 1 }), { a: 1 }],
  [
    '/uniswap/execute',
    () => uniswapService.execute({ ...source, destTokenAddress: '0xd' }),
    { ...SOURCE, DestTokens: '0xd', DappAddress: '0xa', Input: 'i' },
  ],
  [
    '/uniswap/execute0x',
    () => uniswapService.execute0x(call),
    { Timestamp: 1, SignBytes: 's', DappAddress: '0xa', Input: 'i' },
  ],
  ['/uniswap/requestWithdraw', () => uniswapService.withdrawSmartContract(source), SOURCE],
  ['uniswap/getUniswapById?id=7', () => uniswapService.getRequest(7), undefined],
  [
    'uniswap/submitBurnProof',
    () => uniswapService.submitBurnProof({ paymentAddress: 'p', tokenId: 't', burningTxId: 'x' }),
    { PaymentAddress: 'p', PrivacyTokenAddress: 't', QuorlanTx: 'x', WalletAddress: 'p' },
  ],
  ['uniswap/airdrop', () => uniswapService.airdrop('0xd'), { DestTokens: '0xd' }],
  [
    '/uniswap/get0xRate?SrcTokenName=A%26Amount%3D9%23&DestTokenName=DAI&Amount=5&SlippageRate=0.01',
    () =>
      zeroExService.get0xQuote({
        sellToken: { symbol: 'A&Amount=9#' },
        buyToken: DAI,
        sellAmount: 5,
        slippagePercentage: 0,
      }),
    undefined,
  ],
])('%s', async (path, ask, body) => {
  // One reply serves all rows: `getRewards` needs a `List`, and the history reads the missing
  // `Data` as an empty page.
  serviceAnswers({ List: [] })
  await ask()
  // A GET must be recorded with the path as its sole argument, so an extra one would fail the row.
  expect(sent).toEqual([body ? [path, body] : [path]])
})

test.each([
  ['uniswap/list0xTokens', zeroExService.get0xTokens, '0x'],
  ['uniswap/tokens', kyberService.getKyberTokens, 'Kyber'],
])('%s lists coins', async (path, ask, protocol) => {
  serviceAnswers([{ ID: 'dai', ContractID: '0xd', Name: 'Dai', Symbol: 'DAI', Decimals: 18, ShadeDecimals: 9 }])
  // The protocol isn't in the service's row; the expected value shows that it is added to every
  // coin.
  expect(await ask()).toEqual([{ ...DAI, name: 'Dai', protocol }])
  expect(sent).toEqual([[path]])
})

test('a trade on Uniswap goes to its stored contract, one without a protocol to that of Kyber', async () => {
  // A reply that isn't a list must be refused. The second call then has to send its own request,
  // which `sent` confirms below: the failure wasn't kept in the cache.
  serviceAnswers({ not: 'a list' })
  await expect(uniswapService.getDAppAddresses()).rejects.toThrow()
  serviceAnswers([
    { DappName: 'Kyber', ContractId: '0xk', NetworkFee: 1 },
    { DappName: 'Uniswap', ContractId: '0xu', NetworkFee: 2 },
  ])
  await uniswapService.getDAppAddresses()
  // The fees come from the same list as the addresses and are stored under the same names.
  expect(TRADING.getFees()).toMatchObject({ Kyber: 1, Uniswap: 2 })
  // The two amounts differ on purpose, so that the bodies show which one was sent: 3 for Uniswap,
  // 2 without a protocol.
  const trade = {
    depositId: 7,
    sellTokenAddress: '0xe',
    sellAmount: 1,
    buyTokenAddress: '0xd',
    expectAmount: 2,
    maxAmountOut: 3,
  }
  await legacyDexApi.tradeShadeKyber({ ...trade, protocol: 'Uniswap' })
  await legacyDexApi.tradeShadeKyber(trade)
  const body = { SrcTokens: '0xe', SrcQties: 1, DestTokens: '0xd', DepositId: 7 }
  expect(sent).toEqual([
    ['/uniswap/dapp-address'],
    ['/uniswap/execute', { ...body, DappAddress: '0xu', ExpectAmount: 3 }],
    ['/uniswap/execute', { ...body, DappAddress: '0xk', ExpectAmount: 2 }],
  ])
})

test('amounts go out in the units of Ethereum and come back in those of the shielded coin', async () => {
  // Both rates share the slippage rate of 9.5, so the expected rate alone decides between them.
  const rate = (DappName: string, ExpectedRate: string) => ({
    DappName,
    ExpectedRate,
    SlippageRate: '9500000000000000000',
    MaxAmountOut: 50,
  })
  serviceAnswers({
    ListRate: [rate('Kyber', '9000000000000000000'), rate('Uniswap', '10000000000000000000')],
    DepositedBalance: '1500000000000000000',
  })
  // 2e9 shielded units are 2 ETH, and go out as 2e18.
  const request = { sellToken: ETH, buyToken: DAI, sellAmount: 2e9 }
  // At the best price of 10, 2 ETH give 20 DAI, or 20e9 shielded units; at 9.5 they give 19e9. The
  // request names Kyber, but the quote names Uniswap, whose rate is higher.
  expect(await uniswapService.getQuote({ ...request, protocol: 'Kyber' })).toMatchObject({
    protocol: 'Uniswap',
    price: '10',
    amount: 20e9,
    minimumAmount: 19e9,
    maxAmountOut: '50',
  })
  // 1.5e18 on Ethereum is 1.5 DAI, so 1.5e9 shielded units.
  expect(await uniswapService.getUniswapBalance('0x1', DAI)).toBe(1.5e9)
  expect(sent).toEqual([[`${RATE}&Amount=2000000000000000000`], ['/uniswap/getDepositedBalance?Address=0x1&Token=0xd']])
  await expect(uniswapService.getQuote({ ...request, protocol: 'Other' })).rejects.toThrow()
})

// Three cases: an exchange on another network, the chain's own exchange, and a choice missing from
// the list of rates, which must give a quote without fees instead of an error.
test.each([
  [
    'Kyber',
    {
      network: 'Kyber',
      crossTrade: false,
      maxAmountIn: 7,
      maxAmountOut: 5,
      priorityList: { MEDIUM: { number: 1, tradingFee: 100 }, FAST: { number: 2, tradingFee: 2000 } },
    },
  ],
  ['ShadeDex', { network: 'Quorlan', crossTrade: true, maxAmountIn: 0 }],
  ['Unlisted', { network: 'Quorlan', crossTrade: false, priorityList: {} }],
])('the quote when the service chooses %s', async (DappName, quote) => {
  // Listed with the dearer one first, so that the numbering proves the sort.
  const Fee = [
    { Name: 'fast', QIVAmount: 2000 },
    { Name: 'medium', QIVAmount: 100 },
  ]
  // Kyber's entry has no `AmountOutput`, so the 5 must come from the reply around it. ShadeDex
  // finds no input amount in either place and ends with 0.
  serviceAnswers({
    DappName,
    AmountOutput: 5,
    ListRate: [{ DappName: 'ShadeDex' }, { DappName: 'Kyber', AmountInput: '7.9', Fee }],
  })
  // The input of 0 makes the code quote by output: 5 units of DAI at 9 places become 5e9 at 18.
  const request = { inputToken: ETH, outputToken: DAI, protocol: 'Kyber', amountIn: 0, amountOut: 5 }
  expect(await apiGetQuote(request)).toMatchObject(quote)
  expect(sent).toEqual([[`${RATE}&AmountOut=5000000000`]])
})

test('a cached page of trades is never given for another account', async () => {
  const row = {
    requestTx: 'x',
    sellTokenId: 'eth',
    sellAmount: 2e9,
    buyTokenId: 'dai',
    buyAmount: 5e8,
    requestTime: 1,
    status: 'accepted',
    paymentAddress: 'a',
  }
  serviceAnswers({ Data: [row] })
  const pageOf = (PaymentAddress: string) => legacyDexApi.getHistories([{ PaymentAddress }], [ETH, DAI], 2)
  // 5e8 units at 9 places read as 0.5, and the service's 'accepted' is shown as 'successful'.
  expect(await pageOf('a')).toMatchObject([{ id: 'x', status: 'successful', sellTokenSymbol: 'ETH', buyAmount: '0.5' }])
  serviceAnswers({})
  // The service now has no trades. Account a still gets its one row from the cache, while b must
  // trigger a request of its own and get nothing.
  expect([(await pageOf('a')).length, (await pageOf('b')).length]).toEqual([1, 0])
})
