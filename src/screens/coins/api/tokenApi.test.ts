/** The coin lists and the coins that users add, against the real services. */
import { startDevnet, type Devnet } from 'devnet'
import { clearAllCaches } from '@/services/memoryCache'

/**
 * `typeof import` gives only the types and loads nothing, so these modules stay unloaded until the
 * devnet has an address.
 */
let devnet: Devnet
let api: typeof import('./tokenApi') & typeof import('./outsideTokenApi')
let coinService: typeof import('./coinServiceClient').coinServiceClient
let apiService: typeof import('@/services/apiServiceClient').apiServiceClient
let http: typeof import('@/platform/http').http

// The order matters: the devnet starts, its address goes into the environment, and only then are
// the modules required and the login made.
beforeAll(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  // Addresses are fixed when the app loads.
  api = { ...require('./tokenApi'), ...require('./outsideTokenApi') }
  // These are the same instances that `api` uses, so a spy on their methods sees the requests that
  // `api` makes.
  coinService = require('./coinServiceClient').coinServiceClient
  apiService = require('@/services/apiServiceClient').apiServiceClient
  http = require('@/platform/http').http
  await require('@/services/authTokenService').authTokenService.login()
})
afterAll(() => devnet.close())
// Without this a list kept by an earlier test would answer, and the request counts below would be
// wrong.
beforeEach(clearAllCaches)
afterEach(() => jest.restoreAllMocks())

// The first list has a lifetime of 0 and is not kept, so the second call asks again. That one is
// kept, and the third call gets the very same object although it passes 0 itself: two requests for
// three calls.
test('the coin list is asked for once in a while, and kept as long as its first reader said', async () => {
  const get = jest.spyOn(coinService, 'get')
  const coins = await api.getTokenList({ expiredTime: 0 })
  expect(coins.find(({ symbol }) => symbol === 'USDT')!.hasSameSymbol).toBe(true)
  const kept = await api.getTokenList()
  expect(await api.getTokenList({ expiredTime: 0 })).toBe(kept)
  expect(get).toHaveBeenCalledTimes(2)
})

// Each row holds a name, the fault that the devnet plays and the part of the error that must
// match. A list in which no row can be read fails as a whole, unlike the partly readable one in
// the next test.
test.each<[string, object, object]>([
  [
    'what the service reports',
    { answer: { status: 500, body: { Error: { Code: -5, Message: 'No' } } } },
    { code: 'API_ERROR(-5)', message: 'No' },
  ],
  ['a dropped connection', { connection: 'refused' }, { code: 'KNOWN_ERROR(-9)' }],
  [
    'an answer that is no list',
    { answer: { status: 200, body: { Result: {} } } },
    { message: 'The coin list can’t be read. Please try again later.' },
  ],
  [
    'rows that are no coins',
    { answer: { status: 200, body: { Result: [null, 3] } } },
    { message: 'The coin list can’t be read. Please try again later.' },
  ],
])('the coin list fails with %s, and is asked for again', async (_case, fault, error) => {
  devnet.controls.fail({ path: 'coins/tokenlist', ...fault })
  await expect(api.getTokenList()).rejects.toMatchObject(error)
  // The failure must not be kept: this second call has to reach the service again and get the real
  // list.
  expect(await api.getTokenList()).not.toHaveLength(0)
})

test('an unreadable row costs no other coin, and the list is asked for again', async () => {
  // Read straight from the client, past the cache of `getTokenList`, to learn how many rows a
  // whole list has.
  const rows = await coinService.get<never, object[]>('coins/tokenlist')
  // Two unreadable rows take the places of the first two real ones, so the length stays the same.
  // Of 10 rows, 8 would be read.
  const answer = { status: 200, body: { Result: [null, { TokenID: null }, ...rows.slice(2)] } }
  devnet.controls.fail({ path: 'coins/tokenlist', answer })
  const partial = await api.getTokenList()
  expect([partial.length, api.isWholeList(partial)]).toEqual([rows.length - 2, false])
  // A partial list is usable but not kept, so this call fetches all the rows without a clearing of
  // caches.
  const whole = await api.getTokenList()
  expect([whole.length, api.isWholeList(whole)]).toEqual([rows.length, true])
})

