/*
 * Checks how nodes are addressed and how good replies, odd replies and silence are read, with the
 * HTTP call mocked. `nodeAt` makes a virtual device and `answer` scripts the replies; the mock is
 * reset before each test, so no reply carries over.
 */
import { Device } from '@/services/node/Device'
import { getURL } from './getURL'
import { NodeRpcService } from './NodeRpcService'

// The factory replaces the whole module, so METHOD must be supplied too: the service reads
// `METHOD.POST`.
jest.mock('./getURL', () => ({ METHOD: { POST: 'post' }, getURL: jest.fn() }))
const request = jest.mocked(getURL)

const nodeAt = (ipAddress: string, port = '') => new Device({ product_type: 'VIRTUAL', minerInfo: { ipAddress, port } })
/**
 * The URL ends in the RPC method, which picks the result. A method without an entry still gets a
 * reply, with `Result` undefined, and that is not silence.
 */
const answer = (results: Record<string, unknown>) =>
  request.mockImplementation(async (_method, url) => ({ Result: results[url.split('/').pop()!] }) as never)

beforeEach(() => request.mockReset())
afterEach(() => jest.useRealTimers())

test.each([
  [nodeAt('10.0.0.1', '9334'), 'http://10.0.0.1:9334/getpublickeymining'],
  [nodeAt('https://node.example'), 'https://node.example/getpublickeymining'],
  [nodeAt('httpnode.example'), 'http://httpnode.example/getpublickeymining'],
  [nodeAt(''), undefined],
])('a node is asked at its own address (%#)', async (node, url) => {
  await NodeRpcService.getPublicKeyMining(node)
  // For an empty address no request goes out, so there is no first call to read a URL from.
  expect(request.mock.calls[0]?.[1]).toBe(url)
})

test.each([
  [['bls:first', 'dsa:other', 'bls:last:more'], 'last'],
  [['dsa:other', 7], ''],
  ['nonsense', ''],
])('of %j the BLS key is %j', async (Result, key) => {
  answer({ getpublickeymining: Result })
  expect(await NodeRpcService.getPublicKeyMining(nodeAt('a.example'))).toBe(key)
})

test('a silent node has no key after five seconds', async () => {
  jest.useFakeTimers()
  // This promise never settles, so the service's own time limit has to end the wait.
  request.mockReturnValue(new Promise(() => {}))
  const asking = NodeRpcService.getPublicKeyMining(nodeAt('a.example'))
  await jest.advanceTimersByTimeAsync(5000)
  expect(await asking).toBeUndefined()
})

test('a node is staked when a list of the beacon holds its key, and is not asked again', async () => {
  const node = nodeAt('a.example')
  // A negative finding isn't final: "other" doesn't contain "key", and the next call asks again.
  answer({ getpublickeymining: ['bls:key'], getbeaconbeststatedetail: { ShardCommittee: { 0: [{ bls: 'other' }] } } })
  expect(await NodeRpcService.isStaked(node)).toBe(false)
  answer({ getpublickeymining: ['bls:key'], getbeaconbeststatedetail: { ShardPendingValidator: [{ bls: 'key' }] } })
  expect(await NodeRpcService.isStaked(node)).toBe(true)
  // The replies are now empty, so true can come only from the mark left on the device.
  answer({})
  expect(await NodeRpcService.isStaked(node)).toBe(true)
})

test.each([
  ['mining', 'earning'],
  ['dancing', 'unknown'],
])('in shard 0 the status %j reads %j', async (word, message) => {
  // Shard 0 is falsy but valid and must not pass for a missing shard.
  answer({ getmininginfo: { ShardID: 0 }, getchainminingstatus: word })
  expect((await NodeRpcService.getChainMiningStatus(nodeAt('a.example')))?.data.status.message).toBe(message)
})
