/*
 * Checks which texts `addressFault` lets through and which of its two messages it gives for the
 * others. The accepted ones include addresses that merely look like keys, and the refused ones
 * include keys that are cut, doubled or buried in other text.
 */
import { CONSTANT_COMMONS } from '@/constants/commons'
import { addressFault } from './addressFault'

const { ZIL } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE
const CHECKED = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed'
/**
 * Differs from `CHECKED` in the last letter only. The mix of capitals is the check sum, so written
 * all small or all large it has none and passes.
 */
const MISTYPED = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAee'
const KEY = 'Dim4n1ep2mHNd7F3eNMGRWS9pUHrBFwPbRsdGSo6p6iMYX6w76848Wh'
const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

test.each([
  CHECKED,
  MISTYPED.toLowerCase(),
  MISTYPED.toUpperCase(),
  'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq',
  'D7Y55QMxJ3zfZ9ZLhwQKLzPfVDxyPPXxKN',
  '44AFFq5kSiGBoZ4NMDwYtN18obc8AemS33DBLWs3H7otXft3XjrpDtQGv7SqSsaBYBb98uNbr2VBBEt7f2wfn3RVGQBEP3A',
  // By chance these hold the signs that private keys begin with.
  '4AszDim4TFc95MMXs4etDuZ5AN7LV2ZioGtM2GhyNUhy5b1r4HaKa6uA8MS12DQjRyXR2UWSqQc4kbyZJmwUQjN8Qs2KzES',
  '4LebtQu561KeZsfiJhVuxvTF4FDvrxdiFj8Rt4sX1GX4Wq96LkdwDim4gdj2U89cev83U89nbdwLY9MsLRhebxP3c4zdKAJwMBp79Z1nFU',
  '12DLbhPieUi3vtFBJDmeDim4HHhJGRWnSqpiU3xkSf4SSGA8QMRKmefK2gXrmjkFVrBnFopyvxyg4drncdYbvG5aUhoZ2ca',
  'zs1z7rejlpsa98s2rrrfkwmaxu53e4ue0ulcrw0h4x5g8jl04tak0d3mm47vdtahatqrlkngh9sly',
])('%s may be an address', text => expect(addressFault(text)).toBeUndefined())

test('one chain has a check sum of its own', () => expect(addressFault(MISTYPED, ZIL)).toBeUndefined())

// The first column is a piece of the message. A damaged key must still count as a key, not as a
// mistyped address.
test.each([
  ['mistyped', MISTYPED],
  ['recovery phrase', PHRASE],
  ['recovery phrase', PHRASE.replaceAll(' ', '')],
  ['recovery phrase', PHRASE.replaceAll(/(^| )./g, first => first.toUpperCase())],
  ['recovery phrase', 'LEGAL WINNER THANK'],
  ['recovery phrase', 'F17pp3V4zGAvjrrT1TKCwCuTn5kgEMrjUwfjbiKzkAFrixBBdU'], // a validator key
  ['recovery phrase', `Savings: ${KEY}`],
  ['recovery phrase', KEY.slice(0, -1)],
  ['recovery phrase', KEY.slice(1)],
  ['recovery phrase', KEY + KEY],
  ['recovery phrase', CHECKED + KEY],
  ['recovery phrase', KEY.replace('2', '2l')],
])('%s: %s', (reason, text) => expect(addressFault(text)).toContain(reason))
