import { sum } from 'chain-sdk/protocol'
import { newServiceAddress } from '../bridge/serviceAddress'
import type { Chain } from '../chain/types'
import type { CoinRow } from '../coin/coinList'
import { toUnits } from '../coin/units'
import type { Records } from '../store/records'
import { priceIn, shippingFee } from './terms'

/** The buyer's name and address, by the fields of the request. */
export type ShipTo = { AddressCountry: string } & Record<string, string>

interface Order {
  id: string
  /** made for this order alone */
  address: string
  tokenID: string
  /** base units */
  amount: string
  quantity: number
  /** dollars for one device, shipped */
  price: number
  shipTo: ShipTo
}

export type Shop = ReturnType<typeof openShop>

/** Base units that are worth the dollars at least, at the coin's price cut to its decimals. */
const unitsFor = (dollars: number, { PriceUsd, ShadeDecimals }: CoinRow) => {
  const price = toUnits(PriceUsd.toFixed(9), ShadeDecimals)!
  return (BigInt(dollars) * 10n ** BigInt(2 * ShadeDecimals) + price - 1n) / price
}

/** The shop for node devices. It keeps the orders; whether one is paid, only the chain says. */
export const openShop = (chain: Chain, records: Records) => {
  const orders = records.table<Order>('orders')

  const receivedFor = ({ address, tokenID }: Order) => {
    const owner = chain.publicKeyOf(address)
    const outputs = chain.transactionsOf(address).flatMap(tx => (tx.status === 'confirmed' ? tx.outputs : []))
    return sum(outputs.filter(coin => coin.publicKey === owner && coin.tokenID === tokenID).map(coin => coin.amount))
  }

  return {
    place: (shipTo: ShipTo, coin: CoinRow, quantity: number): Order => {
      const id = `ND-${100_001 + orders.values().length}`
      const price = priceIn(coin) + shippingFee(shipTo.AddressCountry)
      const amount = String(unitsFor(price * quantity, coin))
      const order = { id, address: newServiceAddress(), tokenID: coin.TokenID, amount, quantity, price, shipTo }
      orders.set(id, order)
      return order
    },
    /** Oldest first. */
    orders: () =>
      orders.values().map(order => {
        const received = receivedFor(order)
        return { ...order, received: String(received), isPaid: received >= BigInt(order.amount) }
      }),
  }
}
