import { CONSTANT_COMMONS } from '@/constants/commons'

/** Every value is encoded: a coin's symbol is whatever its maker chose. */
export const withQuery = (path: string, values: Record<string, unknown>): string =>
  `${path}?${Object.entries(values)
    .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
    .join('&')}`

/** A coin that outside exchanges trade. */
export interface OutsideToken {
  id?: string
  symbol?: string
  /** of its contract on Ethereum */
  address?: string
  /** on Ethereum */
  decimals?: number
  shadeDecimals?: number
}

const ZERO_ADDRESS = `0x${'0'.repeat(40)}`

const addressOf = ({ symbol, address }: OutsideToken) =>
  symbol === CONSTANT_COMMONS.CRYPTO_SYMBOL.ETH ? ZERO_ADDRESS : address

export const ratePath = (source: OutsideToken, destination: OutsideToken, amount: Record<string, unknown>): string =>
  withQuery('uniswap/rate', { SrcToken: addressOf(source), DestToken: addressOf(destination), ...amount })
