/*
 * Checks how sectionsOf groups, filters and orders the address book, and which entries getRecently
 * picks. Both take plain data, so the section tests share one fixed book and override single
 * fields of it through shown, which shortens each section to a line of text.
 */
import type { MasterKeyAccount } from '@/screens/wallet/models/MasterKeyModel'
import { getRecently, sectionsOf, type AddressBook } from './receiverLists'

const account = (MasterKeyName: string, AccountName: string) =>
  ({ MasterKeyName, AccountName, PaymentAddress: `at-${AccountName}`, PrivateKey: 'secret' }) as MasterKeyAccount

/**
 * "at-Me" is an account and also a saved entry, so it has to vanish from both places. Alice's two
 * accounts stand apart to show that they still end up in one section.
 */
const book: AddressBook = {
  accounts: [account('Alice', 'Me'), account('Work', 'Desk'), account('Alice', 'Spare')],
  ownAddress: 'at-Me',
  inNetwork: [
    { name: 'Myself', address: 'at-Me' },
    { name: 'Bob', address: 'XYZ' },
  ],
  external: ['Ethereum', 'TomoChain', 'Binance'].map(name => ({ name, address: name, rootNetworkName: name })),
  keySearch: '',
}
/**
 * The template joins the names with commas, so an empty list leaves just the label, a colon and a
 * space.
 */
const shown = (changes: Partial<AddressBook>) =>
  sectionsOf({ ...book, ...changes }).map(({ label, data }) => `${label}: ${data.map(({ name }) => name)}`)

test('the book lists all but the default account, and hands out no keys', () => {
  expect(shown({})).toEqual([
    'Alice: Spare',
    'Work: Desk',
    'Quorlan addresses: Bob',
    'External addresses: Ethereum,TomoChain,Binance',
  ])
  expect(JSON.stringify(sectionsOf(book))).not.toContain('secret')
})

test('a search hides the keychains without a match, never the saved lists', () => {
  expect(shown({ keySearch: 'xy' })).toEqual(['Quorlan addresses: Bob', 'External addresses: '])
})

// Ethereum and TomoChain suit a Binance Smart Chain coin because all three are EVM networks.
// "Binance" is not among those and matches only itself.
test.each([
  ['Binance Smart Chain', 'Ethereum,TomoChain'],
  ['Binance', 'Binance'],
  ['Bitcoin', ''],
])('a coin of %s is offered: %s', (rootNetworkName, names) => {
  expect(shown({ coin: { rootNetworkName } }).at(-1)).toBe(`External addresses: ${names}`)
})

test('the recent ones are the last three used of a longer list', () => {
  // Of these five, 0 counts as never used and drops out, and the rest sort to 4, 3, 2, 1. Without
  // the first entry only four are left, too few for a list of recent ones.
  const list = [1, 4, 0, 2, 3].map(recently => ({ name: '', address: '', recently }))
  expect(getRecently(list).map(({ recently }) => recently)).toEqual([4, 3, 2])
  expect(getRecently(list.slice(1))).toEqual([])
})