// Four calls make three requests: one for the list, one for each of the two single lookups, and
// none for the last call, which the kept list answers.
test('one minted coin is asked for anew each time, the list of all is kept', async () => {
  const get = jest.spyOn(apiService, 'get')
  const [first] = await api.getTokenInfo()
  const tokenId = first!.id!
  expect(await api.getTokenInfo({ tokenId })).toEqual(first)
  expect(await api.getTokenInfo({ tokenId })).toEqual(first)
  expect(await api.getTokenInfo()).toContainEqual(first)
  expect(get).toHaveBeenCalledTimes(3)
})

// Runs against the devnet's own state: the coin added here must turn up in the list read
// afterwards.
test('finds tokens of other chains and adds them to the coin list', async () => {
  const contractId = '0x1c4f7e92a06bd853e9f1d2c7b5a8036e4fd9170b'
  expect(await api.detectERC20Token(contractId)).toEqual({
    symbol: 'AAVE',
    name: 'Aave Token',
    address: contractId,
    decimals: 18,
  })
  const post = jest.spyOn(apiService, 'post')
  // The decimals go in as text and must leave as the number 18.
  const added = await api.addERC20Token({ symbol: 'AAVE', name: 'Aave Token', contractId, decimals: '18' })
  expect(post).toHaveBeenCalledWith('shadetoken/add', {
    Symbol: 'AAVE',
    Name: 'Aave Token',
    ContractID: contractId,
    Decimals: 18,
  })
  // The first read of the list in this test, so it is fetched after the add, and the new coin
  // stands last.
  expect((await api.getTokenList()).at(-1)!.tokenId).toBe(added.tokenId)

  // An empty text for decimals counts as 0 and passes the check. Neither it nor the name is sent;
  // the symbol in the reply comes from the service.
  const cake = { symbol: 'CAKE', name: 'x', contractId: '0x77f2b8d60ea91c5f4d3e0b96a8c7152fe4d09a3b', decimals: '' }
  expect(await api.addBEP20Token(cake)).toMatchObject({ symbol: 'CAKE' })
  expect(post).toHaveBeenLastCalledWith('shadetoken/bep20/add', { ContractID: cake.contractId })
})

// The list lives in a variable of the module, which no earlier test here fills, so the first
// search makes the one request. The search for 'twt' finds nothing, but is answered from the same
// list.
test('the public BEP2 list is fetched once; its symbols are exact', async () => {
  const get = jest.spyOn(http, 'get')
  const token = await api.detectBEP2Token('TWT')
  expect(token).toMatchObject({ originalSymbol: 'TWT', name: 'Trust Wallet Token' })
  expect(await api.detectBEP2Token('twt')).toBeUndefined()
  expect(get).toHaveBeenCalledTimes(1)
  expect(await api.addBEP2Token({ symbol: token!.symbol!, name: token!.name!, originalSymbol: 'TWT' })).toMatchObject({
    symbol: 'TWT',
  })
})

/**
 * A valid token except where a row overrides it, so each error can be traced to the changed
 * values.
 */
const token = { symbol: 'A', name: 'a', contractId: '0x', decimals: 18 }
// Some rows break two values to fix the order of the checks: with symbol and name both empty the
// symbol is named, and a missing contract address is reported before decimals of 1.5. The row with
// 'many' shows that BEP20 decimals are checked although they are not sent.
test.each<[string, () => Promise<unknown>]>([
  ['Missing erc20Address to detect', () => api.detectERC20Token('')],
  ['Missing bep20Address to detect', () => api.detectBEP20Token('')],
  ['Missing BEP2 symbol to detect', () => api.detectBEP2Token('')],
  ['Missing symbol', () => api.addERC20Token({ ...token, symbol: '', name: '' })],
  ['Missing contractId', () => api.addBEP20Token({ ...token, contractId: '', decimals: 1.5 })],
  ['Invalid decimals', () => api.addERC20Token({ ...token, decimals: 18.5 })],
  ['Invalid decimals', () => api.addBEP20Token({ ...token, decimals: 'many' })],
  ['Missing originalSymbol', () => api.addBEP2Token({ ...token, originalSymbol: '' })],
  ['Missing tokenId', () => api.addTokenInfo({ ...token, tokenId: '' })],
  ['Missing accountPublicKey', () => api.countFollowToken(['a'], '')],
])('sends nothing and says "%s"', async (message, call) => {
  // The spy is set before the call, so a request sent ahead of the rejection would be noticed too.
  const post = jest.spyOn(apiService, 'post')
  await expect(call()).rejects.toThrow(message)
  expect(post).not.toHaveBeenCalled()
})
