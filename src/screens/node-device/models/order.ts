import { QIV } from '@/constants/coins'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import { MESSAGES } from '@/constants/messages'
import { QIV_ID } from '@/constants/tokenIds'
import type { ShadeTokenModel } from '@/screens/coins/models/ShadeTokenModel'
import { Decimal } from '@/utils/numbers/decimal'

export const MAX_QUANTITY = 5

/** A coin that the shop takes. */
export type ShopCoin = ShadeTokenModel & { tokenId: string; symbol: string; shadeDecimals: number }

/** The dollars that a device costs in the coin whose `id` is `ID`. */
export interface PartnerPrice {
  ID: number
  Price: number
}

export interface OrderFee {
  /** The coin that it is paid in. */
  id: string
  value: number
  coin: { symbol: string; shadeDecimals: number }
}

/** The chain takes its fee in QIV, whatever is sent. */
export const ORDER_FEE: OrderFee = { id: QIV_ID, value: MAX_FEE_PER_TX, coin: QIV }

/** Base units; null while they aren't known. */
export interface Balances {
  qivBalance: number | null
  coinBalance: number | null
}

export interface PlacedOrder {
  orderId: string
  paymentAddress: string
  /** Base units of the coin. */
  amount: number
  coin: ShopCoin
  /** Dollars for one coin, ready to be shown. */
  exchangeRate: string
  fee: OrderFee
}

interface Offer {
  unitPrice: number
  shippingFee: number
  quantity: number
  coin?: Pick<ShopCoin, 'priceUsd' | 'shadeDecimals'>
}

/** Rounded so that the coins never fall short of the dollars. A coin without a price has no total. */
export const orderTotals = ({ unitPrice, shippingFee, quantity, coin }: Offer) => {
  const dollars = new Decimal(unitPrice).plus(shippingFee).times(quantity)
  const decimals = coin?.shadeDecimals ?? 0
  const price = new Decimal(coin?.priceUsd ?? 0).decimalPlaces(decimals, Decimal.ROUND_DOWN)
  if (!price.isFinite() || !price.gt(0)) return { dollars }
  return { dollars, inCoin: { price, total: dollars.div(price).decimalPlaces(decimals, Decimal.ROUND_UP) } }
}

/** What leaves the account in the order's coin. */
export const amountPayable = ({ amount, coin, fee }: PlacedOrder): number =>
  amount + (fee.id === coin.tokenId ? fee.value : 0)

/** Why the account can't pay the order; empty when it can. */
export const shortfallOf = (order: PlacedOrder & Balances): string => {
  if ((order.coinBalance ?? 0) < amountPayable(order)) return MESSAGES.INSUFFICIENT_BALANCE
  return (order.qivBalance ?? 0) < order.fee.value ? MESSAGES.NOT_ENOUGH_NETWORK_FEE : ''
}
