import { sum } from '../chain/amounts'
import { MetadataType } from '../chain/requests'
import { ACCOUNT_CONSTANT, constants, QIVIDSTR, TX_TYPE } from '../constants'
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

/** Coins in the old format, which can only be converted. None is listed until the app can convert them. */
export const getUnspentCoinsV1 = async (_account: AccountWallet): Promise<t.UnspentCoin[]> => []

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
