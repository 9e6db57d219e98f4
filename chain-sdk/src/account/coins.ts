import { fromAmount, sum } from '../chain/amounts'
import { MetadataType } from '../chain/requests'
import { ACCOUNT_CONSTANT, constants, PrivacyVersion, QIVIDSTR, TX_TYPE } from '../constants'
import type { AccountWallet } from './AccountWallet'
import { followCoins, forgetCoins, freeCoins } from './coinBook'
import { getKeyFollowedDefaultTokens } from './followedTokens'
import type { Coin } from './selectCoins'
import { refusePoor } from './takeCoins'
import { transact } from './transact'
import { forgetTransactions } from './transactionLog'
import type * as t from './types'

export { countCoins } from './coinBook'

/** Coins of the token that the account has spent; their serial numbers name them in received transactions. */
export const getListSpentCoinsStorage = async (account: AccountWallet, tokenID: string): Promise<t.SpentCoin[]> => {
  const { spent } = await followCoins(account)
  return (spent.get(tokenID) ?? []).map(id => ({ SerialNumber: id }))
}

const recordOf = ({ amount }: Coin): t.CoinRecord => ({ Value: amount.toString() })

/** Coins that transactions under way have taken. */
export const getCoinsInMempoolCached = async (account: AccountWallet): Promise<t.SpentCoin[]> =>
  [...(await followCoins(account)).taken.keys()].map(id => ({ SerialNumber: id }))

export const getUnspentCoinsExcludeSpendingCoins = async (
  account: AccountWallet,
  { tokenID, version }: t.TokenVersion,
): Promise<t.CoinRecord[]> => freeCoins(await followCoins(account), tokenID, version).map(recordOf)

/** Coins in the old format, which can only be converted, without those that are being converted. */
export const getUnspentCoinsV1 = async (account: AccountWallet): Promise<t.UnspentCoin[]> => {
  const book = await followCoins(account)
  return [...book.oldCoins.keys()].flatMap(tokenID => {
    const coins = freeCoins(book, tokenID, PrivacyVersion.ver1)
    const balance = fromAmount(sum(coins.map(({ amount }) => amount)))
    return coins.length ? { tokenID, balance, unspentCoins: coins.map(recordOf) } : []
  })
}

/** Old coins have no store of their own: they are forgotten with all others, by `clearAccountStorage`. */
export const removeStorageCoinsV1 = async (_account: AccountWallet): Promise<void> => {}

/**
 * Joins the smallest QIV coins, `inputsPerTx` at a time, in at most `maxTxs` transactions one after another.
 * Each costs the usual fee. Gives what was sent; nothing when there is nothing to join.
 */
export const defragmentNativeCoin = async (
  account: AccountWallet,
  _first: unknown,
  _second: unknown,
  inputsPerTx: number,
  maxTxs = 1,
): Promise<t.TxResult[]> => {
  const results: t.TxResult[] = []
  while (results.length < maxTxs) {
    const coins = freeCoins(await followCoins(account), QIVIDSTR)
    // The joined coin of the last round would only be wrapped up again.
    if (coins.length < Math.max(2, results.length ? inputsPerTx : 2)) break
    results.push(
      await transact(account, {
        outputs: [],
        inputs: free => smallest(free(QIVIDSTR), inputsPerTx),
        fee: ACCOUNT_CONSTANT.MAX_FEE_PER_TX,
        metadata: { Type: MetadataType.TRANSFER, TxType: TX_TYPE.CONSOLIDATE },
      }),
    )
  }
  return results
}

const smallest = (free: Coin[], count: number): Coin[] => {
  const coins = free
    .sort((a, b) => (a.amount < b.amount ? -1 : a.amount > b.amount ? 1 : 0))
    .slice(0, Math.min(count, constants.MAX_INPUT_PER_TX))
  // Something must be left to make a coin of.
  refusePoor(sum(coins.map(({ amount }) => amount)), BigInt(ACCOUNT_CONSTANT.MAX_FEE_PER_TX) + 1n, QIVIDSTR)
  return coins
}

/** Forgets what was read of the account's coins, or that the default tokens were followed, by the key that is given. */
export const clearAccountStorage = async (account: AccountWallet, key: string): Promise<void> => {
  if (key === account.getOTAKey()) {
    forgetCoins(account)
    forgetTransactions(account)
  } else if (key === getKeyFollowedDefaultTokens(account)) await account.services.storage?.removeItem(key)
}

/** Forgets what was read of one token; the next look reads it anew. */
export const clearCacheStorage = async (account: AccountWallet, { tokenID }: t.TokenVersion): Promise<void> => {
  forgetCoins(account)
  forgetTransactions(account, tokenID)
}
