/*
 * Places orders through the checkout route, pays them on the chain and reads back through the
 * controls what the shop makes of it. Each test starts its own network, so the list of orders
 * begins empty.
 */
import { startDevnet, type Devnet } from '../index'
import { QIV } from '../seed/coins'
import { logIn } from '../testing/client'
import { createSpender } from '../testing/spender'

const ORDER = {
  FirstName: 'Ada',
  LastName: 'Byron',
  Email: 'ada@example.org',
  AddressStreet: '1 Main St',
  AddressPostalCode: 'T5J 0N3',
  AddressCountry: 'CA',
  TokenID: QIV,
  Quantity: 2,
}

let devnet: Devnet
const checkOut = async (changes = {}) =>
  (await logIn(devnet)).post('/api/order/quorlan/checkout', { ...ORDER, ...changes })

beforeEach(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
})
afterEach(() => devnet.close())

test('an order is paid once a block holds its whole amount, in its own coin', async () => {
  const { chain, controls } = devnet
  // One device with shipping to Canada, 399 + 15; the amount to pay covers both devices, 828
  // dollars.
  expect((await checkOut()).result).toMatchObject({ TotalPrice: 414 })
  await checkOut()
  const { address: to, amount } = controls.shopOrders()[0]!
  const paid = () => controls.shopOrders().map(order => order.isPaid)
  const payer = createSpender(chain)
  chain.give(payer.address, QIV, 2n * BigInt(amount))

  // As many units as the order asks for, but of another coin, so they must not count.
  chain.give(to, 'ab'.repeat(32), amount)
  payer.pay({ to, tokenID: QIV, amount: BigInt(amount) - 1n })
  // The last unit now waits unconfirmed, and only confirmed outputs count towards an order.
  controls.confirm(false)
  payer.pay({ to, tokenID: QIV, amount: 1n })
  expect(paid()).toEqual([false, false])
  controls.confirm(true)
  chain.mine()
  expect(paid()).toEqual([true, false])
})

test.each([
  { Quantity: 0 },
  { Quantity: 6 },
  { Quantity: '2' },
  { TokenID: 'ab'.repeat(32) },
  { AddressCountry: 'Canada' },
  { AddressStreet: ' ' },
  { Email: 'ada' },
])('no order with %j', async changes => {
  // The request is checked before `shop.place` runs, so a refused one leaves no order behind.
  expect((await checkOut(changes)).error?.Code).toBe(-9000)
  expect(devnet.controls.shopOrders()).toEqual([])
})
