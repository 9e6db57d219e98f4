import { CONSTANT_COMMONS } from '@/constants/commons'
import { addressFault } from './addressFault'

const { ZIL } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE
const CHECKED = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed'
const MISTYPED = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAee'
const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

test.each([
  CHECKED,
  MISTYPED.toLowerCase(),
  MISTYPED.toUpperCase(),
  'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq',
  'D7Y55QMxJ3zfZ9ZLhwQKLzPfVDxyPPXxKN',
  '44AFFq5kSiGBoZ4NMDwYtN18obc8AemS33DBLWs3H7otXft3XjrpDtQGv7SqSsaBYBb98uNbr2VBBEt7f2wfn3RVGQBEP3A',
  'zs1z7rejlpsa98s2rrrfkwmaxu53e4ue0ulcrw0h4x5g8jl04tak0d3mm47vdtahatqrlkngh9sly',
])('%s may be an address', text => expect(addressFault(text)).toBeUndefined())

test('one chain has a check sum of its own', () => expect(addressFault(MISTYPED, ZIL)).toBeUndefined())

test.each([
  ['mistyped', MISTYPED],
  ['recovery phrase', PHRASE],
  ['recovery phrase', PHRASE.replaceAll(' ', '')],
  ['recovery phrase', PHRASE.replaceAll(/(^| )./g, first => first.toUpperCase())],
  ['recovery phrase', 'LEGAL WINNER THANK'],
  ['recovery phrase', 'F17pp3V4zGAvjrrT1TKCwCuTn5kgEMrjUwfjbiKzkAFrixBBdU'], // a validator key
  ['recovery phrase', 'Savings: Dim4n1ep2mHNd7F3eNMGRWS9pUHrBFwPbRsdGSo6p6iMYX6w76848Wh'],
])('%s: %s', (reason, text) => expect(addressFault(text)).toContain(reason))
