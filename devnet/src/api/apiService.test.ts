/*
 * Starts one devnet and checks its API over real HTTP, the way the app meets it: tokens,
 * cross-origin requests, news, account lists, and coins that are looked up, added and described.
 * Tests act through clients from `logIn`, where a second name gives a second user, and some reach
 * behind the API through `devnet.controls` or `devnet.chain`. The server and its state are shared
 * by all tests in order, so a coin added by one still stands in the list for the next, and a
 * switch that is turned on has to be turned off again.
 */
import { QIVIDSTR } from 'chain-sdk/protocol'
import { startDevnet, type Devnet } from '../index'
import { COINS, OUTSIDE_COINS } from '../seed/coins'
import { logIn } from '../testing/client'
import { createSpender } from '../testing/spender'

type Row = Record<string, unknown>

let devnet: Devnet
beforeAll(async () => {
  // Port 0 lets the system pick a free port, which is why requests are built from `devnet.url`.
  devnet = await startDevnet({ port: 0, blockTime: 0 })
})
afterAll(() => devnet.close())

// Covers a missing token, an unknown one, an expired one and a refused one. `renew` helps after
// expiry but not while tokens are refused.
test('without a valid token every path but two answers 401', async () => {
  const status = async (path: string, authorization: string) =>
    (await fetch(`${devnet.url}/api/${path}`, { headers: { Authorization: authorization } })).status
  expect(await status('system/configs', 'Bearer ')).toBe(401)
  expect(await status('auth/profile', 'Bearer nobody')).toBe(401)
  expect(await status('system/ios/last-version', '')).toBe(200)

  const api = await logIn(devnet)
  // The query must not keep the path from being recognised.
  expect((await api.get('/api/system/configs?cancelPrevious')).status).toBe(200)
  devnet.controls.expireTokens()
  expect((await api.get('/api/system/configs')).status).toBe(401)
  await api.renew()
  expect((await api.get('/api/system/configs')).status).toBe(200)
  devnet.controls.refuseTokens(true)
  await api.renew()
  expect((await api.get('/api/system/configs')).status).toBe(401)
  // The devnet is shared: left on, this would make the logins of the following tests useless.
  devnet.controls.refuseTokens(false)
})

test('a browser on another port may ask, with a token and with a form', async () => {
  // Browsers send this preflight without the token, so it has to succeed where other requests get
  // 401.
  const response = await fetch(`${devnet.url}/api/storage/upload/token-info`, {
    method: 'OPTIONS',
    headers: {
      Origin: 'http://localhost:8081',
      'Access-Control-Request-Method': 'POST',
      'Access-Control-Request-Headers': 'authorization,content-type',
    },
  })
  expect(response.ok).toBe(true)
  expect(response.headers.get('access-control-allow-origin')).toBe('*')
  // The header names are listed because a `*` here doesn't cover `authorization` in browsers.
  expect(response.headers.get('access-control-allow-headers')).toBe('authorization,content-type')
})

test('news that a user removes are marked for that user alone', async () => {
  const [mine, other] = [await logIn(devnet, 'mine'), await logIn(devnet, 'other')]
  const { ID } = (await mine.get('/api/auth/profile')).result as Row
  // Gives the marks on news item 6 as the asking user sees them, looked up in the first group of
  // the list.
  const marksOf6 = async (api: typeof mine) => {
    const [news] = (await api.get('/api/news/list')).result as { ListNews: { ID: number; ListUserNews: Row[] }[] }[]
    return news!.ListNews.find(item => item.ID === 6)!.ListUserNews
  }
  const before = (await mine.get('/api/news/check-unread')).result as number
  await mine.post('/api/news/remove/6')
  // Reading after removing must not undo the removal: the mark stays at -1.
  await mine.post('/api/news/read/6')
  expect(await marksOf6(mine)).toEqual([{ UserID: ID, IsRead: -1 }])
  expect(await marksOf6(other)).toEqual([])
  // The item was unread, so removing and then reading it lowers the count by one in total, not by
  // two.
  expect((await mine.get('/api/news/check-unread')).result).toBe(before - 1)
})

test('the account list of a master key comes back as it was written', async () => {
  const api = await logIn(devnet)
  // The gap between IDs 0 and 3 is deliberate input: IDs must come back as written, not
  // renumbered.
  const Accounts = [
    { Name: 'Anon', AccountID: 0 },
    { Name: 'Savings', AccountID: 3 },
  ]
  // A key that nothing was stored for gives an empty list, not an error.
  expect((await api.get('/api/hd-wallet/recovery?Key=k1')).result).toEqual({ Accounts: [] })
  await api.put('/api/hd-wallet/recovery', { Key: 'k1', Accounts })
  expect((await api.get('/api/hd-wallet/recovery?Key=k1')).result).toEqual({ Accounts })
})

