/*
 * Checks where `holdsSecret` draws its line: damaged, relabelled or reformatted keys and phrases
 * must still be caught, while ordinary sentences and addresses of other chains must pass.
 */
import { holdsSecret } from './keyOrPhrase'

const KEY = 'Dim4n2SRHxgeTrFepQr9sjpaxm9hwVcbBQFrEaQChB9yosM9rDkYdwZ'
const PHRASE = 'legal winner thank year wave sausage worth useful legal winner thank yellow'

// Several rows sit right at a limit. Without its last 15 signs the key keeps 40 of 55, just the
// `Dim4` and 36 more that the pattern needs. The phrase cut at both ends keeps eight whole words
// in a row, and two misspelt words leave ten of twelve.
test.each([
  ['a key with its name', `Alice: ${KEY}`],
  ['a key amid words', `my key is ${KEY}, keep it`],
  ['a key over several lines', KEY.replace(/.{20}/g, '$&\n')],
  ['a key in capitals', KEY.toUpperCase()],
  ...[1, 2, 3, 4, 5].map(count => [`a key without its first ${count}`, KEY.slice(count)]),
  ...[1, 5, 15].map(count => [`a key without its last ${count}`, KEY.slice(0, -count)]),
  ['a key cut at both ends', KEY.slice(2, -2)],
  ['a phrase with its name', `Alice: ${PHRASE}`],
  ['a phrase in capitals', PHRASE.toUpperCase()],
  ['a numbered phrase over several lines', PHRASE.replace(/\w+/g, '1. $&\n')],
  ['a phrase cut at both ends', PHRASE.slice(8, -8)],
  ['a phrase with misspelt words', PHRASE.replace('sausage', 'sausge').replace('year', 'yaer')],
  ['a phrase without blanks', PHRASE.replaceAll(' ', '')],
])('%s is a secret', (_, text) => {
  expect(holdsSecret(text)).toBe(true)
})

// The 95-sign address has `Dim4` with more than 36 signs after it, and passes only because long
// addresses are dropped before the pattern is tried. The one that starts with `m4` has 43 signs,
// too few for that pattern.
test.each([
  '',
  '101234567',
  'happy birthday to you my dear friend and all the best for the new year',
  'Dimitri, please enjoy this small gift and thank you again for your great help last winter',
  '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed',
  'order 7: bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq',
  // Long addresses, with the first signs of a key by chance.
  '48edfHu7V9Z84YzzMa6fUueoELZ9ZRXq9VetWzYGzKt52XDim4qgzYnDK9URnRoJMk1j8nLwEVsaSWJ4fhdUyZijBGUicoD',
  'm4zpDMqVQcp4Kv2oNK6MXCMZ8a9vMkkLxTLmB9Vxz4Y',
])('%j is none', text => {
  expect(holdsSecret(text)).toBe(false)
})
