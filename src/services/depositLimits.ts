import { apiServiceClient } from './apiServiceClient'

interface ServerLimit {
  TokenID: string
  Symbol?: string
  ShadeSymbol?: string
  MinAmount?: string | number
  MaxAmount?: string | number
}

/** Amounts in whole coins. */
interface Limit {
  tokenId: string
  symbol?: string
  shadeSymbol?: string
  minAmount?: string | number
  maxAmount?: string | number
}

let limits: Limit[] | undefined

const fetchLimits = async (): Promise<Limit[]> => {
  const reply = await apiServiceClient.get<ServerLimit[]>('service/min-max-amount')
  if (!Array.isArray(reply))
    throw new Error('The list of smallest and largest amounts could not be read. Please try again.')
  return reply.map(({ TokenID, Symbol, ShadeSymbol, MinAmount, MaxAmount }) => ({
    tokenId: TokenID,
    symbol: Symbol,
    shadeSymbol: ShadeSymbol,
    minAmount: MinAmount,
    maxAmount: MaxAmount,
  }))
}

/** Anything but a positive number means that there is no limit. */
const toLimit = (value: string | number | undefined): number | null => {
  const amount = Number(value)
  return Number.isFinite(amount) && amount > 0 ? amount : null
}

/** The smallest and largest amount that the bridge takes of a coin, in whole coins; null where it has no limit. */
export const getMinMaxDepositAmount = async (tokenId: string): Promise<[min: number | null, max: number | null]> => {
  limits ??= await fetchLimits()
  const limit = limits.find(entry => entry.tokenId === tokenId)
  return [toLimit(limit?.minAmount), toLimit(limit?.maxAmount)]
}

export const getMinMaxWithdrawAmount = getMinMaxDepositAmount