test('a coin of another chain is found, added once, and then stands in the list', async () => {
  const api = await logIn(devnet)
  const { contractID, symbol, tokenID } = OUTSIDE_COINS.find(({ network }) => network === 'ERC20')!
  // Upper case turns `0xab` into `0XAB`, and the replacement makes it `0xAB`: same address, other
  // letter case. The answer must still carry the address as the seed spells it.
  const found = await api.post('/api/eta/detect-erc20', { Address: contractID.toUpperCase().replace('0X', '0x') })
  expect(found.result).toMatchObject({ Symbol: symbol, Address: contractID, Decimals: 18 })
  expect((await api.post('/api/eta/detect-erc20', { Address: `0x${'0'.repeat(40)}` })).error).toMatchObject({
    Code: -1029,
  })

  const coin = { Symbol: symbol, Name: 'x', ContractID: contractID, Decimals: 18 }
  expect((await api.post('/api/shadetoken/add', coin)).result).toMatchObject({ TokenID: tokenID, CurrencyType: 3 })
  // Adding the same coin again is refused, and the count of rows below shows that no second row
  // was left behind.
  expect((await api.post('/api/shadetoken/add', coin)).error).toMatchObject({ Code: -1023 })
  const rows = (await api.get('/coin/coins/tokenlist')).result as Row[]
  expect(rows.filter(row => row.TokenID === tokenID)).toHaveLength(1)
})

test('the coin list has all that the screens rely on', async () => {
  const rows = (await (await logIn(devnet)).get('/coin/coins/tokenlist')).result as Row[]
  const find = (TokenID: string) => rows.find(row => row.TokenID === TokenID)
  // Without the shielded USDT of a network every price there is 0.
  expect(find('716fd1009e2a1669caacc36891e707bfdf02590f96ebd897548e8963c95ebac0')).toMatchObject({ Symbol: 'USDT' })
  expect(find('fdd928bc86c82bd2a7c54082a68332ebb5f2cde842b1c2e0fa430ededb6e369e')).toMatchObject({ Symbol: 'USDT' })
  // `toMatchObject` ignores extra fields of objects but compares the length of arrays, so the
  // native coin must have exactly these two children, in this order.
  expect(find(QIVIDSTR)).toMatchObject({
    Type: 0,
    ShadeSymbol: 'QIV',
    DefaultPoolPair: expect.stringContaining('-'),
    PriceQiv: 1,
    ListChildToken: [
      { CurrencyType: 3, ParentID: 1 },
      { CurrencyType: 8, ParentID: 1 },
    ],
  })
  // No token ID may stand in the list twice, including the coin that the test before added.
  expect(new Set(rows.map(row => row.TokenID)).size).toBe(rows.length)
  expect(COINS.filter(({ followed }) => followed).length).toBeGreaterThan(3)
})

test('whoever minted a coin describes it, and nobody else can', async () => {
  const [owner, other] = [await logIn(devnet, 'owner'), await logIn(devnet, 'thief')]
  const minter = createSpender(devnet.chain)
  const tokenID = 'ab'.repeat(32)
  devnet.chain.deposit({ address: minter.address, tokenID, amount: 5000, name: 'Alpha', symbol: 'ALP' })

  const form = (parts: Record<string, string | Blob>) => {
    const data = new FormData()
    // `parts` is spread last, so a test can override the default fields as well as add its own.
    for (const [name, value] of Object.entries({ TokenID: tokenID, Name: 'Alpha', Symbol: 'ALP', ...parts }))
      data.append(name, value)
    return data
  }
  const upload = '/api/storage/upload/token-info'
  // Just the eight bytes that open each PNG file, with no picture behind them; the upload accepts
  // that.
  const png = new Blob([Buffer.from('89504e470d0a1a0a', 'hex')])
  expect((await owner.post(upload, form({ File: new Blob(['GIF89a']) }))).error).toMatchObject({ Code: -8001 })
  // These 60,000 zero bytes are no PNG either, yet the code differs from the one for the GIF: here
  // the size decides.
  expect((await owner.post(upload, form({ File: new Blob([Buffer.alloc(60_000)]) }))).error).toMatchObject({
    Code: -8002,
  })
  const row = (await owner.post(upload, form({ File: png, OwnerName: 'Ada' }))).result as Row
  expect(row).toMatchObject({ TokenID: tokenID, OwnerName: 'Ada', Amount: 5000, IsOwner: true, Verified: false })
  // The image address is complete and is fetched without a token, as an image view would do it.
  expect((await fetch(row.Image as string)).headers.get('content-type')).toBe('image/png')

  // The second user sends the text `null` in place of a file. The upload fails, and the first
  // description stays as it was.
  expect((await other.post(upload, form({ File: 'null', OwnerName: 'Eve' }))).status).toBe(400)
  expect((await other.get(`/api/shadecustomtoken/get?TokenID=${tokenID}`)).result).toMatchObject({ OwnerName: 'Ada' })
})
