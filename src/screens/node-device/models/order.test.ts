import { MESSAGES } from '@/constants/messages'
import { QIV_ID } from '@/constants/tokenIds'
import { ORDER_FEE, orderTotals, shortfallOf, type PlacedOrder } from './order'

test.each([
  [1.23456789, 2, ['1.23', '673.18']],
  [0.29, 2, ['0.29', '2855.18']],
  [0.004, 2, undefined],
  [undefined, 9, undefined],
])('two devices in a coin of %s dollars and %s decimals', (priceUsd, shadeDecimals, expected) => {
  const offer = { unitPrice: 399, shippingFee: 15, quantity: 2, coin: { priceUsd, shadeDecimals } }
  const { dollars, inCoin } = orderTotals(offer)
  expect(dollars.toFixed()).toBe('828')
  expect(inCoin && [inCoin.price.toFixed(), inCoin.total.toFixed()]).toEqual(expected)
})

test.each([
  [QIV_ID, 2600, 2600, ''],
  [QIV_ID, 2599, 2599, MESSAGES.INSUFFICIENT_BALANCE],
  [QIV_ID, null, null, MESSAGES.INSUFFICIENT_BALANCE],
  ['token', 2500, 100, ''],
  ['token', 2499, 100, MESSAGES.INSUFFICIENT_BALANCE],
  ['token', 2500, 99, MESSAGES.NOT_ENOUGH_NETWORK_FEE],
])('2500 units of %s from a balance of %s, with %s of QIV', (tokenId, coinBalance, qivBalance, expected) => {
  const order = { amount: 2500, coin: { tokenId }, fee: ORDER_FEE } as PlacedOrder
  expect(shortfallOf({ ...order, coinBalance, qivBalance })).toBe(expected)
})
