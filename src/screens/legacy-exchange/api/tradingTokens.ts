/*
 * Fetches the coin list at the given path and turns each row into a `TradingTokenModel`. The rows
 * don't say which exchange they belong to, so the caller's `protocol` is put on each coin; the
 * services for Kyber and 0x differ only in these two arguments.
 */
import { apiServiceClient } from '@/services/apiServiceClient'
import { TradingTokenModel } from '../models/TradingTokenModel'

interface Row {
  ID: string
  ContractID: string
  Name: string
  Symbol: string
  Decimals: number
  ShadeDecimals: number
}

/** The coins of one outside exchange. */
export const getTradingTokens = async (path: string, protocol: string): Promise<TradingTokenModel[]> =>
  (await apiServiceClient.get<Row[]>(path)).map(
    row =>
      new TradingTokenModel({
        id: row.ID,
        address: row.ContractID,
        name: row.Name,
        symbol: row.Symbol,
        decimals: row.Decimals,
        shadeDecimals: row.ShadeDecimals,
        protocol,
      }),
  )
