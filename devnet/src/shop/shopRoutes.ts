/*
 * Answers the shop's requests for prices, accepted coins and shipping fees, and takes orders. A
 * request passes the session check first; a checkout then goes through coin, quantity and address
 * before `shop.place` stores anything. Input that breaks a rule is thrown as a `ServiceError`.
 */
import { Hono } from 'hono'
import type { Sessions } from '../api/session'
import type { CoinList } from '../coin/coinList'
import { fromUnits } from '../coin/units'
import { bodyOf, ErrorCode, reply, requiredText, ServiceError, textOf, type Body } from '../http/reply'
import type { ShipTo, Shop } from './shop'
import { acceptedCoins, DEVICE_PRICE, shippingFee } from './terms'

const MAX_QUANTITY = 5
const REQUIRED = ['FirstName', 'LastName', 'Email', 'AddressStreet', 'AddressPostalCode']
const OPTIONAL = ['AddressCity', 'AddressRegion', 'PhoneNumber']

const wrong = (message: string) => new ServiceError(ErrorCode.arguments, message)

const countryOf = (body: Body) => {
  const code = textOf(body, 'AddressCountry')
  // Capitals matter: `shippingFee` compares with 'US', 'CA' and 'MX' as written, so 'us' would be
  // charged 30 dollars instead of 0.
  if (!/^[A-Z]{2}$/.test(code)) throw wrong('AddressCountry must be a code of two capitals.')
  return code
}

const shipToOf = (body: Body): ShipTo => {
  const fields = [
    ...REQUIRED.map(key => [key, requiredText(body, key)]),
    ...OPTIONAL.map(key => [key, textOf(body, key)]),
  ]
  if (!/^[^\s@]+@[^\s@]+$/.test(textOf(body, 'Email'))) throw wrong('The email address is invalid.')
  return { ...Object.fromEntries(fields), AddressCountry: countryOf(body) }
}

/** The shop's share of the API service. */
export const shopRoutes = (shop: Shop, coins: CoinList, sessions: Sessions) => {
  const routes = new Hono()
    .use(sessions.check)
    .get('/price', c => reply(c, DEVICE_PRICE))
    .get('/tokens-support', c => reply(c, acceptedCoins(coins)))
    .post('/shipping-fee', async c => reply(c, { ShippingFee: shippingFee(countryOf(await bodyOf(c))) }))
    .post('/quorlan/checkout', async c => {
      const body = await bodyOf(c)
      // The shop divides by the price to get the amount, so a coin priced 0 can't be ordered with.
      const coin = acceptedCoins(coins).find(({ TokenID, PriceUsd }) => TokenID === body.TokenID && PriceUsd > 0)
      if (!coin) throw wrong('The shop does not take this coin.')
      const quantity = body.Quantity as number
      // The cast above checks nothing: this test is what turns away a missing quantity, the text
      // '2' and 1.5, which `BigInt` in the shop could not take.
      if (!Number.isInteger(quantity) || quantity < 1 || quantity > MAX_QUANTITY)
        throw wrong(`An order is for 1 to ${MAX_QUANTITY} devices.`)

      // `shipToOf` runs before `place` is entered, so a bad address throws while no order exists
      // yet.
      const { id, address, price, amount } = shop.place(shipToOf(body), coin, quantity)
      // TotalPrice is that of one device with its shipping; TotalAmount, in whole coins, pays for all of them.
      const TotalAmount = Number(fromUnits(BigInt(amount), coin.ShadeDecimals))
      return reply(c, { OrderID: id, Address: address, TotalPrice: price, TotalAmount })
    })

  return new Hono().route('/', routes)
}
