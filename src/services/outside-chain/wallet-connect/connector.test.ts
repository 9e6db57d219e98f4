/** @jest-environment node */
import { once } from 'node:events'
import WalletClient from '@walletconnect/client'
import { WebSocket } from 'ws'
import { startDevnet, type Devnet } from 'devnet'
import { keyValueStore } from '@/platform/keyValueStore'
import { moveAppTo } from '@/platform/testing/appState'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { fakeLinks } from '@/platform/testing/links'
import { memorySecrets } from '@/platform/testing/secureStore'
import { LISTEN_ON, LONGEST_RETURN, SEND_TIMEOUT } from './bridgeLine'
import { openConnector, type Connector } from './connector'
import { seal } from './envelope'
import { UNKNOWN_CHAIN } from './session'

// The published client plays the wallet, so that ours is held against another reading of the protocol.

const ACCOUNT = `0x${'11'.repeat(20)}` as const
/**
 * It has the 64 hex digits that sendTransaction demands of a hash, so a test that answers with it
 * gets past that check.
 */
const HASH = `0x${'ab'.repeat(32)}`
const PAYMENT = { from: ACCOUNT, to: `0x${'22'.repeat(20)}`, data: '0x1234' } as const

interface Request {
  id: number
  params: Record<string, unknown>[]
}

let network: Devnet
let cleanUps: (() => void)[]
/**
 * It isn't emptied between tests. The tests look only at its end, where the newest connection
 * stands.
 */
const connections: WebSocket[] = []

/** How long a message of the app takes each way, and whether the bridge returns what is meant for its sender. */
const conditions = { delay: 0, returns: true }

/**
 * Stands in for the global WebSocket, so that a test can slow a line down or make it lose its own
 * messages without the bridge line knowing. Opening and closing aren't delayed, only messages.
 */
class Connection extends WebSocket {
  /**
   * Kept per connection: what another connection sent still comes in when `returns` is false.
   */
  private readonly sent = new Set<unknown>()

  constructor(address: string) {
    super(address)
    connections.push(this)
  }

  /**
   * Without a delay the work runs at once, in the same call, so the usual tests see the timing of
   * a plain socket. With one, each message waits equally long and the order stays.
   */
  private later(work: () => unknown) {
    if (conditions.delay) setTimeout(work, conditions.delay)
    else work()
  }

  override send(text: string) {
    this.sent.add(JSON.parse(text).payload)
    this.later(() => super.send(text))
  }

  /**
   * A socket hands its messages to listeners through this method, so both `onmessage` and `once`
   * get a message late, or not at all if it was lost.
   */
  override emit(event: string, ...given: unknown[]) {
    if (event !== 'message') return super.emit(event, ...given)
    const isLost = !conditions.returns && this.sent.has(JSON.parse(String(given[0])).payload)
    if (!isLost) this.later(() => super.emit(event, ...given))
    return true
  }
}

beforeAll(async () => {
  // The bridge line looks up the global only when it dials, so it is early enough to replace it
  // here, after the imports.
  Object.assign(globalThis, { WebSocket: Connection })
  network = await startDevnet({ port: 0 })
})
afterAll(() => network.close())
beforeEach(() => {
  memoryStore.reset()
  memorySecrets.entries.clear()
  memorySecrets.available = true
  fakeLinks.opened = []
  cleanUps = []
  Object.assign(conditions, { delay: 0, returns: true })
})
// Leaving takes away the listener that keeps a line up; otherwise its timers and connections would
// outlast the test.
afterEach(() => cleanUps.forEach(cleanUp => cleanUp()))

/**
 * Needs real timers, as it sleeps 10 ms between looks. It has no limit of its own: a condition
 * that never holds ends with the time limit of the test.
 */
const until = async (holds: () => unknown) => {
  while (!(await holds())) await new Promise(resolve => setTimeout(resolve, 10))
}

const startApp = async (bridge = `${network.url}/wallet-connect`) => {
  const app = await openConnector({
    bridge,
    clientMeta: { name: 'Our app', description: '', url: '', icons: [] },
    redirectUrl: 'Ours://',
    storageOptions: { asyncStorage: keyValueStore },
  })
  // An empty listener is enough to keep the line up. Without one it would close whenever no
  // question is open.
  const leave = app.subscribe(() => {})
  cleanUps.push(leave)
  return { ...app, leave }
}

