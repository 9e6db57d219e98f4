/*
 * Runs the library's transaction building against one local network that all tests share. It
 * covers pairs of transactions that must leave together or not at all, the tickets that accompany
 * them, and the conversion of old coins. Each test makes its own accounts, and some stop the
 * blocks to look at transactions that are still pending. Balances are checked to the unit, with a
 * fee of 100 for each transaction.
 */
import { isMaybeSent, QIVIDSTR } from 'chain-sdk'
import { MetadataType, ownerless } from 'chain-sdk/protocol'
import { transact, transactAll, type Plan } from 'chain-sdk/src/account/transact'
import { startDevnet, type Devnet } from './index'
import { exchangeUser } from './testing/exchangeUser'

// Transactions in two steps, tickets and old coins, over real HTTP.

const ELSEWHERE = ownerless('elsewhere')
const GOLD = 'a'.repeat(64)
let devnet: Devnet

beforeAll(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
})
afterAll(() => devnet.close())
// The network outlives each test, so faults and stopped blocks must not reach the next one.
afterEach(() => {
  devnet.controls.heal()
  devnet.controls.confirm(true)
})

/**
 * Halves with the same `PairHash` can go under one ticket while it is pending; with different ones
 * the second is refused.
 */
const half = (amount: bigint, PairHash = 'pair'): Plan => ({
  outputs: [{ address: ELSEWHERE, tokenID: QIVIDSTR, amount }],
  ticket: true,
  metadata: { Type: 9000, PairHash },
})

const withTicket = async () => {
  const user = await exchangeUser(devnet, 1000)
  return { ...user, ticket: devnet.chain.giveTicket(user.account.PaymentAddress) }
}

test('two halves come out of one coin and one ticket, within one block, under one progress', async () => {
  const { account, client, balance, ticket } = await withTicket()
  devnet.controls.confirm(false)
  const progress = jest.spyOn(account, 'setProgressTx')
  // `beforeSending` sees both halves built and bound to the same ticket while the chain has
  // received neither.
  await transactAll(account, [half(300n), half(400n)], {
    beforeSending: async all => {
      expect(all.map(prepared => prepared.ticket)).toEqual([ticket, ticket])
      expect(devnet.chain.ledger.pending.length).toBe(0)
    },
  })
  const percents = progress.mock.calls.map(([percent]) => percent)
  expect(percents).toEqual([...percents].sort((a, b) => a - b))
  // The first 100 is also the last call, so the end of the first half is not reported as the end
  // of the whole.
  expect(percents.indexOf(100)).toBe(percents.length - 1)
  // 1000 less 300, 400 and two fees of 100. The second half spends the change of the first before
  // any block.
  expect(await balance()).toBe(100)
  expect(await client.getNFTTokenData()).toMatchObject({ nftToken: '', pending: true, list: [{ realAmount: 0 }] })

  devnet.controls.confirm(true)
  expect(await client.getNFTTokenData()).toMatchObject({ nftToken: ticket, pending: false, list: [{ realAmount: 1 }] })
})

// The first half and its fee leave 600 of 1000; 501 and another fee need 601, one unit too many.
test.each([
  ['the second is not covered', [half(300n), half(501n)], undefined],
  ['they cannot be stored', [half(300n), half(400n)], () => Promise.reject(new Error('The disk is full.'))],
])('nothing leaves and nothing stays taken when %s', async (_, plans, beforeSending) => {
  const { account, balance } = await withTicket()
  await expect(transactAll(account, plans, { beforeSending })).rejects.toThrow()
  expect([await balance(), account.getProgressTx()]).toEqual([1000, 0])
  // 900 and the fee take the full 1000, and a ticket too. This succeeds only if the failed attempt
  // has released everything.
  await transact(account, half(900n))
})

