/*
 * Sets up history tests: a store with two coins and an opened account, and builders for sample
 * transactions. The store's account wallet is a mock made of the operations a test hands in. Each
 * builder spreads the test's own fields last, so a test names only what matters to it.
 */
import { TX_STATUS, TX_TYPE, type BridgeTx, type PortalTx, type ReceivedTx, type SentTx } from 'chain-sdk'
import { BTC_ID, ETH_ID } from '@/constants/tokenIds'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { createCoinStore, openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import { unShieldReducer } from '@/screens/shield/state/unShieldSlice'
import * as accountWallets from '@/services/wallet/accountWallet'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { historyReducer } from '../state/historySlice'

/** A store with ETH open, whose account answers with the given operations. */
export const createHistoryStore = (operations: object = {}) => {
  // The spy is set before the store is built and the account opened, so both meet the mock. It
  // replaces the module's export until the test or the Jest setup restores it.
  jest.spyOn(accountWallets, 'getAccountWallet').mockReturnValue({ name: 'Anon', ...operations } as never)
  const store = createCoinStore({ history: historyReducer, unShield: unShieldReducer })
  openAccount(store)
  const coins = shadeTokens({ TokenID: ETH_ID, Symbol: 'ETH' }, { TokenID: BTC_ID, Symbol: 'BTC', ShadeDecimals: 8 })
  store.dispatch(setListShadeToken(coins))
  store.dispatch(setSelectedPrivacy(ETH_ID))
  return store
}

/**
 * Shared by the sent, received and portal builders, so two of their entries have the same txId
 * unless a test overrides it.
 */
const onChain = {
  txId: 'a1',
  time: 1000,
  amount: 1_500_000_000,
  status: TX_STATUS.TXSTATUS_PENDING,
  statusStr: 'Pending',
}

export const sent = (own?: Partial<SentTx>) =>
  ({ ...onChain, txType: TX_TYPE.SEND, txTypeStr: 'Send', fee: 100, ...own }) as SentTx

export const received = (own?: Partial<ReceivedTx>) =>
  ({ ...onChain, txType: TX_TYPE.RECEIVE, txTypeStr: 'Receive', ...own }) as ReceivedTx

export const portal = (own?: Partial<PortalTx>) => ({ ...onChain, txType: TX_TYPE.SHIELDPORTAL, ...own }) as PortalTx

export const shield = (own?: Partial<BridgeTx>) => {
  // A bridge request has an `id` but no `txId`, so keyOfEntry falls back to the 7. With
  // `decentralized` at 0, bridgeItem fills in the expiry text.
  const request = { id: 7, txType: TX_TYPE.SHIELD, txTypeStr: 'Shield', isShieldTx: true, decentralized: 0, time: 1000 }
  return { ...request, status: 0, statusMessage: 'Pending', ...own } as BridgeTx
}