/**
 * Must be called before the event can come in, since an earlier one isn't remembered.
 */
const next = (wallet: WalletClient, event: string) =>
  new Promise<Request>(resolve => wallet.on(event, (_error, payload) => resolve(payload)))

const offer = async (app: Connector) => {
  // Not awaited, as it settles only with the wallet's answer. It runs without a break up to the
  // sending of the request, so the link is in the state by the next line.
  const connecting = app.connect()
  const wallet = new WalletClient({ uri: app.getState().uri })
  cleanUps.push(() => wallet.transportClose())
  return { connecting, wallet, request: await next(wallet, 'session_request') }
}

const connect = async () => {
  const app = await startApp()
  const { connecting, wallet } = await offer(app)
  wallet.approveSession({ chainId: 1, accounts: [ACCOUNT] })
  await connecting
  return { app, wallet }
}

/** The wallet tells of its network, by an id of that time. */
const move = ({ peerId, key }: WalletClient, chainId: number, id: number) => {
  const params = [{ approved: true, chainId, accounts: [ACCOUNT] }]
  // Goes to the bridge directly under the app's own topic, which the wallet knows as `peerId`,
  // because the client would choose the id itself.
  network.outside.relay.publish(peerId, seal({ id, method: 'wc_sessionUpdate', params }, key))
}

test('a wallet app approves a session, and is brought to the front for a transaction', async () => {
  const app = await startApp()
  const { connecting, wallet, request } = await offer(app)
  expect(request.params[0]).toMatchObject({ peerMeta: { name: 'Our app' } })
  // Has to come before the approval: it marks the offer as given to an app on this phone, and the
  // session takes that mark over when it is kept. Without it no link would be opened for the
  // transaction.
  await app.openWallet()
  wallet.approveSession({ chainId: 1, accounts: [ACCOUNT] })
  await connecting
  expect(app.getState()).toEqual({ connected: true, accounts: [ACCOUNT], chainId: 1 })

  const sending = app.sendTransaction({ ...PAYMENT, nonce: 0, gasLimit: 100_000 })
  const { id, params } = await next(wallet, 'call_request')
  // 100,000 is 0x186a0. The nonce 0 must arrive as 0x0 and not be dropped as if none had been
  // given.
  expect(params).toEqual([{ ...PAYMENT, nonce: '0x0', gas: '0x186a0' }])
  wallet.approveRequest({ id, result: HASH })
  expect(await sending).toBe(HASH)
  expect(fakeLinks.opened).toEqual([expect.stringMatching(/^wc:.*redirectUrl=Ours/), `wc:${wallet.handshakeTopic}@1`])
})

test('a refused or cancelled offer leaves nothing behind, and the next one works', async () => {
  const app = await startApp()
  const refused = await offer(app)
  refused.wallet.rejectSession()
  await expect(refused.connecting).rejects.toThrow()
  const cancelled = await offer(app)
  app.cancelPairing()
  // Awaited before the next offer, because connect() joins an attempt that hasn't settled yet
  // instead of starting another.
  await expect(cancelled.connecting).rejects.toThrow()
  expect(app.getState()).toEqual({ connected: false, accounts: [] })

  const { connecting, wallet } = await offer(app)
  wallet.approveSession({ chainId: 1, accounts: [ACCOUNT] })
  // Sent right behind the approval, so it may be received before the app has kept the session. It
  // must then be put aside and applied afterwards.
  wallet.updateSession({ chainId: 56, accounts: [ACCOUNT] })
  await connecting
  await until(() => app.getState().chainId === 56)
})

test.each([
  ['a refusal', { error: { message: 'User rejected it' } }, /user rejected/i],
  ['an answer without a hash', { result: 'done' }, /no transaction/],
])('%s fails the transaction', async (_name, answer, message) => {
  const { app, wallet } = await connect()
  const sending = app.sendTransaction(PAYMENT)
  const { id } = await next(wallet, 'call_request')
  if ('error' in answer) wallet.rejectRequest({ id, ...answer })
  else wallet.approveRequest({ id, ...answer })
  await expect(sending).rejects.toThrow(message)
})

