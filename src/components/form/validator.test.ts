/*
 * Checks the rules and ready-made lists of `validator` by passing them to firstError, the same
 * function the forms use, so the order of rules within a list is tested along with their texts. An
 * expected undefined means that the value passes. The decimal separator is shared state that
 * outlives a test, so it is set back to the point after each one.
 */
import { applyDecimalSeparator } from '@/utils/numbers/separators'
import { firstError, type Validate } from './state/fieldRules'
import { validator } from './validator'

// Jest hoists this call above the imports, so the address checks load with these fakes. Text
// starting with 'old' passes both checks, which proves that the rule must ask about old addresses
// first; otherwise such an address would be accepted.
jest.mock('chain-sdk', () => ({
  isOldPaymentAddress: (text: string) => text.startsWith('old'),
  isPaymentAddress: (text: string) => /^(old|pay)/.test(text),
  isKeyOrPhrase: () => false,
}))

// Without this, the comma set by a later test would stay in force and change how numbers are read
// and written.
afterEach(() => applyDecimalSeparator('.'))

const TICKER = 'Please use a valid coin ticker (Ex: "SYM").'
const COIN_NAME = 'Please use a valid coin name (Ex: "My Coin, Coin-1,..").'

// The title shows the first column alone, so rows for one rule share a name. Several rows sit on a
// boundary: 51200 bytes are exactly 50 kb and pass, while 51201 round up to 51 and fail. The 14
// characters of 'pay12345678901' are one short of the minimum of 15. A size of 0 gives the fixed
// text even when a message is supplied. The string '0' is truthy and reaches the comparison,
// whereas the number 0 would be skipped as empty. 'abc' gets the integer text because that rule
// stands before `number`.
test.each<[string, Validate, unknown, string | undefined]>([
  ['required', validator.required(), undefined, 'Required'],
  ['required', validator.required(), ' \n', 'Required'],
  ['required', validator.required(), 0, undefined],
  ['required', validator.required({ message: 'Name it' }), '', 'Name it'],
  ['number', validator.number(), '1,000', 'Must be a number. Decimal separator: point (see Settings)'],
  ['number', validator.number(), '1,000.5', 'Must be a number without commas'],
  ['number', validator.number(), 2 ** 53 - 1, undefined],
  ['number', validator.number(), String(-(2 ** 53)), 'This number is too large!'],
  ['amount', validator.combinedAmount, '0.00', 'Please enter an amount greater than 0'],
  ['amount', validator.combinedAmount, '0x10', 'Must be a number'],
  ['amount', validator.combinedAmount, '-1', 'Please enter an amount greater than 0'],
  ['amount', validator.combinedAmount, '0.000000001', undefined],
  ['nano amount', validator.combinedNanoAmount, 'abc', 'Must be a integer number'],
  ['nano amount', validator.combinedNanoAmount, '0', 'Please enter an amount greater than 1.'],
  ['nano amount', validator.combinedNanoAmount, '1', undefined],
  ['slippage', validator.combinedNumber, '-0.1', 'Must be at least 0'],
  ['maxValue', validator.maxValue(1000000), '1000001', 'Must be less than or equal 1,000,000'],
  ['largerThan', validator.largerThan(1), '1', 'Must be larger than 1'],
  ['maxLength', validator.maxLength(1000), 'x'.repeat(1001), 'Must be 1000 characters or less'],
  ['email', validator.email(), 'Ann@mail.example.co', undefined],
  ['email', validator.email(), 'ann@mail.museum', 'Invalid email address'],
  ['equal', validator.equal('true'), true, 'Not as expect'],
  ['fileTypes', validator.fileTypes(['png']), { type: 'image/PNG' }, undefined],
  ['fileTypes', validator.fileTypes(['png']), { type: 'image/jpeg' }, 'Please use a valid type (png)'],
  ['fileTypes', validator.fileTypes(['png', 'jpg']), {}, 'Please use a valid type (png, jpg)'],
  ['maxFileSize', validator.maxFileSize(50), { size: 51200 }, undefined],
  ['maxFileSize', validator.maxFileSize(50), { size: 51201 }, 'Please use a file smaller than 50kb'],
  [
    'maxFileSize',
    validator.maxFileSize(50, { message: 'No' }),
    { size: 0 },
    'Invalid file, please choose another file',
  ],
  ['invalidAddress', validator.invalidAddress(), 'anything', 'Invalid address'],
  ['address', validator.combinedQuorlanAddress, 'pay12345678901', 'Invalid address'],
  ['address', validator.combinedQuorlanAddress, 'old123456789012', 'Require an Quorlan address V2'],
  ['address', validator.combinedQuorlanAddress, 'pay123456789012', undefined],
  ['address', validator.combinedQuorlanAddress, '1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2', 'Use Unshield to exit Quorlan'],
  ['coin name', validator.combinedTokenName, 'My', 'Must be at least 3 characters'],
  ['coin name', validator.combinedTokenName, 'My Coin-1', undefined],
  ['coin name', validator.combinedTokenName, 'My Coin!', COIN_NAME],
  ['ticker', validator.combinedTokenSymbol, 'SyM', TICKER],
  ['ticker', validator.combinedTokenSymbol, 'S', 'Must be at least 2 characters'],
  ['account name', validator.combinedAccountName, 'x'.repeat(51), 'Must be 50 characters or less'],
])('%s', (_, rules, value, error) => expect(firstError(rules, value)).toBe(error))

// `combinedAmount` was built at import, before the switch to the comma, so it passes '0,5' only if
// the separator is looked up at each call. '0,0' reads as 0 and fails the check for more than 0,
// while '0.5' is no number here and the error names the comma. The limit 1500.5 is also written
// with the new separators.
test('numbers follow the decimal comma', () => {
  applyDecimalSeparator(',')
  expect(firstError(validator.combinedAmount, '0,5')).toBeUndefined()
  expect(firstError(validator.combinedAmount, '0,0')).toBe('Please enter an amount greater than 0')
  expect(firstError(validator.number(), '0.5')).toBe('Must be a number. Decimal separator: comma (see Settings)')
  expect(firstError(validator.minValue(1500.5), '1')).toBe('Must be at least 1.500,5')
})

// The two failing Bitcoin-style rows ending in N3 and mdp repeat valid rows with just the last
// character changed, so a check of prefix and length alone would wrongly accept them; the checksum
// has to be verified. The valid rows mix Base58 and Bech32 forms, for the main and the test
// network.
test.each([
  ['1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN2', true],
  ['3J98t1WpEZ73CNmQviecrnyiWrnqRhWNLy', true],
  ['mipcBbFg9gMiCh81Kj8tqqdgoZub1ZJRfn', true],
  ['bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq', true],
  ['tb1qw508d6qejxtdg4y5r3zarvary0c5xw7kxpjzsx', true],
  ['bc1p0xlxvlhemja6c4dqv22uapctqupfhlxm9h8z3k2e72q4k9hcz7vqzk5jj0', true],
  ['1BvBMSEYstWetqTFn5Au4m4GFg7xJaNVN3', false],
  ['bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdp', false],
  ['bc1sw50qgdz25j', false], // a version that nobody guards yet
  ['0x52908400098527886E0F7030069857D2E4169EE7', false],
])('the Bitcoin address %s: %s', (address, valid) =>
  expect(firstError(validator.combinedBTCAddress, address)).toBe(valid ? undefined : 'Invalid BTC address'),
)
