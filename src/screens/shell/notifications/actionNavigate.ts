import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { selectedPrivacySelector } from '@/screens/coins/state/coinLookup'
import { actionAddFollowToken } from '@/screens/coins/state/tokenActions'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import {
  isLoadingAllMasterKeyAccountSelector,
  listAllMasterKeyAccounts,
  masterKeysSelector,
} from '@/screens/wallet/state/master-key/masterKeySelectors'
import { startSwitch } from '@/screens/wallet/state/master-key/switchMasterKey'
import { showInfo } from '@/services/toast'
import accountServices from '@/services/wallet/accountServices'
import { sleep } from '@/utils/async/wait'
import { uncheckedRoute } from '@/utils/navigation/routeParams'
import type { ScreenNavigation } from '@/utils/navigation/useNavigation'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import type { Thunk } from '@/utils/store/state'
import { pinSelector } from '../state/pin/pinSlice'
import { isAboutCoin, updateCoins } from './coinMessages'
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
 * Makes the account that the message is about the current one, and tells whether that worked: opened without its
 * account, it would show another one's coins. A message that started the app comes before all accounts are loaded.
 */
const switchToAccount =
  (publicKey: string): Thunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const find = () => listAllMasterKeyAccounts(getState()).find(account => account.PublicKeyCheckEncode === publicKey)
    if (!publicKey) return true
    while (!find() && isLoadingAllMasterKeyAccountSelector(getState())) await sleep(100)
    const account = find()
    if (!account) return true
    await dispatch(startSwitch(account.MasterKeyName, accountServices.getAccountName(account)))
    return defaultAccountSelector(getState()).PublicKeyCheckEncode === publicKey
  }

const openCoin =
  (tokenId: string, { navigate }: Navigation): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { isToken, isMainCrypto } = selectedPrivacySelector.getPrivacyDataByTokenID(getState())(tokenId)
    // Before it is opened: its screen may have been in front all the time, and then hears of nothing else.
    dispatch(updateCoins([tokenId]))
    dispatch(setSelectedPrivacy(tokenId))
    if (pinSelector(getState()).pin) {
      navigate(routeNames.AddPin, { action: 'login', redirectRoute: routeNames.WalletDetail })
    } else {
      navigate(routeNames.WalletDetail)
    }
    if (isToken && !isMainCrypto) await dispatch(actionAddFollowToken(tokenId))
  }

const open = async (
  notification: AppNotification,
  navigation: Navigation,
  dispatch: Parameters<Thunk>[0],
): Promise<void> => {
  const { type, tokenId, screen, screenParams } = notification
  if (isAboutCoin(notification)) return dispatch(openCoin(tokenId, navigation))
  switch (type) {
    case 'broadcast':
      return navigation.navigate(routeNames.MainTabBar)
    case 'reward-node':
    case 'unstake-success':
      await sleep(50)
      return navigation.navigate(routeNames.Node)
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
      if (await dispatch(switchToAccount(notification.publicKey))) await open(notification, navigation, dispatch)
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }
