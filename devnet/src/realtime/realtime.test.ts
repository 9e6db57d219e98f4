/** The wallet's channel, with the database's official client, against the played database and devices. */
import { DEVICE_LABELS } from '../devices/catalog'
import { startDevnet, type Devnet } from '../index'

/**
 * The mocked localNetwork reads this at call time, so setting it later works. Jest lifts jest.mock
 * above the imports and lets its factory use outer variables only when their names begin with
 * "mock".
 */
let mockUrl = ''
jest.mock('@/platform/localNetwork', () => ({ localNetwork: () => mockUrl }))

let devnet: Devnet
let send: (product: { product_id: string }, command: { key: string }) => Promise<object>
let database: { close(): Promise<void>; signOut(): Promise<void>; append(path: string, value: object): Promise<void> }

beforeAll(async () => {
  // The client leaves a timer behind, which would keep the test's process alive.
  const { setTimeout: start } = globalThis
  // The real timer function was taken beforehand; calling the global one in here would call this
  // mock again without end.
  jest
    .spyOn(globalThis, 'setTimeout')
    .mockImplementation(((run: () => void, ms: number) => start(run, ms).unref()) as never)
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  // Set before the two requires below, so that an address read while those modules load is already
  // the running network's, not ''.
  mockUrl = devnet.url
  ;({ send } = require('@/screens/node/api/channel/sendCommand'))
  database = await require('@/platform/realtimeDatabase').openRealtimeDatabase()
})
afterAll(async () => {
  await database.close()
  await devnet.close()
})

test('devices that are asked at once each answer, also the next time; nobody writes without an account', async () => {
  // Each device gets its own product id and firmware, so swapped answers would show: the one at
  // index 2 must report 1.0.2.
  const products = DEVICE_LABELS.map(({ qrCode }, index) => {
    devnet.controls.changeDevice(qrCode, { wifi: 'Home', productId: `Product-${index}`, firmware: `1.0.${index}` })
    return { product_id: `Product-${index}` }
  })
  const askAll = (key: string) => Promise.all(products.map(product => send(product, { key })))

  expect(await askAll('ip_address')).toMatchObject(DEVICE_LABELS.map(({ lanAddress }) => ({ data: lanAddress })))
  expect(await askAll('check_version')).toMatchObject(products.map((_, index) => ({ data: `1.0.${index}` })))

  jest.spyOn(console, 'warn').mockImplementation()
  await database.signOut()
  // The path has the form of a mailbox, so it is the missing sign-in that makes obey refuse the
  // write.
  await expect(database.append('/somebody/inbox', { type: 'x' })).rejects.toThrow(/permission/i)
})
