import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { getNodePrice, getShadeTokenSupportForBuyingDevice, orderApi } from '@/screens/node/api/orderApi'
import { checkPaymentAddress } from '@/services/wallet/paymentAddress'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { ORDER_FEE, type PartnerPrice, type PlacedOrder, type ShopCoin } from '../models/order'
import type { ShipAddress } from '../models/shipAddress'

// The shop's answers, checked: whatever can't be read fails like a request that got none.

const RATE_DECIMALS = 9

const unreadable = () => new Error(UNREADABLE_ANSWER)

const isDollars = (value: unknown): value is number => Number.isFinite(value) && (value as number) >= 0

export const fetchBasePrice = async (): Promise<number> => {
  const price: unknown = await getNodePrice()
  if (!isDollars(price)) throw unreadable()
  return price
}

export const fetchShopCoins = async (): Promise<ShopCoin[]> =>
  (await getShadeTokenSupportForBuyingDevice()).filter(
    (coin): coin is ShopCoin =>
      typeof coin.tokenId === 'string' &&
      typeof coin.symbol === 'string' &&
      Number.isInteger(coin.shadeDecimals) &&
      coin.shadeDecimals! >= 0,
  )

/** What the service leaves empty is absent. */
export const fetchShopTerms = async (): Promise<{ partners?: PartnerPrice[]; shipInfo?: string }> => {
  const { BuyNodeShadeTokensPartner: partners, MinerShipInfo: shipInfo } = (await orderApi.getSystemConfig()) ?? {}
  return {
    partners: partners ? (JSON.parse(partners) as PartnerPrice[]).filter(({ Price }) => isDollars(Price)) : undefined,
    shipInfo: shipInfo && typeof shipInfo === 'string' ? shipInfo : undefined,
  }
}

export const fetchShippingFee = async (contact: ShipAddress, tokenId: string): Promise<number> => {
  const { city = '', countryCode = '', postalCode = '', region = '', address = '' } = contact
  const answer = await orderApi.getShippingFee(city, countryCode, postalCode, region, address, tokenId)
  const fee: unknown = answer && typeof answer === 'object' ? (answer.ShippingFee ?? 0) : undefined
  if (!isDollars(fee)) throw unreadable()
  return fee
}

/** Places an order. It binds nobody until it is paid. */
export const placeOrder = async (contact: ShipAddress, coin: ShopCoin, quantity: number): Promise<PlacedOrder> => {
  const { email = '', countryCode = '', address = '', city = '', region = '', postalCode = '' } = contact
  const { phone, lastName = '', firstName = '' } = contact
  const answer = await orderApi.checkOutOrder(
    email,
    countryCode,
    address,
    city,
    region,
    postalCode,
    phone,
    coin.tokenId,
    quantity,
    lastName,
    firstName,
  )
  const { OrderID, Address, TotalPrice, TotalAmount } = answer ?? {}
  // Not read as typed text: a service writes a decimal point whatever the user's separators are.
  const coins = new Decimal(TotalAmount ?? NaN)
  const amount = coins.shiftedBy(coin.shadeDecimals).integerValue(Decimal.ROUND_DOWN).toNumber()
  const rate = new Decimal(TotalPrice ?? NaN).times(quantity).div(coins)
  const isPayable = Number.isSafeInteger(amount + ORDER_FEE.value) && amount > 0 && rate.isFinite()
  if (!isPayable || !OrderID || typeof OrderID === 'object' || !Address || !checkPaymentAddress(Address))
    throw unreadable()

  const exchangeRate = String(formatUtils.amountFull(rate.decimalPlaces(RATE_DECIMALS, Decimal.ROUND_DOWN), 0))
  return { orderId: String(OrderID), paymentAddress: Address, amount, coin, exchangeRate, fee: ORDER_FEE }
}
