/*
 * Tests the server list through whole app starts: each loads its own copy of the modules over a
 * store in memory, and only the stored text passes from one start to another. Nobody waits for the
 * writes in the background, so a test moves the fake clock on before it looks at what they stored.
 */
import { fullNodes, vaultContracts } from '@/settings'
import { builtInServers } from './builtInServers'
import type { ServerRecord } from './ServerRecord'

/** The server list of a newly started app, over a store that holds the given text. */
const start = (stored?: string) => {
  let started: typeof import('./Server') & typeof import('@/platform/testing/keyValueStore')
  // Both modules must come from one isolated registry, so that the test fills the same store that
  // `Server` reads. The list `Server` holds in memory starts out empty each time.
  jest.isolateModules(() => {
    started = { ...require('./Server'), ...require('@/platform/testing/keyValueStore') }
  })
  const { Server, memoryStore } = started!
  if (stored) memoryStore.entries.set('$servers', stored)
  const selected = () =>
    (JSON.parse(memoryStore.entries.get('$servers')!) as ServerRecord[]).map(server =>
      server.default ? server.id : server.default,
    )
  return { Server, memoryStore, selected }
}

/**
 * The changed address and the unknown row must both be gone after `rebuild`.
 */
const select = (id: string) => JSON.stringify([{ id, address: 'changed', default: true }, { id: 'unknown' }])
const record = (id: string) => builtInServers.find(server => server.id === id)!

jest.useFakeTimers()
const settle = () => jest.advanceTimersByTimeAsync(5)

test('a fresh install runs on the main network, and selects it on first use', async () => {
  const { Server, selected } = start()
  expect((await Server.get()).map(server => server.default)).toEqual(Array(8).fill(undefined))
  expect(await Server.getDefaultIfNullGettingDefaulList()).toBeUndefined()
  expect(await Server.getDefault()).toEqual(record('mainnet'))
  await settle()
  expect(selected()).toEqual([false, false, false, 'mainnet', false, false, false, false])
})

test('later starts write nothing', async () => {
  const first = start()
  await first.Server.getDefault()
  await settle()
  // The first start stored the very text that `rebuild` makes again from it, so `get` finds no
  // difference to write.
  const { Server, memoryStore } = start(first.memoryStore.entries.get('$servers'))
  expect((await Server.getDefault()).id).toBe('mainnet')
  await settle()
  expect(memoryStore.writes).toBe(0)
})

test('takes nothing but the selection from the store', async () => {
  const { Server } = start(select('testnet'))
  const list = await Server.get()
  expect(list.map(server => server.id)).toEqual(builtInServers.map(server => server.id))
  expect(list.find(server => server.default)).toEqual({ ...record('testnet'), default: true })
})

// Fields in `REFRESHED` turn from missing to ""; others, such as `explorer`, come straight from
// the built-in record.
test.each<[string, Partial<ServerRecord>]>([
  [
    'mainnet',
    { bscConfigs: '', pancakeConfigs: '', web3Configs: '', shardNumber: 8, explorer: record('mainnet').explorer },
  ],
  [
    'local',
    { address: fullNodes.local, shardNumber: '', coinServices: '', portalServices: record('local').portalServices },
  ],
  ['testnet1', { QlnContractAddress: vaultContracts.test2Ethereum, QlnBSCContractAddress: vaultContracts.test2Bsc }],
])('the selected record says "" for what %s lacks', async (id, fields) => {
  expect(await start(select(id)).Server.getDefault()).toMatchObject({ id, ...fields })
})

// `{}` is valid JSON but no array, so `parse` gives an empty list; `[null]` passes as an array and
// needs the `flag?.id` in `rebuild`.
test.each(['{broken', 'null', '{}', '"x"', '[null]', '[]'])('the damaged list %s chooses nothing', async text => {
  const { Server, selected } = start(text)
  expect(await Server.getDefaultIfNullGettingDefaulList()).toBeUndefined()
  expect((await Server.getDefault()).id).toBe('mainnet')
  await settle()
  expect(selected()[3]).toBe('mainnet')
})

test('a damaged row leaves the choice of the others', async () => {
  const { Server } = start(select('testnet').replace('[', '[null,'))
  expect((await Server.getDefault()).id).toBe('testnet')
})

test('falls back on the main network while the store can’t be read', async () => {
  const { Server, memoryStore } = start(select('testnet'))
  memoryStore.readError = new Error('disk')
  // The built-in list is searched here, and its own flag marks the main network; `getDefault` has
  // no such fallback and rejects.
  expect((await Server.getDefaultIfNullGettingDefaulList())?.id).toBe('mainnet')
  await expect(Server.getDefault()).rejects.toThrow()
})

test('a selection made while the list is first read stays', async () => {
  // `get` checks the list in memory again after its read, or the empty store would undo the
  // selection.
  const { Server, selected } = start()
  // The second read finds the store as it was, and ends after the selection.
  await Promise.all([Server.setDefault(record('testnet')), Server.get()])
  await settle()
  expect(selected()[1]).toBe('testnet')
  expect((await Server.getDefault()).id).toBe('testnet')
  expect(Server.isMainnet(record('beta'))).toBe(false)
})
