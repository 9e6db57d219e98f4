/*
 * Runs one sample account through accountKeys for an ordinary user and for a developer, comparing
 * labels, values and order.
 */
import { accountKeys } from './accountKeys'

/**
 * ID 0 has to survive as the text '0', and the last byte gives the shard: 203 % 8 = 3.
 */
const account = { PaymentAddress: '12S', PrivateKey: 'Dim4', ReadonlyKey: '', ID: 0, PublicKeyBytes: '7,1,203' }

test.each([
  { isDeveloper: false, keys: { 'Your quorlan address': '12S', 'Private key': 'Dim4', ID: '0' } },
  {
    isDeveloper: true,
    keys: { 'Your quorlan address': '12S', 'Private key': 'Dim4', 'Device token': 'token', ID: '0', Shard: '3' },
  },
])('shows the keys that there are; to a developer: $isDeveloper', ({ isDeveloper, keys }) => {
  const shown = accountKeys(account, 'token', isDeveloper)
  expect(shown.map(({ label, value }) => [label, value])).toEqual(Object.entries(keys))
})
