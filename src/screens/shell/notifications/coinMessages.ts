import { noteCoinsMoved } from 'chain-sdk'
import { routeNames } from '@/constants/routeNames'
import { selectedPrivacyTokenID } from '@/screens/coins/state/coinLookup'
import { listedCoinIds, readBalances } from '@/screens/coins/state/loadBalance'
import { actionFetch, actionFetchTx } from '@/screens/history/state/historyActions'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { inBackground } from '@/utils/async/inBackground'
import { currentScreenSelector } from '@/utils/navigation/navigationSlice'
import type { Thunk } from '@/utils/store/state'
import type { AppNotification } from './normalizedData'

const ABOUT_COINS: ReadonlySet<string> = new Set([
  'withdraw-coin',
  'withdraw-success',
  'balance-update',
  'deposit-update',
])

/** Whether it tells of an account’s coins. Opened, it shows the coin. */
export const isAboutCoin = ({ type }: AppNotification): boolean => ABOUT_COINS.has(type)

/** Reads coins of the account in use anew. Sets no loading mark and follows none of them. */
export const updateCoins =
  (tokenIds: readonly string[]): Thunk =>
  (dispatch, getState) => {
    // Nothing that is cached counts now, nor for some minutes: the user's node may be a block behind the message.
    noteCoinsMoved()
    void dispatch(readBalances(tokenIds))
    const state = getState()
    if (!tokenIds.includes(selectedPrivacyTokenID(state) ?? '')) return
    // Any other time the coin's screen reads its history itself, when it comes to the front.
    const screen = currentScreenSelector(state)
    if (screen === routeNames.WalletDetail) inBackground(dispatch(actionFetch({ isQuiet: true })))
    if (screen === routeNames.TxHistoryDetail) inBackground(dispatch(actionFetchTx()))
  }

/** Many messages can arrive at once, and one of them in two forms. */
const GATHER_FOR = 300
const arrived = new Set<string>()

/** For a message that arrives while the app is open. An account that isn't in use reads its coins when it is chosen. */
export const noteArrival =
  (notification: AppNotification): Thunk =>
  (dispatch, getState) => {
    const { PublicKeyCheckEncode: own } = defaultAccountSelector(getState())
    // One that names no account is opened in the one in use.
    if (!isAboutCoin(notification) || !own || ![own, ''].includes(notification.publicKey)) return
    if (!arrived.size) {
      setTimeout(() => {
        dispatch(updateCoins([...arrived]))
        arrived.clear()
      }, GATHER_FOR)
    }
    arrived.add(notification.tokenId)
  }

/** For a return to the app: messages that came meanwhile were shown by the system, which told the wallet nothing. */
export const noteReturn = (): Thunk => (dispatch, getState) => {
  const state = getState()
  if (defaultAccountSelector(state).PublicKeyCheckEncode) dispatch(updateCoins(listedCoinIds(state)))
}
