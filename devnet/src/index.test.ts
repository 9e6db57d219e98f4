/*
 * Runs whole devnets and checks them from outside, by fetch, and from inside, through `chain` and
 * `controls`. Each test has a fresh temporary folder, which serves as the devnet's own folder or
 * as the built wallet. Devnets made with `start` are noted in `running`, and afterEach closes them
 * before it removes the folder. Port 0 gives each a free port, so several can run side by side.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { QIVIDSTR } from 'chain-sdk/protocol'
import { startDevnet, type Devnet, type DevnetOptions } from './index'
import { COINS } from './seed/coins'
import { logIn, until } from './testing/client'
import { createSpender } from './testing/spender'

let folder: string
const running: Devnet[] = []
const start = async (options: Partial<DevnetOptions> = {}) => {
  // The options come last, so a test can replace the defaults.
  const devnet = await startDevnet({ port: 0, blockTime: 0, ...options })
  running.push(devnet)
  return devnet
}
beforeEach(() => (folder = mkdtempSync(join(tmpdir(), 'devnet-'))))
afterEach(async () => {
  // `splice(0)` empties the list as it hands it over, so no devnet is closed again after the next
  // test.
  for (const devnet of running.splice(0)) await devnet.close()
  rmSync(folder, { recursive: true })
})

test('a shield that is under way when the process ends goes on after the next start', async () => {
  const { tokenID } = COINS.find(({ symbol }) => symbol === 'ETH')!
  // Not made with `start`, since the test closes this one itself.
  const first = await startDevnet({ port: 0, blockTime: 0, folder })
  const { address } = createSpender(first.chain)
  const body = { CurrencyType: 1, AddressType: 1, WalletAddress: address, PrivacyTokenAddress: tokenID }
  const { result } = await (await logIn(first)).post('/api/eta/generate', body)
  // Holds back the confirmation, so that the deposit is still waiting when the first devnet
  // closes.
  first.controls.confirm(false)
  first.controls.deposit((result as { Address: string }).Address, '1')
  await first.close()

  const second = await start({ folder })
  // The second devnet gets no deposit of its own: a balance can only come from what the first left
  // in the folder.
  await until(() => second.chain.balance(address, tokenID) > 0n)
  // Two different refusals: a folder that a running devnet holds, and then, without a folder, a
  // port that is taken.
  await expect(startDevnet({ port: 0, folder })).rejects.toThrow('already running')
  await expect(startDevnet({ port: Number(new URL(second.url).port) })).rejects.toMatchObject({ code: 'EADDRINUSE' })
})

test('one tap on the faucet page gives QIV; a page never runs what an address contains', async () => {
  const devnet = await start()
  const { address } = createSpender(devnet.chain)
  const page = `${devnet.url}/faucet/address=${address}`
  expect(await (await fetch(page)).text()).toContain('Get 100 QIV')
  expect((await fetch(page, { method: 'POST' })).status).toBe(200)
  // 100 QIV are 100 * 10^9 base units. The exact sum also shows that opening the page with GET
  // gave nothing.
  expect(devnet.chain.balance(address, QIVIDSTR)).toBe(100_000_000_000n)

  const attack = await fetch(`${devnet.url}/monitor/monitor-detail?mpk=${encodeURIComponent('<script>alert')}`)
  expect(await attack.text()).not.toContain('<script>alert')
})

test('the browser app is served packed, cached by hash, with one page for all screens', async () => {
  // 32 hex digits between "-" and "."; the server takes 16 or more for a hash.
  const hashed = 'app-707c68567921cce3f95b02f22bf859f8.js'
  mkdirSync(join(folder, 'web'))
  // Lies beside the served folder, as the target of the path that tries to climb out.
  writeFileSync(join(folder, 'secret.txt'), 'secret')
  writeFileSync(join(folder, 'web', 'index.html'), '<p>wallet</p>')
  writeFileSync(join(folder, 'web', hashed), 'x'.repeat(5000))
  const { url } = await start({ web: join(folder, 'web') })

  const script = await fetch(`${url}/${hashed}`, { headers: { 'Accept-Encoding': 'gzip, br' } })
  // `fetch` unpacks the body by itself but leaves the header, so both can be checked.
  expect(await script.text()).toHaveLength(5000)
  expect(script.headers.get('content-encoding')).toBe('br')
  expect(script.headers.get('cache-control')).toContain('immutable')

  // No such file and no extension, hence index.html.
  const screen = await fetch(`${url}/wallet/send`)
  expect(await screen.text()).toBe('<p>wallet</p>')
  // "/" is the same index.html under another address, so the tag of the screen fits.
  const again = await fetch(`${url}/`, { headers: { 'If-None-Match': screen.headers.get('etag')! } })
  expect(again.status).toBe(304)
  // A missing file with an extension is a 404; the page in its place would be run as a script.
  expect((await fetch(`${url}/gone.js`)).status).toBe(404)
  // With a plain slash, `fetch` would resolve the ".." itself and the server would not see it.
  expect((await fetch(`${url}/..%2fsecret.txt`)).status).toBe(404)
  // Addresses under /coin/ belong to a service, so an unknown one there doesn't get the wallet's
  // page.
  expect((await fetch(`${url}/coin/unknown`)).status).toBe(404)
})

test('a long JSON answer goes packed, once, to whoever can unpack it', async () => {
  writeFileSync(join(folder, 'long.json'), JSON.stringify('x'.repeat(5000)))
  const { url } = await start({ web: folder })
  // The token list goes as gzip even where br is accepted, as packJson knows nothing else. The
  // unknown address has too short an answer to pack. The file is packed by webApp, and packJson
  // leaves it alone because its encoding is set.
  for (const [path, accepted, encoding] of [
    ['/coin/coins/tokenlist', 'gzip, deflate, br', 'gzip'],
    ['/coin/coins/tokenlist', 'identity', null],
    ['/coin/unknown', 'gzip', null],
    ['/long.json', 'gzip, br', 'br'],
  ] as const) {
    const answer = await fetch(url + path, { headers: { 'Accept-Encoding': accepted } })
    // The path stands on both sides so that a failure names its case.
    expect([path, answer.headers.get('content-encoding')]).toEqual([path, encoding])
    // Would fail if a body had been packed twice or labelled wrongly.
    expect(await answer.json()).toBeTruthy()
  }
  const tag = (await fetch(`${url}/long.json`)).headers.get('etag')!
  expect((await fetch(`${url}/long.json`, { headers: { 'If-None-Match': tag } })).status).toBe(304)
})

test('every answer but the wallet’s own files is sandboxed, and nobody may frame the wallet', async () => {
  writeFileSync(join(folder, 'index.html'), '<p>wallet</p>')
  const { url, controls } = await start({ web: folder })
  const policyOf = async (path: string) => (await fetch(url + path)).headers.get('content-security-policy')

  // An answer made up by the controls must be sandboxed like a real one.
  controls.fail({ path: '/dex/', answer: { status: 500, body: {} } })
  for (const path of [
    '/faucet/',
    '/community/t/gone',
    '/explorer',
    '/coin/unknown',
    '/api/news/list',
    '/dex/',
    '/a.js',
  ]) {
    const policy = await policyOf(path)
    // A missing script such as /a.js is in the list too: a 404 from the wallet's handler isn't one
    // of its files.
    expect([path, policy]).toEqual([path, expect.stringMatching(/^sandbox allow-scripts allow-forms/)])
    expect(policy).not.toMatch(/allow-same-origin|allow-top-navigation/)
  }
  // The whole policy is compared, so the sandbox must be absent here.
  for (const path of ['/', '/wallet/send']) expect(await policyOf(path)).toBe("frame-ancestors 'none'")
})

test('a long body is refused, whether or not it tells its length', async () => {
  const { url } = await start()
  const post = async (body: RequestInit['body']) =>
    (await fetch(`${url}/collector/events`, { method: 'POST', body, duplex: 'half' } as RequestInit)).status
  // Just above the limit of 1024 * 1024 = 1,048,576 bytes.
  const long = 'x'.repeat(1_100_000)
  expect(await post(long.slice(0, 200_000))).toBe(200)
  expect(await post(long)).toBe(413)
  // A stream is sent without a Content-Length, so the limit has to be found by counting; `duplex`
  // above is what `fetch` demands for such a body.
  expect(await post(new Blob([long]).stream())).toBe(413)
  // The refusal closed its connection; the next request must get through all the same.
  expect(await post('the next request')).toBe(200)
})

test('answers can be late, wrong, refused or lost, and then all is well again', async () => {
  const devnet = await start({ controls: true })
  const list = () => fetch(`${devnet.url}/coin/coins/tokenlist`)
  // The path is the start of an address: "/coin/" covers the token list.
  const fault = (value: object) =>
    fetch(`${devnet.url}/controls/fail`, { method: 'POST', body: JSON.stringify([{ path: '/coin/', ...value }]) })

  await fault({ delay: 60 })
  const started = Date.now()
  expect((await list()).status).toBe(200)
  // A little less than the 60 asked for, since timers and the clock round differently.
  expect(Date.now() - started).toBeGreaterThanOrEqual(55)

  await fault({ answer: { status: 500, body: { Error: { Code: -2009, Message: 'down' } } } })
  expect((await list()).status).toBe(500)
  await fault({ connection: 'refused' })
  await expect(list()).rejects.toThrow()

  // The service does its work although nobody hears of it.
  const { address } = createSpender(devnet.chain)
  // Unlike a refused connection, a lost one drops the answer after the work: the caller sees an
  // error, yet the balance has grown.
  devnet.controls.fail({ path: '/faucet/', connection: 'lost' })
  await expect(fetch(`${devnet.url}/faucet/address=${address}`, { method: 'POST' })).rejects.toThrow()
  expect(devnet.chain.balance(address, QIVIDSTR)).toBeGreaterThan(0n)
  // Works again without a call to heal, though the last fault for this path was a refusal.
  expect((await list()).status).toBe(200)

  // Started without `controls`, a devnet doesn't have these routes at all.
  const closed = await start()
  expect((await fetch(`${closed.url}/controls/heal`, { method: 'POST' })).status).toBe(404)
})

test('push messages reach the topic, and the phone that holds the account', async () => {
  const devnet = await start()
  const api = await logIn(devnet, 'phone')
  const { address } = createSpender(devnet.chain)
  // Ties the account to this login, so that news of its deposits can find the phone.
  await api.post('/api/auth/public-key', { Data: [{ PublicKey: 'pk', Wallet: address, AccountName: 'Anon' }] })

  const stop = new AbortController()
  const listen = async (query: string) => {
    const response = await fetch(`${devnet.url}/push/events?${query}`, { signal: stop.signal })
    const reader = response.body!.pipeThrough(new TextDecoderStream()).getReader()
    // Drops what the stream opens with; the messages come after it.
    await reader.read()
    // Expects one message in each chunk and takes what follows its first "data: ".
    return async () => JSON.parse((await reader.read()).value!.split('data: ')[1]!) as { data: Record<string, string> }
  }
  const next = await listen('topic=all-production&device=phone%20push')
  // Sent first on purpose: if topics got mixed up, `next` would return this one and the check
  // below would fail.
  devnet.controls.push({ Title: 'not for you' }, 'all-staging')
  devnet.controls.push({ Title: 'Hello', TypeNotification: 'broadcast' }, 'all-production')
  expect((await next()).data).toMatchObject({ Title: 'Hello', ID: expect.any(String) })

  const { tokenID } = COINS.find(({ symbol }) => symbol === 'XMR')!
  const body = { CurrencyType: 11, AddressType: 1, WalletAddress: address, PrivacyTokenAddress: tokenID }
  const { result } = await api.post('/api/ota/generate', body)
  // No push is sent by hand here; the deposit itself must cause the message.
  devnet.controls.deposit((result as { Address: string }).Address, '2')
  expect((await next()).data).toMatchObject({ TypeNotification: 'deposit-update', PublicKey: 'pk', TokenID: tokenID })
  // The stream stays open until it is aborted, which should happen before afterEach closes the
  // devnet.
  stop.abort()
})

test('an update is offered, downloaded whole, and not offered to those who run it', async () => {
  const devnet = await start()
  const latest = async (running = '') =>
    (
      (await (await fetch(`${devnet.url}/updates/latest?running=${running}`)).json()) as {
        Result: Record<string, string> | null
      }
    ).Result
  // Null as long as nothing has been offered.
  expect(await latest()).toBeNull()
  const { label } = devnet.controls.offerUpdate({ description: 'Faster start' })
  const update = await latest()
  expect(update).toMatchObject({ label, description: 'Faster start', isMandatory: false })
  // The stated size has to equal the bytes that really arrive from the package's link.
  expect((await (await fetch(update!.package!)).arrayBuffer()).byteLength).toBe(update!.size)
  // The phone names the label it runs; when that is the newest one, there is nothing to offer.
  expect(await latest(label)).toBeNull()
})
