/*
 * Runs real switches over the chunked storage and compares the selected network and both wallet
 * slots with what they should be. Each test begins on the main network with "main" in `Wallet` and
 * "test" in its clone.
 */
import { chunkedStorage } from '@/services/chunkedStorage'
import { builtInServers } from './builtInServers'
import { Server } from './Server'
import { networkToReturnTo, switchNetwork } from './switchNetwork'

const network = (id: string) => builtInServers.find(server => server.id === id)!
const stored = async () => [
  (JSON.parse((await chunkedStorage.getItem('$servers'))!) as typeof builtInServers).find(server => server.default)?.id,
  await chunkedStorage.getItem('Wallet'),
  await chunkedStorage.getItem('Wallet_Clone'),
]

/** Fails the write of that number, and with `forGood` all later ones, as when the app is killed. */
const failWrite = (number: number, forGood: boolean) => {
  // Taken before the spy is set; otherwise the mock would call itself.
  const { setItem } = chunkedStorage
  let writes = 0
  return jest
    .spyOn(chunkedStorage, 'setItem')
    .mockImplementation((key, value) =>
      ++writes === number || (forGood && writes > number) ? Promise.reject(new Error('Full')) : setItem(key, value),
    )
}

beforeEach(async () => {
  jest.spyOn(console, 'debug').mockImplementation()
  await chunkedStorage.clear()
  await Server.setDefaultList()
  await chunkedStorage.setItem('Wallet', 'main')
  await chunkedStorage.setItem('Wallet_Clone', 'test')
})
afterEach(() => jest.restoreAllMocks())

test('a switch swaps the wallets, unless the network stays the same', async () => {
  await switchNetwork(network('testnet'))
  expect(await stored()).toEqual(['testnet', 'test', 'main'])
  // A second swap would put "main" back into the first slot.
  await switchNetwork(network('testnet'))
  expect(await stored()).toEqual(['testnet', 'test', 'main'])
})

// The five writes are the network before, the selection, the spare, the clone and the wallet. Only
// one fails, so those that undo the switch get through.
test.each([1, 2, 3, 4, 5])('when write %i fails, all is as before', async number => {
  failWrite(number, false)
  await expect(switchNetwork(network('testnet'))).rejects.toThrow('Full')
  expect(await stored()).toEqual(['mainnet', 'main', 'test'])
})

test('the wallet that a killed switch wrote over comes back with the next one', async () => {
  const failing = failWrite(5, true)
  await expect(switchNetwork(network('testnet'))).rejects.toThrow()
  // The clone already holds "main", and taking it back fails too, so "test" survives only in the
  // spare.
  expect((await stored()).slice(1)).toEqual(['main', 'main'])
  failing.mockRestore()
  // The spare matches neither slot, so `readSlots` first restores the clone from it, and then the
  // swap runs.
  await switchNetwork(network('beta'))
  expect(await stored()).toEqual(['beta', 'test', 'main'])
})

test('the way back leads to the network before, and from there to the main one', async () => {
  await switchNetwork(network('testnet'))
  await switchNetwork(network('testnode'))
  const way = []
  // A return stores an empty network before, so the second step falls back to the main network,
  // where the way ends. The limit of 5 stops a loop between two networks.
  for (let next; (next = await networkToReturnTo()) && way.length < 5; way.push(next.id))
    await switchNetwork(next, { isReturn: true })
  expect(way).toEqual(['testnet', 'mainnet'])
})
