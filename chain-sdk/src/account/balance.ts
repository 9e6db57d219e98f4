import { fromAmount, sum } from '../chain/amounts'
import { PrivacyVersion, QIVIDSTR } from '../constants'
import type { AccountWallet } from './AccountWallet'
import { balanceOf, followCoins, freeCoins } from './coinBook'
import type * as t from './types'

/** Base units: a number while that is exact, else digits. Transactions under way already count as done. */
export const getBalance = async (
  account: AccountWallet,
  { tokenID, version }: t.TokenVersion,
): Promise<number | string> => {
  const book = await followCoins(account)
  if (version !== PrivacyVersion.ver1) return fromAmount(balanceOf(book, tokenID))
  return fromAmount(sum(freeCoins(book, tokenID, version).map(({ amount }) => amount)))
}

/** Of many tokens at one moment: the chain is asked once for all of them. */
export const getBalances = async (
  account: AccountWallet,
  { tokenIDs }: { tokenIDs: readonly string[] },
): Promise<(number | string)[]> => {
  const book = await followCoins(account)
  return tokenIDs.map(tokenID => fromAmount(balanceOf(book, tokenID)))
}

export const getKeyCacheBalance = (account: AccountWallet, { tokenID, version }: t.TokenVersion): string =>
  `balance-${account.network}-${account.texts.PublicKey}-${tokenID}-${version ?? PrivacyVersion.ver2}`

/** The tokens that the account has held, and apart from them its tickets. QIV belongs to every account and isn't listed. */
export const getKeyInfo = async (
  account: AccountWallet,
  { version }: { version?: number } = {},
): Promise<t.KeyInfo> => {
  if (version === PrivacyVersion.ver1) return {}
  const { coins, tickets } = await followCoins(account)
  const nftindex = Object.fromEntries(tickets.map(id => [id, 1]))
  const coinindex: Record<string, number> = {}
  for (const [tokenID, unspent] of coins)
    if (tokenID !== QIVIDSTR && !nftindex[tokenID]) coinindex[tokenID] = unspent.size
  return { coinindex, nftindex }
}
