import { areBalancesSettling, PrivacyVersion, Validator, type AccountWallet } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { cache, cacheUnshared, clearAllCaches, clearCache, EXPIRED_TIME } from '@/services/memoryCache'
import { Decimal } from '@/utils/numbers/decimal'
import { accountOperation, type AccountRequest } from '../accountOperation'
import type { MaybeAccount, MaybeWallet } from '../accountRecord'
import { getAccount } from '../accountWallet'
import { getShadeDexV3Instance } from '../shadeDexV3'

export interface BalanceRequest extends AccountRequest {
  tokenID: string
  version?: number
}

/**
 * Balance of one coin in base units. The chain is asked once in 40 seconds, however many screens show it; but every
 * time in the minutes after a payment, which outlast whatever was cached before it.
 */
export const getBalance = accountOperation<BalanceRequest, number>(
  {
    label: 'getBalance-',
    checks: { account: 'required', wallet: 'required', tokenID: 'required string', version: 'number' },
  },
  async (accountWallet, { tokenID, version }) => {
    const coin = { tokenID, version: version || PrivacyVersion.ver2 }
    const read = () => accountWallet.getBalance(coin)
    const balance = await (areBalancesSettling() ? read() : cacheUnshared(accountWallet.getKeyCacheBalance(coin), read))
    return new Decimal(balance).toNumber()
  },
)

export interface BalancesRequest extends AccountRequest {
  tokenIDs: readonly string[]
}

/**
 * Balances of many coins by one look at the chain, whatever is cached. What was cached gives way to them, so that no
 * other screen shows an older balance.
 */
export const getBalances = accountOperation<BalancesRequest, ReadonlyMap<string, number>>(
  { label: 'getBalances-', checks: { account: 'required', wallet: 'required', tokenIDs: 'required array' } },
  async (accountWallet, { tokenIDs }) => {
    const amounts = await accountWallet.getBalances({ tokenIDs })
    const isKept = !areBalancesSettling()
    const balances = new Map<string, number>()
    for (const [i, tokenID] of tokenIDs.entries()) {
      const key = accountWallet.getKeyCacheBalance({ tokenID, version: PrivacyVersion.ver2 })
      // As with a single balance, nothing isn't kept: whoever waits for a first coin asks again.
      if (isKept && amounts[i]) cache(key, amounts[i], EXPIRED_TIME)
      else clearCache(key)
      balances.set(tokenID, new Decimal(amounts[i]!).toNumber())
    }
    return balances
  },
)

const clearStored = async (accountWallet: AccountWallet, version: number) => {
  const { coinindex = {}, nftindex = {} } = (await accountWallet.getKeyInfo({ version })) ?? {}
  const exchange = await getShadeDexV3Instance({ account: accountWallet })
  if (!exchange) throw new Error('The exchange can’t be reached. Please try again later.')
  const clearings = [
    accountWallet.removeStorageCoinsV1(),
    accountWallet.clearAccountStorage(accountWallet.getOTAKey()),
    accountWallet.clearAccountStorage(accountWallet.getKeyFollowedDefaultTokens()),
    exchange.clearStorage(exchange.getKeyFollowedDefaultPools()),
    exchange.clearStorage(exchange.getKeyFollowPools()),
  ]
  clearAllCaches()
  for (const tokenID of [...Object.keys(nftindex), ...Object.keys(coinindex)]) {
    clearings.push(accountWallet.clearCacheStorage({ tokenID, version }))
  }
  await Promise.all(clearings)
}

/**
 * Forgets everything that is kept of the account's coins, and the whole memory cache with it. Never fails: the user
 * sees what went wrong.
 */
export const removeCacheBalance = async (
  account: MaybeAccount,
  wallet: MaybeWallet,
  version: number = PrivacyVersion.ver2,
): Promise<void> => {
  try {
    new Validator('wallet', wallet).object()
    new Validator('defaultAccount', account).object()
    await clearStored(await getAccount(account, wallet), version)
  } catch (error) {
    new ExHandler(error).showErrorToast()
  }
}
