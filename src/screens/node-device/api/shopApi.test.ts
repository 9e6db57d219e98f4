import { BURNER_ADDRESS as Address } from 'chain-sdk/protocol'
import { apiServiceClient } from '@/services/apiServiceClient'
import type { ShopCoin } from '../models/order'
import { placeOrder } from './shopApi'

const coin = { tokenId: 'usdt', symbol: 'USDT', shadeDecimals: 6 } as ShopCoin
const order = (fields = {}) => {
  const answer = { OrderID: 7, Address, TotalPrice: '399', TotalAmount: '798.000001', ...fields }
  jest.spyOn(apiServiceClient, 'post').mockResolvedValue(answer)
  return placeOrder({}, coin, 2)
}

test('an order is paid as the shop has written it', async () => {
  expect(await order()).toMatchObject({
    orderId: '7',
    paymentAddress: Address,
    amount: 798_000_001,
  })
})

test.each([
  { OrderID: '' },
  { OrderID: { id: 7 } },
  { Address: 'nowhere' },
  { TotalPrice: 'soon' },
  { TotalAmount: '-1' },
  { TotalAmount: '0.0000009' },
  { TotalAmount: 1e10 },
])('an order with %j can’t be paid', async fields => {
  await expect(order(fields)).rejects.toThrow('can’t read')
})
