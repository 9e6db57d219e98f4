import type { UnknownAction } from 'redux'
import type { Wallet } from 'chain-sdk'
import { genNamspace } from '@/utils/store/genNamspace'
import type { RootState } from '@/utils/store/state'

/**
 * The wallet of the current keychain: the very object that the keychain's record holds, so what the chain library
 * changes in it shows in both. Nothing is drawn again for such a change.
 */
export type WalletState = Wallet | null

declare module '@/utils/store/state' {
  interface RootState {
    wallet: WalletState
  }
}

const typeOf = genNamspace('WALLET')

export const WALLET_TYPES = { SET: typeOf('SET'), REMOVE: typeOf('REMOVE') } as const

export const setWallet = (wallet: Wallet) => {
  if (!wallet) throw new Error('Wallet object is required')
  return { type: WALLET_TYPES.SET, data: wallet }
}

export const removeWallet = () => ({ type: WALLET_TYPES.REMOVE })

export const walletReducer = (state: WalletState = null, action: UnknownAction): WalletState => {
  if (action.type === WALLET_TYPES.SET) return action.data as Wallet
  if (action.type === WALLET_TYPES.REMOVE) return null
  return state
}

export const walletSelector = (state: RootState): WalletState => state.wallet ?? null
