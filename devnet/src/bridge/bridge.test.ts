/*
 * Runs the bridge end to end against a devnet started for each test: requests go through the HTTP
 * API, the user's payments and burns straight to the chain, and deposits through the devnet's
 * controls or its faucet. The bridge works on its own in between, so the tests poll the history
 * until a row is finished and then compare balances and supply. The clock offset is shared by all
 * tests and isn't set back after the one that moves it.
 */
import { BurningRequestMeta, QIVIDSTR } from 'chain-sdk/protocol'
import { startDevnet, type Devnet } from '../index'
import { COINS, CurrencyType } from '../seed/coins'
import { logIn, until } from '../testing/client'
import { createSpender } from '../testing/spender'

/**
 * The intersection of string and number is never, which fits wherever either is expected, so
 * fields can be used as both without a cast.
 */
type Row = Record<string, string & number>

/**
 * The network is needed only where several coins share a symbol; without it the first match is
 * taken.
 */
const coin = (symbol: string, network?: string) =>
  COINS.find(({ symbol: own, network: where }) => own === symbol && (!network || where === network))!
const ETH = coin('ETH')
const BNB = coin('BNB', 'Binance Coin')
const XMR = coin('XMR')

// The bridge's clock can jump ahead.
let ahead = 0
/**
 * The real function must be saved before the spy replaces it, or the mock would call itself
 * without end.
 */
const clock = Date.now
jest.spyOn(Date, 'now').mockImplementation(() => clock() + ahead)

let devnet: Devnet
let api: Awaited<ReturnType<typeof logIn>>
let user: ReturnType<typeof createSpender>

beforeEach(async () => {
  // Port 0 lets the system choose a free port, so test runs don't collide.
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  api = await logIn(devnet)
  user = createSpender(devnet.chain)
  devnet.chain.give(user.address, QIVIDSTR, 10_000_000_000)
})
afterEach(() => devnet.close())

/**
 * Always asks for a shield (AddressType 1). The currency type comes from the argument, so a test
 * can override it with a spread.
 */
const generate = async (path: string, { tokenID, currencyType }: typeof ETH) => {
  const body = { CurrencyType: currencyType, AddressType: 1, WalletAddress: user.address, PrivacyTokenAddress: tokenID }
  return (await api.post(`/api/${path}`, body)).result as Row
}
const history = async ({ tokenID }: typeof ETH) =>
  (await api.post('/api/eta/history', { WalletAddress: user.address, PrivacyTokenAddress: tokenID })).result as Row[]
/**
 * Resolves with the newest successful row. It can't wait for a second success, since an earlier
 * one satisfies it at once.
 */
const finished = (which: typeof ETH) =>
  until(async () => (await history(which)).find(row => row.StatusMessage === 'SUCCESS'))

test('a shield through a contract makes the deposit less its fee, once', async () => {
  // Only the growth of the supply is compared, so coins issued before the test don't matter.
  const seeded = devnet.chain.supply(ETH.tokenID).issued
  const { Address, Decentralized, TokenFee } = await generate('eta/generate', ETH)
  expect(Decentralized).toBe(2)
  // A contract address shows up in the history only after a deposit.
  expect(await history(ETH)).toEqual([])

  // Holds confirmations back, so that the deposit is already listed but the bridge hasn't answered
  // it when the imitation is sent.
  devnet.controls.confirm(false)
  devnet.controls.deposit(Address!, '0.5')
  // A payment that passes itself off as the bridge's answer doesn't take its place.
  const RequestedTxID = (await history(ETH))[0]!.QuorlanTx
  // Names the deposit just as an answer would, but comes from the user and moves a single unit of
  // QIV.
  user.pay({ to: user.address, tokenID: QIVIDSTR, amount: 1n, metadata: { Type: 25, RequestedTxID } })
  devnet.controls.confirm(true)
  const row = await finished(ETH)
  // The shielded coin has nine decimals, so a fee of 0.01, for example, would leave 490,000,000
  // units. Rounding removes the floating-point error. ReceivedAmount is the full 0.5 in the coin's
  // own 18 decimals.
  const expected = Math.round((0.5 - Number(TokenFee)) * 1e9)
  expect(row).toMatchObject({
    AddressType: 1,
    Status: 7,
    QuorlanAmount: expected,
    ReceivedAmount: '500000000000000000',
  })
  expect(devnet.chain.balance(user.address, ETH.tokenID)).toBe(BigInt(expected))
  // The issued amount grew by exactly one deposit, so nothing was minted twice.
  expect(devnet.chain.supply(ETH.tokenID).issued - seeded).toBe(BigInt(expected))

  // A second deposit to the same address is not lost.
  devnet.controls.deposit(Address!, '1')
  // Each deposit gets a row of its own, hence two finished rows for one address.
  await until(async () => (await history(ETH)).filter(({ Status }) => Status === 7).length === 2)
})

