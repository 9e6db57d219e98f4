import { fromAmount } from '../chain/amounts'
import { PrivacyVersion, QIVIDSTR } from '../constants'
import type { AccountWallet } from './AccountWallet'
import { balanceOf, followCoins } from './coinBook'
import type * as t from './types'

// Nothing of version 1 is on this chain; the conversion of such coins brings it.

/** Base units: a number while that is exact, else digits. Transactions under way already count as done. */
export const getBalance = async (
  account: AccountWallet,
  { tokenID, version }: t.TokenVersion,
): Promise<number | string> =>
  version === PrivacyVersion.ver1 ? 0 : fromAmount(balanceOf(await followCoins(account), tokenID))

export const getKeyCacheBalance = (account: AccountWallet, { tokenID, version }: t.TokenVersion): string =>
  `balance-${account.network}-${account.texts.PublicKey}-${tokenID}-${version ?? PrivacyVersion.ver2}`

/** The tokens that the account has held. QIV belongs to every account and isn't listed. */
export const getKeyInfo = async (
  account: AccountWallet,
  { version }: { version?: number } = {},
): Promise<t.KeyInfo> => {
  if (version === PrivacyVersion.ver1) return {}
  const { coins } = await followCoins(account)
  const coinindex: Record<string, number> = {}
  for (const [tokenID, unspent] of coins) if (tokenID !== QIVIDSTR) coinindex[tokenID] = unspent.size
  return { coinindex, nftindex: {} }
}
