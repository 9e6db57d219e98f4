/*
 * Tests `LocalStore` on top of a `Map` that takes the place of the phone's storage. Results are
 * read through the getters, while the raw map shows what was really written. `mockStore.broken`
 * makes reads fail but lets writes through, so a write that wrongly follows a failed read would be
 * seen. Both are reset before each test.
 */
import { KEY_SAVE, LocalStore } from './LocalStore'
import { Device } from './node/Device'

/**
 * Jest lifts `jest.mock` above these lines and lets its factory name outer variables only if they
 * begin with `mock`. They are touched inside the methods, which run later, when they are set.
 */
const mockStored = new Map<string, string>()
const mockStore = { broken: false }

jest.mock('./chunkedStorage', () => ({
  chunkedStorage: {
    getItem: async (key: string) => {
      if (mockStore.broken) throw new Error('Disk error')
      return mockStored.get(key) ?? null
    },
    setItem: async (key: string, text: string) => void mockStored.set(key, text),
  },
}))

beforeEach(() => {
  mockStored.clear()
  mockStore.broken = false
})

test('keeps user fields that a later save lacks, and gets over a damaged record', async () => {
  mockStored.set(KEY_SAVE.USER, '{"token":')
  expect(await LocalStore.getUserInfo()).toBeNull()
  // Neither save waits for the other. If both read before either wrote, the later write would drop
  // the other's field.
  await Promise.all([LocalStore.saveUserInfo('{"token":"a"}'), LocalStore.saveUserInfo('{"refresh_token":"b"}')])
  expect((await LocalStore.getUserInfo())?.data).toMatchObject({
    token: 'a',
    refresh_token: 'b',
    gender: 'Male',
    email: '',
  })
})

test('never stores the phrase or the open wallet of a keychain', async () => {
  await LocalStore.setMasterKeyList([
    {
      name: 'Home',
      isActive: true,
      wallet: { open: true },
      mnemonic: 'a secret phrase',
      passphrase: 'a secret phrase',
    },
  ])
  // Searches the raw text of all records, so a phrase stored under any name would be found.
  expect([...mockStored.values()].join()).not.toContain('secret')
  expect(await LocalStore.getMasterKeyList()).toEqual([{ name: 'Home', isActive: true }])
})

/**
 * The fields that must stay out of the store share the word `secret`, so one search covers them.
 * `ValidatorKey` has a word of its own, because it is expected to be stored.
 */
const account = {
  AccountName: 'Bob',
  PaymentAddress: 'pay',
  ValidatorKey: 'validator',
  PublicKeyCheckEncode: 'public',
  PrivateKey: 'secret',
  ReadonlyKey: 'secret',
  OTAKey: 'secret',
  Wallet: { key: 'secret' },
  MasterKey: { mnemonic: 'secret' },
}

test('links nodes to accounts and stores them without the accounts’ keys', async () => {
  await LocalStore.saveListDevices([
    { product_name: 'one', minerInfo: { PaymentAddress: 'pay' } },
    { product_name: 'two' },
  ])
  // The node's `PaymentAddress` finds the account. The second node has no `minerInfo`, so it gets
  // an empty account.
  const linked = (await LocalStore.getListDevices([account])) as Device[]
  expect(linked[0]).toMatchObject({ Account: account, ValidatorKey: 'validator', PublicKey: 'public' })
  expect(linked[1]!.Account).toEqual({})

  // The linked nodes now carry the full account in memory, keys included; saving has to strip
  // them.
  await LocalStore.saveListDevices(linked)
  expect([...mockStored.values()].join()).not.toContain('secret')
  expect((await LocalStore.getListDevices())[0]!.minerInfo).toMatchObject({
    account: { AccountName: 'Bob', ValidatorKey: 'validator' },
  })
})

test('changes nodes one after another', async () => {
  await LocalStore.saveListDevices([{ product_id: '1', product_name: 'one', minerInfo: { isOnline: 3 } }])
  // Started together on one stored list: without a queue, each could write back a list that lacks
  // the others' changes. The first update finds its node by name and leaves `minerInfo` alone; the
  // last matches none and is appended.
  await Promise.all([
    LocalStore.updateDevice({ product_name: 'one', linked: true }),
    LocalStore.saveUpdatingFirware('1', true),
    LocalStore.updateDevice({ product_id: '2', product_name: 'two' }),
  ])
  expect(await LocalStore.getListDevices()).toEqual([
    { product_id: '1', product_name: 'one', linked: true, minerInfo: { isOnline: 3, isUpdating: true } },
    { product_id: '2', product_name: 'two' },
  ])
  // With equal names only `product_id` tells the nodes apart, and the flag must land on the
  // second.
  await LocalStore.saveListDevices([
    { product_id: '1', product_name: 'Miner' },
    { product_id: '2', product_name: 'Miner' },
  ])
  await LocalStore.saveUpdatingFirware('2', true)
  expect(await LocalStore.getListDevices()).toMatchObject([
    { product_id: '1' },
    { product_id: '2', minerInfo: { isUpdating: true } },
  ])
  // An empty id is a caller's mistake and rejects, while an unknown one is an ordinary miss.
  await expect(LocalStore.getDevice('')).rejects.toThrow('product_id is empty')
  expect(await LocalStore.getDevice('3')).toBeUndefined()

  const devices = (await LocalStore.getListDevices()).map(Device.getInstance)
  await LocalStore.removeDevice(devices[0]!, devices)
  expect(await LocalStore.getListDevices()).toMatchObject([{ product_id: '2' }])
})

test('a failed read is a default for display, but never leads to a write', async () => {
  await LocalStore.savePIN('1234')
  await LocalStore.updateDevice({ product_name: 'one' })
  await LocalStore.saveUserInfo('{"token":"a"}')
  // A copy, since comparing the live map with itself would prove nothing.
  const before = new Map(mockStored)

  mockStore.broken = true
  expect(await LocalStore.getPIN()).toBe('')
  expect(await LocalStore.getMasterKeyList()).toEqual([])
  await expect(LocalStore.strict.getPIN()).rejects.toThrow('Disk error')
  await expect(LocalStore.strict.getMasterKeyList()).rejects.toThrow('Disk error')
  await expect(LocalStore.updateDevice({ product_name: 'two' })).rejects.toThrow('Disk error')
  // Here the failed read shows up as a node that isn't found, which stops the write just as well.
  await expect(LocalStore.saveUpdatingFirware('1', true)).rejects.toThrow('device not found in local')
  await expect(LocalStore.saveUserInfo('{"token":"b"}')).rejects.toThrow('Disk error')
  expect(mockStored).toEqual(before)
})

// The lenient getter forgives a failed read, not a record that is there but can't be parsed: an
// empty list would look as if no keychain had ever been stored.
test('a damaged list is not an empty one', async () => {
  mockStored.set('$master_key_list', '')
  await expect(LocalStore.getMasterKeyList()).rejects.toThrow()
})