test('a ticket under way serves no other request, and a refusal after the first invites no other try', async () => {
  const { account, balance } = await withTicket()
  devnet.controls.confirm(false)
  const error = await transactAll(account, [half(300n), half(400n, 'other')]).catch((reason: unknown) => reason)
  expect(isMaybeSent(error)).toBe(true)
  // The first half did leave: 1000 less 300 and one fee. That is why the error must count as maybe
  // sent, as a blind repeat could pay twice.
  expect(await balance()).toBe(600)
  await expect(transact(account, half(1n))).rejects.toThrow('spare tickets')
})

test('the first ticket is free, once; others are minted; none is a coin', async () => {
  const { account, client, balance } = await exchangeUser(devnet)
  expect(await client.getNFTTokenData()).toMatchObject({ initNFTToken: false, nftTokenAvailable: false, list: [] })
  // Both requests run at once and either may win, hence the sorting before the comparison.
  expect((await Promise.all([account.requestAirdropNFT(), account.requestAirdropNFT()])).sort()).toEqual([false, true])
  await expect(client.createAndMintNftTx()).rejects.toThrow('enough QIV')

  devnet.chain.give(account.PaymentAddress, QIVIDSTR, 1000)
  const { nftID } = await client.createAndMintNftTx()
  const { listNFTToken, pending } = await client.getNFTTokenData()
  // The free ticket comes first in the list and the minted one second. Minting cost just the fee,
  // 100 of 1000.
  expect([listNFTToken.length, listNFTToken[1], pending, await balance()]).toEqual([2, nftID, false, 900])
  const { coinindex, nftindex } = (await account.getKeyInfo({ version: 2 }))!
  expect([coinindex, Object.keys(nftindex!)]).toEqual([{}, listNFTToken])
  expect(devnet.chain.token(nftID)).toBeUndefined()
})

test('the chain refuses a ticket of somebody else, one given away, and more than one from a mint', async () => {
  // Both accounts own a ticket, so the first case names one that exists but belongs to the other
  // account.
  const [{ account, ticket }, other] = [await withTicket(), await withTicket()]
  const mint = (address: string, amount: bigint): Plan => ({
    outputs: [],
    mint: [{ address, amount }],
    metadata: { Type: MetadataType.MINT_TICKET },
  })
  const cases: [Plan, string][] = [
    [{ outputs: [], metadata: { Type: 9000, NftID: other.ticket } }, 'not yours'],
    [{ outputs: [], metadata: { Type: 9000, NftID: QIVIDSTR } }, 'not yours'],
    [{ outputs: [{ address: ELSEWHERE, tokenID: ticket, amount: 1n }] }, 'given away'],
    [mint(ELSEWHERE, 1n), 'given away'],
    [mint(account.PaymentAddress, 2n), 'differ'],
  ]
  for (const [plan, reason] of cases) await expect(transact(account, plan)).rejects.toThrow(reason)
})

test('old coins count apart, and only a conversion spends them', async () => {
  const { account, balance } = await exchangeUser(devnet)
  for (const tokenID of [QIVIDSTR, QIVIDSTR, GOLD])
    devnet.chain.deposit({ address: account.PaymentAddress, tokenID, amount: 500, version: 1 })
  const old = () => account.getBalance({ tokenID: QIVIDSTR, version: 1 })
  expect([await balance(), await old()]).toEqual([0, 1000])

  // Takes version 1 coins as inputs and names no outputs. The type can be changed to show that the
  // same inputs are refused in an ordinary transfer.
  const convert = (tokenID: string, Type: number = MetadataType.CONVERT) =>
    transact(account, { outputs: [], inputs: free => free(tokenID, 1), metadata: { Type } })
  await expect(convert(QIVIDSTR, MetadataType.TRANSFER)).rejects.toThrow('old format')
  // QIV goes first: its conversion leaves 900 new units, and converting the gold needs 100 of them
  // for its fee. So 800 QIV remain, and the 500 gold stay whole.
  await convert(QIVIDSTR)
  await convert(GOLD)
  expect([await balance(), await balance(GOLD), await old()]).toEqual([800, 500, 0])
})
