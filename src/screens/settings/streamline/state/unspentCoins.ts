/*
 * Shared basics of spending UTXOs: the limit for one transaction, the sum of a list of coins, and
 * access to the default account's address and wallet. In the sum, a coin without a Value counts as
 * 0, and an empty list gives "0".
 */
import { ACCOUNT_CONSTANT, type AccountWallet, type CoinRecord } from 'chain-sdk'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { Decimal } from '@/utils/numbers/decimal'
import type { RootState } from '@/utils/store/state'

// What consolidation and conversion share.

/** Most UTXOs that one transaction combines. */
export const MAX_NO_INPUT_DEFRAGMENT = ACCOUNT_CONSTANT.MaxInputNumberForDefragment

export const NAMELESS_COIN = 'Quorlan Token'

/** Base units, as digits. */
export const sumOfCoins = (coins: readonly Partial<CoinRecord>[]): string =>
  coins.reduce((sum, { Value }) => sum.plus(Value ?? 0), new Decimal(0)).toFixed()

/**
 * Also serves to notice a switch of account: actions compare it before and after an await.
 */
export const addressOf = (state: RootState) => defaultAccountSelector(state).PaymentAddress

export const accountWalletOf = (state: RootState): AccountWallet => {
  const accountWallet = getDefaultAccountWalletSelector(state)
  // A wallet without a name is treated as none. The streamline actions call this inside their try,
  // so the error ends as a failed check or a toast.
  if (accountWallet.name === undefined) throw new Error('Can not get account wallet!')
  return accountWallet
}