test('a refusal is known by its code, in any language', async () => {
  const { app, wallet } = await connect()
  const sending = app.sendTransaction(PAYMENT)
  const { id } = await next(wallet, 'call_request')
  network.outside.relay.publish(wallet.peerId, seal({ id, error: { code: 4001, message: 'Nein' } }, wallet.key))
  await expect(sending).rejects.toThrow(/user rejected/i)
})

test('an answer arrives although the screen was left and the line cut; a forged one is not heard', async () => {
  const { app, wallet } = await connect()
  const sending = app.sendTransaction(PAYMENT)
  const { id } = await next(wallet, 'call_request')
  // The open question alone now keeps the line up.
  app.leave()
  // Cut off by the bridge, this client would dial again for ever, also after it was closed.
  wallet.transportClose()
  const forged = JSON.parse(seal({ id, result: `0x${'00'.repeat(32)}` }, wallet.key))
  // Comes ahead of the true answer: if it were heard, it would settle the question first and the
  // hash would be all zeros.
  network.outside.relay.publish(wallet.peerId, JSON.stringify({ ...forged, hmac: '00'.repeat(32) }))
  network.outside.relay.hangUp()
  network.outside.relay.publish(wallet.peerId, seal({ id, result: HASH }, wallet.key))
  // Dials at once, without the pause that follows a cut. The bridge then hands over the answer it
  // held meanwhile.
  moveAppTo('active')
  expect(await sending).toBe(HASH)
})

test.each([true, false])('the next run resumes and hears what changed (secure store: %s)', async secure => {
  memorySecrets.available = secure
  const { app, wallet } = await connect()
  app.leave()
  await once(connections.at(-1)!, 'close')
  const stored = async () => [memorySecrets.entries.get('walletconnect'), await keyValueStore.getItem('walletconnect')]
  await until(async () => (await stored()).some(Boolean))
  // The key lies in exactly one of the two stores: the secure one if it is available, otherwise
  // the plain one.
  expect((await stored()).map(text => !!text?.includes(wallet.key))).toEqual([secure, !secure])

  // No line of the app is up now, so the bridge has to hold this for the next run.
  wallet.updateSession({ chainId: 56, accounts: [ACCOUNT] })
  const later = await startApp()
  expect(later.getState().connected).toBe(true)
  await until(() => later.getState().chainId === 56)

  const told = next(wallet, 'disconnect')
  await later.killSession()
  await told
  await until(async () => !(await stored()).some(Boolean))
})

test('what comes around the return of the user is heard, once, and one connection stays', async () => {
  const { app, wallet } = await connect()
  const sending = app.sendTransaction(PAYMENT)
  const { id } = await next(wallet, 'call_request')
  const hear = jest.fn()
  cleanUps.push(app.subscribe(hear))
  // Timers stand still until the test moves them, so the former connection isn't closed early.
  // What is left real lets the network traffic go on.
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  moveAppTo('active')
  network.outside.relay.publish(wallet.peerId, seal({ id, result: HASH }, wallet.key))
  expect(await sending).toBe(HASH)

  const [former, latest] = connections.slice(-2)
  await once(latest!, 'open')
  const bothHear = Promise.all([once(former!, 'message'), once(latest!, 'message')])
  wallet.updateSession({ chainId: 56, accounts: [ACCOUNT] })
  await bothHear
  // Both connections brought the update, but the second copy is dropped by its payload.
  expect(hear).toHaveBeenCalledTimes(1)
  jest.advanceTimersByTime(LISTEN_ON)
  jest.useRealTimers()
  await once(former!, 'close')
  expect(latest!.readyState).toBe(WebSocket.OPEN)
})

test('a wallet that ends the session ends the open request too', async () => {
  const { app, wallet } = await connect()
  // The expectation is attached before the session ends, so that the rejection finds a handler.
  const failed = expect(app.sendTransaction(PAYMENT)).rejects.toThrow('session has ended')
  await next(wallet, 'call_request')
  await wallet.killSession()
  await failed
  expect(app.getState().connected).toBe(false)
})