test('QIV has one address on two chains, and its history tells where each deposit was made', async () => {
  const qiv = coin('QIV')
  const { Address } = await generate('eta/generate', { ...qiv, currencyType: CurrencyType.erc20 })
  // Sends the coin's own currency type, which the route replaces, and still has to get the same
  // address.
  expect(await generate('bsc/generate', qiv)).toMatchObject({ Address })
  const pay = (paidAs: number) => {
    const body = new URLSearchParams({ amount: '10', paidAs: String(paidAs) })
    return fetch(`${devnet.url}/faucet/address=${Address}`, { method: 'POST', body })
  }
  // Paid one after the other, BEP20 first. The history is newest first, so the expected order is
  // the reverse.
  for (const type of [CurrencyType.bep20, CurrencyType.erc20]) await pay(type)
  expect((await history(qiv)).map(row => row.CurrencyType)).toEqual([CurrencyType.erc20, CurrencyType.bep20])
})

test('a service shield can be cancelled while it waits; too little money stops it until a retry', async () => {
  const first = await generate('ota/generate', XMR)
  // While a request waits, asking again returns its address instead of opening another.
  expect(await generate('ota/generate', XMR)).toMatchObject({ Address: first.Address })
  const [waiting] = await history(XMR)
  expect(waiting).toMatchObject({ Status: 0, StatusMessage: 'PENDING', Decentralized: 0 })
  expect((await api.post('/api/eta/remove', { ID: waiting!.ID })).result).toBe(true)
  expect(await history(XMR)).toEqual([])

  // Money sent to the cancelled address brings the request back into the history. The amount is
  // 1000 units at nine decimals, below the minimum.
  devnet.controls.deposit(first.Address!, '0.000001')
  expect(await history(XMR)).toMatchObject([{ Status: 17 }])
  await api.post('/api/eta/retry', { ID: waiting!.ID })
  await finished(XMR)
  // The retry accepts the small deposit and credits all 1000 units, so no fee is kept.
  expect(devnet.chain.balance(user.address, XMR.tokenID)).toBe(1000n)
})

