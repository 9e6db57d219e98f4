import { fromUnits, toUnits } from '../coin/units'
import { CurrencyType, QIV, type CoinSeed } from './coins'

/** Human amount worth some dollars, with one digit that counts; it stays the same while prices move. */
const worth = (coin: CoinSeed, usd: number): string => {
  const decimals = Math.min(coin.shadeDecimals, 8)
  const amount = Number((usd / (coin.usd || 1)).toPrecision(1))
  return fromUnits(toUnits(amount.toFixed(decimals), coin.shadeDecimals) || 1n, coin.shadeDecimals)
}

/** Least deposit and withdrawal through the bridge, in whole coins. */
export const minAmount = (coin: CoinSeed): string => worth(coin, 5)

/** What the bridge keeps of a deposit through a contract, in whole coins; other deposits are free. */
export const shieldFee = (coin: CoinSeed): string =>
  coin.tokenID === QIV || isContractCoin(coin.currencyType) ? worth(coin, 0.8) : '0'

/** Coins that the bridge takes in and pays out through contracts on the outside chain. */
export const isContractCoin = (currencyType: number): boolean =>
  [CurrencyType.eth, CurrencyType.erc20, CurrencyType.bscBnb, CurrencyType.bep20].some(type => type === currencyType)

export const isBscCoin = (currencyType: number): boolean =>
  currencyType === CurrencyType.bscBnb || currencyType === CurrencyType.bep20

/** Fee of a withdrawal in base units of QIV; a faster way exists on Ethereum only. */
export const withdrawFees = (currencyType: number): { Level1: number; Level2?: number } => {
  if (isBscCoin(currencyType)) return { Level1: 200_000_000 }
  if (isContractCoin(currencyType)) return { Level1: 1_500_000_000, Level2: 3_000_000_000 }
  return { Level1: 500_000_000 }
}

/** The portal's limits and its outside fee, in base units of the shielded coin. */
export const PORTAL = { minShield: 10_000, minUnshield: 15_000, unshieldFee: 2_500 }
