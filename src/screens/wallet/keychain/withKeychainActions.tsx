/*
 * Supplies a keychain list with handlers for switching, exporting and deleting, so the list itself
 * needs neither dispatch nor navigation. A press goes from the row to a handler, which opens a
 * screen, asks for confirmation or dispatches one of the two thunks here. Those catch failures and
 * show them as toasts, so the handlers can drop the promises they get.
 */
import { useMemo, type ComponentType } from 'react'
import { onClickView } from '@/components/common/ViewUtil'
import HocWrapper from '@/components/core/HocWrapper'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { alert } from '@/platform/alert'
import { showInfo, showSuccess } from '@/services/toast'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, type Thunk } from '@/utils/store/state'
import { defaultAccountSelector, type ListedAccount } from '../state/account/accountSelectors'
import { actionSwitchAccount } from '../state/account/actionSwitchAccount'
import { removeAccount } from '../state/account/removeAccount'

export interface KeychainHandlers {
  handleSwitchAccount: (keychain: ListedAccount) => void
  handleExportKey: (keychain: ListedAccount) => void
  handleDelete: (keychain: ListedAccount) => void
}

const switchTo =
  ({ name = '', accountName }: ListedAccount): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Compares with the store at the time of the press, not of the last render. An account already
    // in use leads to a notice and no switch.
    if (defaultAccountSelector(getState()).name === name) return showInfo(`Your current keychain is "${name}"`)
    try {
      await dispatch(actionSwitchAccount(accountName || name))
    } catch (error) {
      new ExHandler(error, `Can not switch to keychain "${name}", please try again.`).showErrorToast()
    }
  }

/**
 * Success is announced only after removeAccount resolves; a rejection skips that line and shows
 * the error instead.
 */
const remove =
  (keychain: ListedAccount): Thunk<Promise<void>> =>
  async dispatch => {
    try {
      await dispatch(removeAccount(keychain))
      showSuccess('Keychain removed.')
    } catch (error) {
      new ExHandler(error, `Can not delete keychain ${keychain.name}, please try again.`).showErrorToast()
    }
  }

export const withKeychainActions = <Props extends object>(List: ComponentType<Props & KeychainHandlers>) => {
  const KeychainActions = (props: Props) => {
    const dispatch = useAppDispatch()
    const { navigate } = useNavigation()
    // Keeps the same handlers across renders. onClickView remembers the last tap in the function
    // it returns, so making a new one on each render would let a quick second tap through.
    const handlers = useMemo(
      (): KeychainHandlers => ({
        handleSwitchAccount: onClickView(keychain => void dispatch(switchTo(keychain))),
        handleExportKey: account => navigate(routeNames.ExportAccount, { account }),
        handleDelete: keychain =>
          alert(
            `Delete keychain "${keychain.name}"?`,
            'Copy its private key first. It is the only sure way to add this keychain again.',
            [
              { text: 'Cancel', style: 'cancel' },
              { text: 'OK, delete it', onPress: () => void dispatch(remove(keychain)) },
            ],
            { cancelable: false },
          ),
      }),
      [dispatch, navigate],
    )
    // The handlers are spread after the props, so they win over props of the same name.
    return (
      <HocWrapper>
        <List {...props} {...handlers} />
      </HocWrapper>
    )
  }
  return KeychainActions
}