test('the wait for a bridge that is not there ends', async () => {
  const app = await startApp(`${network.url}/nowhere`)
  jest.useFakeTimers()
  const failed = expect(app.connect()).rejects.toThrow("can't be reached")
  // The timer of the unsent request already exists here, since connect() gets that far before it
  // first waits.
  jest.advanceTimersByTime(SEND_TIMEOUT)
  jest.useRealTimers()
  await failed
  expect(app.getState().uri).toBeUndefined()
})

test.each(['standing', 'new'])('over a slow %s line too, the last move is known before a payment', async line => {
  const { app, wallet } = await connect()
  await app.catchUp()
  if (line === 'new') {
    app.leave()
    await once(connections.at(-1)!, 'close')
  }
  // A mark now needs 600 ms out and 600 ms back, so catchUp can't resolve by luck before the move
  // is here.
  conditions.delay = 600
  move(wallet, 56, Date.now())
  cleanUps.push(app.subscribe(() => {}))
  await app.catchUp()
  // Looked at once and not polled: the chain must be known at the moment catchUp resolves.
  expect(app.getState().chainId).toBe(56)
})

test('what the bridge hands over to a screen that is left at once is not lost', async () => {
  const { app, wallet } = await connect()
  app.leave()
  await once(connections.at(-1)!, 'close')
  move(wallet, 56, Date.now())
  conditions.delay = 200
  const leave = app.subscribe(() => {})
  await once(connections.at(-1)!, 'open')
  // The bridge has the request for what it held, and its answer is on its way.
  await new Promise(resolve => setTimeout(resolve, 300))
  // With 200 ms each way the answer is due about 400 ms after the opening, and this is at about
  // 300. The line must outlive its last listener until the handover is in.
  leave()
  cleanUps.push(app.subscribe(() => {}))
  await app.catchUp()
  expect(app.getState().chainId).toBe(56)
})

test('after a clock was set back the chain is unclear only until the wallet moves again', async () => {
  const { app, wallet } = await connect()
  // Lets the first handover end, so that the moves below come in the order in which they were
  // sent.
  await app.catchUp()
  const hourAgo = Date.now() - 3_600_000
  // The second move bears an older id than the first, so it can't be told which is the later, and
  // the chain counts as unknown. The third is newer than the second and settles it.
  for (const [chainId, id, known] of [
    [56, Date.now(), 56],
    [1, hourAgo, UNKNOWN_CHAIN],
    [56, hourAgo + 1000, 56],
  ] as const) {
    move(wallet, chainId, id)
    await app.catchUp()
    expect(app.getState().chainId).toBe(known)
  }
})

test('each move counts while a phone holds timers back, as it does under the other wallet', async () => {
  const { app, wallet } = await connect()
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] })
  moveAppTo('active')
  await once(connections.at(-1)!, 'message')
  // The first message back sets the end of the handover to 1 s later by this clock. Moving it on
  // by 5 s ends the handover although its timer never fires.
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + LISTEN_ON)
  for (const chainId of [10, 56]) {
    const heard = new Promise<void>(resolve => cleanUps.push(app.subscribe(resolve)))
    // The faked date stands still, so the chain's number is added to give the second move the
    // higher id.
    move(wallet, chainId, Date.now() + chainId)
    await heard
  }
  jest.restoreAllMocks()
  jest.useRealTimers()
  expect(app.getState().chainId).toBe(56)
})

test('a line that returns nothing any more is replaced; a bridge that never does holds no payment back', async () => {
  const { app } = await connect()
  // Brings a mark back by this connection. From then on a mark that stays away means a dead line,
  // and not a bridge that returns none.
  await app.catchUp()
  conditions.returns = false
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask'] })
  const failed = expect(app.catchUp()).rejects.toThrow("can't be reached")
  // After 15 s the wait fails and a new connection is dialled in place of the silent one.
  await jest.advanceTimersByTimeAsync(SEND_TIMEOUT + 100)
  await failed

  await once(connections.at(-1)!, 'open')
  const caughtUp = app.catchUp()
  // The new connection has had no mark back at all, so the wait ends with the handover after 8 s,
  // well before the 15 s at which it would fail.
  await jest.advanceTimersByTimeAsync(LONGEST_RETURN + 100)
  await caughtUp
  jest.useRealTimers()
})
