import type { StoredTx } from 'chain-sdk'
import { tokenService } from '@/screens/coins/api/tokenService'
import { selectedPrivacy, selectedPrivacyByFollowedSelector } from '@/screens/coins/state/coinLookup'
import {
  defaultAccountNameSelector,
  defaultAccountSelector,
  signPublicKeyEncodeSelector,
} from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { walletManager } from '@/services/wallet/walletManager'
import type { RootState, Thunk } from '@/utils/store/state'
import { getshadeTokenHistory } from '../api/bridgeHistoryApi'
import type { BridgeHistory } from '../models/BridgeHistoryModel'

// What the token slice's history and the report are made from. The coin screen has the `history` slice instead.

const walletOf = (state: RootState, accountName: string | null | undefined) => {
  const wallet = walletSelector(state)
  if (!wallet) throw new Error('Wallet is not exist to load history')
  if (!accountName) throw new Error('Account is not exist to load history')
  return wallet
}

const storedOfToken = async (state: RootState, token?: { id?: string }) => {
  const account = defaultAccountSelector(state)
  return tokenService.getTokenHistory({ wallet: walletOf(state, account.name), account, token })
}

/** The account's stored transactions of the opened coin, which it must follow. */
export const loadTokenHistory = (): Thunk<Promise<StoredTx[]>> => (_dispatch, getState) =>
  storedOfToken(getState(), selectedPrivacyByFollowedSelector(getState()))

/** The same for any coin; empty after a failure, which only `onFailure` hears of. */
export const loadTokenHistoryWithToken =
  (token?: { id?: string }, onFailure?: (error: unknown) => void): Thunk<Promise<StoredTx[]>> =>
  (_dispatch, getState) =>
    storedOfToken(getState(), token).catch((error: unknown) => {
      onFailure?.(error)
      return []
    })

/** The account's stored transactions of QIV. */
export const loadAccountHistory = (): Thunk<Promise<StoredTx[]>> => async (_dispatch, getState) => {
  const name = defaultAccountNameSelector(getState())
  return walletManager.loadHistoryByAccount(walletOf(getState(), name), name!)
}

/** Shields and unshields of the opened coin; nothing for a coin that isn't bridged. */
export const getHistoryFromApi = (): Thunk<Promise<BridgeHistory[] | undefined>> => async (_dispatch, getState) => {
  const { isWithdrawable, isDeposable, paymentAddress, tokenId } = selectedPrivacy(getState())
  if (!isWithdrawable || !isDeposable) return undefined
  return getshadeTokenHistory({ paymentAddress, tokenId, signPublicKeyEncode: signPublicKeyEncodeSelector(getState()) })
}
