/*
 * Tests the stored node list and its neighbours in local storage directly, without a redux store,
 * over an in-memory disk and secret store. Several tests start changes at the same time or save
 * outdated records, to show that changes build on what is stored and not on what the caller once
 * read. Others search the whole disk for secrets or make its reads fail.
 */
import { accountKeys, accountKeyTexts } from 'chain-sdk/protocol'
import { memoryStore } from '@/platform/testing/keyValueStore'
import { memorySecrets } from '@/platform/testing/secureStore'
import { LocalStore } from '@/services/LocalStore'
import { checkIfVerifyCodeIsExisting } from './nodeChecks'
import { addNode, changeNode, readNodes, relinkNodes, removeNode, saveNodes } from './nodeListStore'

const node = (id: string, account = {}) => ({ product_id: id, product_name: id, minerInfo: { account } })
/**
 * Joins the values under all keys, so a secret is found wherever it was written.
 */
const stored = () => [...memoryStore.entries.values()].join()
const summary = async () => (await readNodes()).map(entry => [entry.ProductId, entry.Host || entry.SelfStakeTx])

beforeEach(() => {
  memoryStore.reset()
  memorySecrets.available = true
})

test('no stored record holds a key that spends or reveals; the live account keeps them', async () => {
  const keys = accountKeyTexts(accountKeys(new Uint8Array(32).fill(7), 1))
  const account = { ...keys, Wallet: { Mnemonic: 'twelve words' }, MasterKey: { mnemonic: 'twelve words' } }
  await addNode(node('a', { PaymentAddress: keys.PaymentAddress }))
  const [linked] = await relinkNodes([account])
  await LocalStore.saveAccountWithQRCode({ ...account, qrCode: 'QR' })

  for (const secret of [keys.PrivateKey, keys.ReadonlyKey, keys.OTAKey, 'twelve'])
    expect(stored()).not.toContain(secret)
  // Read without any accounts, so the validator key must come from the stored record itself;
  // unlike the three keys above, it is kept there.
  expect((await readNodes())[0]?.ValidatorKey).toBe(keys.ValidatorKey)
  expect(linked?.Account).toMatchObject({ PrivateKey: keys.PrivateKey })
})

test('a slow refresh neither loses a new node nor brings a removed one back, and may change an id', async () => {
  await Promise.all([addNode(node('a')), addNode(node('b'))])
  const refreshed = await readNodes()
  for (const record of refreshed) record.Host = '10.0.0.1'
  refreshed[0]!.ProductId = 'renamed'
  // Leads a record back to the entry it was read from, as its own id has changed since.
  const storedId = ({ ProductId }: { ProductId: string }) => (ProductId === 'renamed' ? 'a' : ProductId)

  // A save that is no longer current writes nothing.
  await saveNodes(refreshed, { storedId, isCurrent: () => false })
  expect(await summary()).toEqual([
    ['a', undefined],
    ['b', undefined],
  ])
  // `refreshed` still holds `b` and knows nothing of `c`, yet the removal and the addition both
  // stand.
  await Promise.all([addNode(node('c')), removeNode('b'), saveNodes(refreshed, { storedId })])
  expect(await summary()).toEqual([
    ['renamed', '10.0.0.1'],
    ['c', undefined],
  ])
})

test('a stake is noted on its own node, though others have the same account, or one of the same name', async () => {
  await addNode(node('a', { AccountName: 'Anon', PaymentAddress: 'A' }))
  await addNode(node('b', { AccountName: 'Anon', PaymentAddress: 'B' }))
  await addNode(node('c', { AccountName: 'Anon', PaymentAddress: 'B' }))
  const account = { PaymentAddress: 'B', AccountName: 'Anon' }
  // Without an id the address decides: `b` and `c` both match and the first takes it, while `a`
  // shares only the name.
  await changeNode({ ProductId: '', ...account }, found => (found.SelfStakeTx = 'tx'))
  await changeNode({ ProductId: 'c', ...account }, found => (found.SelfStakeTx = 'tx-c'))
  // Nothing to match by must mean no node, not the first one.
  await changeNode({}, found => (found.SelfStakeTx = 'nobody’s'))
  expect(await summary()).toEqual([
    ['a', undefined],
    ['b', 'tx'],
    ['c', 'tx-c'],
  ])
})

test('what can’t be read is not written over', async () => {
  await addNode(node('a'))
  await LocalStore.saveVerifyCode('code')
  const before = stored()
  memoryStore.readError = new Error('Disk error')
  // The code check belongs here because it clears the stored code when it finds none.
  for (const change of [
    () => addNode(node('b')),
    () => removeNode('b'),
    () => saveNodes([]),
    checkIfVerifyCodeIsExisting,
  ])
    await expect(change()).rejects.toThrow('Disk error')
  expect(stored()).toBe(before)
})

test.each([true, false])('with a secure store (%s) the vendor’s tokens lie nowhere else', async available => {
  memorySecrets.available = available
  await LocalStore.saveUserInfo('{"id":7,"token":"secret-1","refresh_token":"secret-2"}')
  // The second save brings only a token; the id and the refresh token of the first must remain.
  await LocalStore.saveUserInfo('{"token":"secret-3"}')
  expect((await LocalStore.getUserInfo())?.data).toMatchObject({ id: 7, token: 'secret-3', refresh_token: 'secret-2' })
  expect(stored().includes('secret')).toBe(!available)

  // Without its tokens the account is of no use: the phone is to sign in again.
  memorySecrets.entries.clear()
  // Without a secure store the tokens lie on the ordinary disk, so clearing the secrets loses
  // nothing and the user is still found.
  expect((await LocalStore.getUserInfo()) === null).toBe(available)
})
