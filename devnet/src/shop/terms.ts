import type { CoinList, CoinRow } from '../coin/coinList'

// All prices are dollars for one device.

export const DEVICE_PRICE = 399

const ACCEPTED = ['QIV', 'BTC', 'ETH', 'USDT', 'XMR']
const PARTNERS: Record<string, number> = { ETH: 379 }

/** Of several coins with one symbol, the first of the list. */
export const acceptedCoins = (coins: CoinList): CoinRow[] => {
  const rows = coins.rows()
  return ACCEPTED.flatMap(symbol => rows.find(row => row.Symbol === symbol) ?? [])
}

export const priceIn = ({ Symbol: symbol }: CoinRow): number => PARTNERS[symbol] ?? DEVICE_PRICE

export const partnerPrices = (coins: CoinList) =>
  acceptedCoins(coins)
    .filter(coin => coin.Symbol in PARTNERS)
    .map(coin => ({ ID: coin.ID, Price: priceIn(coin) }))

export const shippingFee = (countryCode: string): number =>
  countryCode === 'US' ? 0 : ['CA', 'MX'].includes(countryCode) ? 15 : 30
