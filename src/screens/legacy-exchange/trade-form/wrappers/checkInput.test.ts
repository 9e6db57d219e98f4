/*
 * Runs checkInput over a table in which each row overrides a few fields of one valid sale of GOLD
 * and names the message it expects. An empty message means that the amount is accepted.
 */
import { QIV } from '@/constants/coins'
import { checkInput, type CheckedInput } from './checkInput'

const GOLD = { id: 'gold', symbol: 'GOLD', shadeDecimals: 2 }
const TICKET = { id: 'ticket', symbol: 'TKT', shadeDecimals: 0 }
/**
 * The balance of 500 units is 5 GOLD, and the fee of 100 units is paid in QIV.
 */
const sellsGold = { inputToken: GOLD, inputBalance: 500, inputValue: 0, inputFee: 0, feeToken: QIV, fee: 100 }
const sellsQIV = { inputToken: QIV, inputFee: 100 }
const TOP_UP = 'Please top up enough QIV to cover the fee.'

// Several rows sit on a boundary. 5.009 rounds down to 500 units and fits, while 5.01 is one unit
// too many. A QIV balance of 1,100 just covers 1,000 + 100.
test.each<[string, Partial<CheckedInput> & { tradingFee?: number }, string]>([
  ['', { qivBalance: 0 }, ''],
  ['x', {}, 'Please enter a number greater than or equal to 0.01.'],
  ['x', sellsQIV, 'Please enter a number greater than 0.0000001.'],
  ['0,05', {}, 'Must be a number. Decimal separator: point (see Settings)'],
  ['0.0000001', sellsQIV, 'Please enter a number greater than 0.0000001.'],
  ['0.000000101', sellsQIV, ''],
  ['0.009', {}, 'Please enter a number greater than or equal to 0.01.'],
  ['1.5', { inputToken: TICKET }, 'Please enter a whole positive number (not a fraction).'],
  ['5.009', {}, ''],
  ['5.01', {}, 'Your balance is insufficient.'],
  ['1,000', { inputBalance: null }, ''],
  ['1', { qivBalance: null }, TOP_UP],
  ['1', { qivBalance: 1099, tradingFee: 1000 }, TOP_UP],
  ['1', { qivBalance: 1100, tradingFee: 1000 }, ''],
  ['2', { feeToken: GOLD, inputFee: 100, qivBalance: 999, tradingFee: 1000 }, TOP_UP],
  [
    '5',
    { feeToken: GOLD, inputFee: 100, inputValue: 401 },
    "You don't have enough GOLD to complete this trade. Please make a deposit.",
  ],
])('"%s", case %#', (inputText, { tradingFee = 0, ...form }, error) => {
  // The row's own fields are spread last, so they win over the defaults.
  expect(checkInput({ ...sellsGold, qivBalance: 500, inputText, ...form }, tradingFee)).toBe(error)
})
