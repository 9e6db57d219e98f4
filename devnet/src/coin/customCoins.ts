/*
 * Joins what the chain knows of minted coins with what their owners tell about them. Opening it
 * first mints the seed coins that the chain lacks, then gives functions that read and write two
 * tables, one for descriptions and one for logos, both keyed by token id. The chain decides
 * whether a coin exists, and a description only adds to that. Shielded coins and QIV are kept out,
 * as the coin list describes those.
 */
import { newServiceAddress } from '../bridge/serviceAddress'
import type { Chain } from '../chain/types'
import { CUSTOM_COINS, QIV } from '../seed/coins'
import type { Records } from '../store/records'
import type { CoinList } from './coinList'
import { wireAmount } from './units'

/** What the owner of a minted coin tells about it. */
export interface CoinInfo {
  /** user who told it first; nobody else may change it */
  userID: number
  name: string
  symbol: string
  description: string
  ownerName: string
  ownerEmail: string
  ownerWebsite: string
  ownerAddress: string
  showOwnerAddress: boolean
  verified: boolean
  createdAt: number
}

export type CustomCoins = ReturnType<typeof openCustomCoins>

/** Coins minted on the Quorlan chain itself: the ledger knows that they exist, the owners what they are for. */
export const openCustomCoins = (chain: Chain, records: Records, coins: CoinList, now: () => number) => {
  const infos = records.table<CoinInfo>('customCoins')
  // PNG files as base64 text, which `describe` encodes and `logo` decodes.
  const logos = records.table<string>('logos')

  for (const { tokenID, supply, name, symbol, ...about } of CUSTOM_COINS) {
    // The chain is asked, not the tables, so a restart neither mints the supply again nor
    // overwrites what was told since.
    if (chain.token(tokenID)) continue
    const ownerAddress = newServiceAddress()
    // Name and symbol go along because the chain sees this coin for the first time.
    chain.deposit({ address: ownerAddress, tokenID, amount: supply, name, symbol })
    // Seed coins belong to user 0.
    infos.set(tokenID, { ...about, name, symbol, userID: 0, ownerAddress, showOwnerAddress: true, createdAt: now() })
  }

  // Gives nothing for an unknown token, QIV or a shielded coin. A coin without a description still
  // gets a row, with the name, symbol and time of the chain and empty texts for the rest.
  const row = (tokenID: string, userID: number, origin: string) => {
    const token = chain.token(tokenID)
    if (!token || token.id === QIV || coins.find(token.id)) return undefined
    const info = infos.get(token.id)
    const time = new Date(info?.createdAt ?? token.time).toISOString()
    // An empty name or symbol falls back to that of the chain too, hence `||` there and `??`
    // elsewhere. Without a description `IsOwner` is false for everyone, as no user id equals
    // undefined.
    return {
      TokenID: token.id,
      CreatedAt: time,
      UpdatedAt: time,
      DeletedAt: null,
      Image: logos.get(token.id) ? `${origin}/icons/coins/${token.id}.png` : '',
      IsPrivacy: true,
      Name: info?.name || token.name,
      Symbol: info?.symbol || token.symbol,
      UserID: info?.userID ?? 0,
      OwnerAddress: info?.showOwnerAddress ? info.ownerAddress : '',
      Description: info?.description ?? '',
      ShowOwnerAddress: info?.showOwnerAddress ? 1 : 0,
      IsOwner: info?.userID === userID,
      OwnerName: info?.ownerName ?? '',
      OwnerEmail: info?.ownerEmail ?? '',
      OwnerWebsite: info?.ownerWebsite ?? '',
      Amount: wireAmount(token.supply),
      Verified: !!info?.verified,
    }
  }

  return {
    row,
    // An empty list in place of a missing row makes `flatMap` drop that token.
    rows: (userID: number, origin: string) => chain.tokens().flatMap(token => row(token.id, userID, origin) ?? []),
    info: (tokenID: string) => infos.get(tokenID),
    // Replaces the whole description, so `info` must be complete; without a `logo` the earlier
    // picture stays.
    describe: (tokenID: string, info: CoinInfo, logo?: Uint8Array) => {
      if (logo) logos.set(tokenID, Buffer.from(logo).toString('base64'))
      infos.set(tokenID, info)
    },
    logo: (tokenID: string): Buffer | undefined => {
      const text = logos.get(tokenID)
      return text === undefined ? undefined : Buffer.from(text, 'base64')
    },
  }
}
