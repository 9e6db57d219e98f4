import { isAddress } from '../hex'

/** What an outside wallet says of itself. */
export interface WalletStatus {
  accounts: string[]
  /** Absent when the wallet names no chain. */
  chainId?: number
}

export interface Session extends WalletStatus {
  bridge: string
  /** Seals every message; a secret. */
  key: string
  /** The topic that this app listens to. */
  clientId: string
  /** The topic that the wallet listens to. */
  peerId: string
  /** The topic of the first request, and the session's name in links. */
  handshakeTopic: string
  /** The wallet is an app on this phone, which a link brings to the front. */
  onThisDevice: boolean
}

/** Stands for a chain that can't be told from what the wallet said; it equals no real one. */
export const UNKNOWN_CHAIN = -1
/** Only the first is used, and a secure store takes short values only. */
const MOST_ACCOUNTS = 10

/** Reads a wallet's approval or update. What an update leaves out stays as it was. */
export const readStatus = (said: Record<string, unknown>, before: WalletStatus = { accounts: [] }): WalletStatus => ({
  accounts: Array.isArray(said['accounts'])
    ? said['accounts'].filter(isAddress).slice(0, MOST_ACCOUNTS)
    : before.accounts,
  chainId: said['chainId'] ? Number(said['chainId']) || UNKNOWN_CHAIN : before.chainId,
})

/** Nothing for a text that is no whole session on this bridge. */
export const readSession = (text: string | null, bridge: string): Session | undefined => {
  try {
    const stored = JSON.parse(text ?? '') as Session
    const topics = [stored.clientId, stored.peerId, stored.handshakeTopic]
    const isWhole = /^[0-9a-f]{64}$/.test(stored.key) && topics.every(topic => typeof topic === 'string')
    return isWhole && stored.bridge === bridge ? { ...stored, ...readStatus({ ...stored }) } : undefined
  } catch {
    return undefined
  }
}