test('a burn is paid out once, to the address that it names, however often it is reported', async () => {
  devnet.chain.give(user.address, ETH.tokenID, 2_000_000_000)
  const remoteAddress = `0x${'ab'.repeat(20)}`
  const request = {
    CurrencyType: 1,
    AddressType: 2,
    QuorlanAmount: '1500000000',
    PaymentAddress: remoteAddress,
    WalletAddress: user.address,
    PrivacyTokenAddress: ETH.tokenID,
  }
  const { ID, FeeAddress, PrivacyFees } = (await api.post('/api/eta/estimate-fees', request)).result as Row
  expect(PrivacyFees).toMatchObject({ Level1: expect.any(Number), Level2: expect.any(Number) })
  // The fee address must decode as a payment address of this chain.
  expect(() => devnet.chain.publicKeyOf(FeeAddress!)).not.toThrow()

  // The hash has the right form, but no transaction carries it. The offer survives the refusal and
  // is used again below.
  const unknown = await api.post('/api/eta/add-tx-withdraw', { ...request, ID, QuorlanTx: 'f'.repeat(64) })
  expect(unknown.error).toMatchObject({ Code: -80006 })

  // The burn carries the ID of the offer in its info, which ties it to this request. The amount is
  // 1.5 ETH at nine decimals.
  const QuorlanTx = user.burn({
    tokenID: ETH.tokenID,
    amount: 1_500_000_000n,
    info: String(ID),
    type: BurningRequestMeta,
    remoteAddress,
  })
  const report = { ...request, ID, QuorlanTx, UserFeeLevel: 2 }
  expect((await api.post('/api/eta/add-tx-withdraw', report)).result).toBe(true)
  // Reporting the same burn again for the same request is accepted and changes nothing.
  expect((await api.post('/api/eta/add-tx-withdraw', report)).result).toBe(true)
  expect(await finished(ETH)).toMatchObject({
    AddressType: 2,
    QuorlanAmount: 1_500_000_000,
    UserPaymentAddress: remoteAddress,
  })

  // A burn that is never reported is found by itself, some time later.
  const forgotten = (await api.post('/api/eta/estimate-fees', { ...request, QuorlanAmount: '7' })).result as Row
  user.burn({ tokenID: ETH.tokenID, amount: 7n, info: String(forgotten.ID), type: BurningRequestMeta, remoteAddress })
  // Jumps eleven minutes ahead instead of waiting for the bridge to look for unreported burns.
  ahead = 660_000
  // Picks the row by its amount, because the first burn has already succeeded and would end the
  // wait too early.
  await until(async () => (await history(ETH)).find(row => row.QuorlanAmount === 7 && row.StatusMessage === 'SUCCESS'))

  // The same burn can't pay for a second request.
  const again = (await api.post('/api/eta/estimate-fees', request)).result as Row
  // The burn belongs to the first ID, so reporting it under another one is refused.
  expect((await api.post('/api/eta/add-tx-withdraw', { ...report, ID: again.ID })).status).toBe(400)
  // The refused request stays a mere offer, and offers aren't listed, so only the two paid burns
  // remain.
  expect(await history(ETH)).toHaveLength(2)
})

test('a service unshield needs its memo and burns what the temporary address got', async () => {
  const seeded = devnet.chain.supply(BNB.tokenID).unspent
  devnet.chain.give(user.address, BNB.tokenID, 500_000_000)
  const request = {
    CurrencyType: 4,
    AddressType: 2,
    QuorlanAmount: '300000000',
    WalletAddress: user.address,
    PrivacyTokenAddress: BNB.tokenID,
    PaymentAddress: 'bnb1grpf0955h0ykzq3ar5nmum7y6gdfl6lxfn46h2',
  }
  // The same request without a memo is refused for this destination.
  expect((await api.post('/api/ota/generate', request)).error).toMatchObject({ Code: -1027 })
  const offer = (await api.post('/api/ota/generate', { ...request, Memo: '104' })).result as Row

  const report = (txId: string) =>
    api.post('/api/ota/update-fee', { Address: offer.Address, QuorlanTxToPayOutsideChainFee: txId, UserFeeLevel: 1 })
  const txId = user.pay({ to: offer.Address!, tokenID: BNB.tokenID, amount: 300_000_000n })
  // This transaction exists, but it pays QIV to the user and nothing to the temporary address.
  // After the refusal the right one can still be reported.
  expect((await report(devnet.chain.give(user.address, QIVIDSTR, 5))).error).toMatchObject({ Code: -80006 })
  expect((await report(txId)).result).toBe(true)
  expect(await finished(BNB)).toMatchObject({ Status: 5, QuorlanAmount: 300_000_000, Memo: '104' })
  // Of the 500,000,000 units given, 300,000,000 were burnt, so the unspent supply ends 200,000,000
  // above its start.
  expect(devnet.chain.supply(BNB.tokenID)).toMatchObject({ unspent: seeded + 200_000_000n, burnt: 300_000_000n })
})
