import { PRIORITY_LIST } from '@/constants/bigCoins'
import { QIV } from '@/constants/coins'
import { CONSTANT_COMMONS } from '@/constants/commons'
import type { CustomTokenModel } from './CustomTokenModel'
import type { ShadeTokenModel } from './ShadeTokenModel'

const { ETH_TOKEN_ADDRESS, PRIVATE_TOKEN_CURRENCY_TYPE } = CONSTANT_COMMONS

/** The most decimals that an amount in the wallet has. */
const MOST_DECIMALS = 9
/** Place of all coins that the priority list doesn't name. */
const LAST_PLACE = 100

type SourceRow = Partial<CustomTokenModel> | Partial<ShadeTokenModel>

/** One row of the merged list: the source's fields with these over them. */
export type MergedToken = Omit<SourceRow, keyof Overlay> & Overlay

interface Overlay {
  id?: string
  /** On the coin's own chain. */
  address?: string
  shadeDecimals: number
  decimals?: number
  /** The coin service knows the coin. */
  hasIcon: boolean
  symbol?: string
  displayName: string
  name?: string
  isVerified: boolean
  currencyType?: number
}

const idOf = (row: SourceRow) => ('tokenId' in row && row.tokenId) || (row.id as string | undefined)

const merge = (id: string | undefined, row: SourceRow, record: ShadeTokenModel | undefined): MergedToken => {
  const symbol = record?.symbol || row.symbol
  return {
    ...row,
    id,
    address: record && (record.address || record.contractId),
    shadeDecimals: Math.min(record?.shadeDecimals || 0, MOST_DECIMALS),
    decimals: record?.decimals,
    hasIcon: !!record,
    symbol,
    displayName: record ? `Privacy ${symbol}` : `Quorlan ${row.name}`,
    name: record ? record.name : row.name,
    isVerified: !!(row.verified || record?.verified),
    currencyType: record?.currencyType,
  }
}

const placeOf = ({ id }: MergedToken) => {
  const place = PRIORITY_LIST.indexOf(id ?? '')
  return place < 0 ? LAST_PLACE : place
}

/** A missing symbol comes last. */
const compareSymbols = (one?: string, other?: string) => {
  if (one === other) return 0
  return other === undefined || (one !== undefined && one < other) ? -1 : 1
}

/** Coins that the coin service knows come first; then the priority list decides, then the symbol. */
const inListOrder = (tokens: readonly MergedToken[]) =>
  tokens
    .map(token => ({
      token,
      known: Number(token.hasIcon),
      place: placeOf(token),
      symbol: token.symbol?.toLowerCase?.(),
    }))
    .sort(
      (one, other) => other.known - one.known || one.place - other.place || compareSymbols(one.symbol, other.symbol),
    )
    .map(({ token }) => token)

/**
 * One list of the coins minted on the chain and those of the coin service, QIV first, then the well-known ones.
 * The coin service's ETH record itself gets the zero address, which stands for ETH in bridge deposits.
 */
export const mergeTokens = (
  chainTokens: readonly SourceRow[],
  shadeTokens: readonly ShadeTokenModel[],
): [typeof QIV, ...MergedToken[]] => {
  const records = new Map<string | undefined, ShadeTokenModel>()
  for (const record of shadeTokens) {
    if (!records.has(record.tokenId)) records.set(record.tokenId, record)
    if (record.symbol === 'ETH' && record.currencyType === PRIVATE_TOKEN_CURRENCY_TYPE.ETH) {
      record.address = ETH_TOKEN_ADDRESS
    }
  }
  const rows = new Map<string | undefined, SourceRow>()
  for (const row of [...chainTokens, ...shadeTokens]) if (!rows.has(idOf(row))) rows.set(idOf(row), row)

  const merged = [...rows].map(([id, row]) => merge(id, row, records.get(id)))
  return [QIV, ...inListOrder(merged)]
}

/** A table of the rows by id; of several with one id the last counts. */
export const flatTokens = <Row extends { id?: string }>(rows: readonly Row[]): Record<string, Row> =>
  Object.fromEntries(rows.map(row => [row.id, row]))
