import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { selectedPrivacySelector } from '@/screens/coins/state/coinLookup'
import { actionAddFollowToken } from '@/screens/coins/state/tokenActions'
import {
  isLoadingAllMasterKeyAccountSelector,
  listAllMasterKeyAccounts,
  masterKeysSelector,
} from '@/screens/wallet/state/master-key/masterKeySelectors'
import { showInfo } from '@/services/toast'
import { sleep } from '@/utils/async/wait'
import { uncheckedRoute } from '@/utils/navigation/routeParams'
import type { ScreenNavigation } from '@/utils/navigation/useNavigation'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import type { Thunk } from '@/utils/store/state'
import { walletAccess } from '@/utils/store/walletAccess'
import { pinSelector } from '../state/pin/pinSlice'
import type { AppNotification } from './normalizedData'

type Navigation = Pick<ScreenNavigation, 'navigate'>

/**
 * What no message may set. `init` makes the screens of the keychains start the wallet's first list. The navigators read
 * the next two as records: a text there breaks a navigator, and with it every screen. All others say what a form pays.
 */
const RESERVED: readonly unknown[] = [
  ...['init', 'params', 'state'],
  ...['toAddress', 'amount', 'inputText', 'inputTokenId', 'outputTokenId', 'outputValue', 'payOnOrigin', 'isQiv'],
]

/**
 * Parameters of a screen from "a=1&b=2"; the values stay texts. The keypad's route as a value is left out: navigators
 * and screens open routes that their parameters name.
 */
const parseParams = (text: string): Record<string, string | undefined> =>
  Object.fromEntries(
    text
      .split('&')
      .filter(Boolean)
      .map(pair => pair.split('=').slice(0, 2))
      .filter(([name, value]) => !RESERVED.includes(name) && value !== routeNames.AddPin),
  )

/**
 * Makes the account that the message is about the current one. A message that started the app comes before all
 * accounts are loaded: opened without its account, it would show another one's coins.
 */
const switchToAccount =
  (publicKey: string): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const find = () => listAllMasterKeyAccounts(getState()).find(account => account.PublicKeyCheckEncode === publicKey)
    if (!publicKey) return
    while (!find() && isLoadingAllMasterKeyAccountSelector(getState())) await sleep(100)
    const account = find()
    if (!account) return
    await dispatch(walletAccess.switchMasterKey(account.MasterKeyName, walletAccess.getAccountName(account)))
  }

const openCoin =
  (tokenId: string, { navigate }: Navigation): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { isToken, isMainCrypto } = selectedPrivacySelector.getPrivacyDataByTokenID(getState())(tokenId)
    dispatch(setSelectedPrivacy(tokenId))
    if (pinSelector(getState()).pin) {
      navigate(routeNames.AddPin, { action: 'login', redirectRoute: routeNames.WalletDetail })
    } else {
      navigate(routeNames.WalletDetail)
    }
    if (isToken && !isMainCrypto) await dispatch(actionAddFollowToken(tokenId))
  }

const open = async (
  { type, tokenId, screen, screenParams }: AppNotification,
  navigation: Navigation,
  dispatch: Parameters<Thunk>[0],
): Promise<void> => {
  switch (type) {
    case 'broadcast':
      return navigation.navigate(routeNames.MainTabBar)
    case 'reward-node':
    case 'unstake-success':
      await sleep(50)
      return navigation.navigate(routeNames.Node)
    case 'withdraw-coin':
    case 'withdraw-success':
    case 'balance-update':
    case 'deposit-update':
      return dispatch(openCoin(tokenId, navigation))
    case 'go-to-screen':
      // The keypad looks the same whether it unlocks, sets or erases: no stranger may choose which.
      if (screen === routeNames.AddPin) return
      dispatch(setSelectedPrivacy(tokenId))
      return navigation.navigate(...uncheckedRoute(screen, parseParams(screenParams)))
  }
}

/** Opens what a tapped notification is about, in the keychain of the account that it concerns. */
export const actionNavigate =
  (notification: AppNotification, navigation: Navigation): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      if (!masterKeysSelector(getState()).length) {
        showInfo(
          'We just upgraded key management! To continue to your old keychains, simply create a new master key first.',
        )
        return
      }
      dispatch(actionToggleModal())
      await dispatch(switchToAccount(notification.publicKey))
      await open(notification, navigation, dispatch)
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }
