/*
 * Checks the exact text of a backup, then that the same entries can be written again with another
 * label for master keys. Entries pass from `buildBackupData` through `getNameKey` into the text.
 */
import { buildBackupData, buildBackupDataStr, getNameKey } from './backupText'

const alice = { name: 'alice', mnemonic: 'legal winner' }
/**
 * The name holds the separator itself, and must come out unescaped.
 */
const bob = { name: 'Bob: 2', mnemonic: 'letter advice' }
const piggy = { name: 'Piggy', PrivateKey: 'Dim4a' }

test.each([
  {
    accounts: [piggy, { AccountName: 'Anon', PrivateKey: 'Dim4b' }],
    masterKeys: [alice, bob],
    text: `------MASTER KEYS------

AccountName: alice
Phrase: legal winner

AccountName: Bob: 2
Phrase: letter advice

------MASTERLESS------

AccountName: Piggy
PrivateKey: Dim4a

AccountName: Anon
PrivateKey: Dim4b`,
  },
  {
    masterKeys: [alice, { name: '', mnemonic: 'x' }],
    text: '------MASTER KEYS------\n\nAccountName: alice\nPhrase: legal winner',
  },
  { accounts: [piggy], text: '\n\n------MASTERLESS------\n\nAccountName: Piggy\nPrivateKey: Dim4a' },
  { text: '' },
])('the text of $accounts and $masterKeys', ({ accounts, masterKeys, text }) => {
  // A failure would give undefined here, and the next line would throw.
  const data = buildBackupData(accounts, masterKeys)!
  expect(data.backupDataStr).toBe(text)
  expect(data.masterless.map(getNameKey)).toEqual(
    accounts?.map(({ PrivateKey }) => [expect.any(String), PrivateKey]) ?? [],
  )
})

test('stored backups name their master keys otherwise', () => {
  const { masterless, noMasterless, backupDataStr } = buildBackupData([piggy], [alice])!
  // Only the master key label is a parameter: Piggy's line keeps `AccountName` in both texts.
  const restored = buildBackupDataStr({ masterless, noMasterless }, 'Name')
  expect(restored).toBe(backupDataStr.replace('AccountName: alice', 'Name: alice'))
})
