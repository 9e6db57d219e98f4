import { useEffect, useRef } from 'react'
import { StyleSheet } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import WalletIcon from '@/components/icons/WalletIcon'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { defaultAccount } from '@/utils/store/defaultAccount'
import { useAppDispatch, type Thunk } from '@/utils/store/state'
import { walletAccess } from '@/utils/store/walletAccess'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    SelectAccount: Pick<AccountSelectButtonProps, 'ignoredAccounts' | 'handleSelectedAccount'>
  }
}

export interface AccountSelectButtonProps {
  /** Lower-case names of accounts that the screen can't work with. */
  ignoredAccounts?: readonly string[]
  disabled?: boolean
  /** Called once the user has picked an account. */
  handleSelectedAccount?: () => unknown
}

const NONE: readonly string[] = []

const styles = StyleSheet.create({
  button: { width: 40, height: 40, borderRadius: 20, justifyContent: 'center', alignItems: 'center' },
})

/** Moves on to the first account that isn't ignored, if the current one is. */
const leaveIgnoredAccount =
  (ignored: readonly string[]): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const current = defaultAccount.of(getState()).name
    if (current === undefined || !ignored.includes(current.toLowerCase())) return
    const { getAccountName, listAllMasterKeyAccounts, switchMasterKey } = walletAccess
    const next = listAllMasterKeyAccounts(getState()).find(
      account => !ignored.includes(getAccountName(account).toLowerCase()),
    )
    if (next) await dispatch(switchMasterKey(next.MasterKeyName, getAccountName(next)))
  }

/** The round button that opens the list of accounts. */
const AccountSelectButton = ({
  ignoredAccounts = NONE,
  disabled = false,
  handleSelectedAccount,
}: AccountSelectButtonProps) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { background1 } = useColors()

  const ignoredAtFirst = useRef(ignoredAccounts).current
  useEffect(() => {
    // Where it fails, the screen shows the account as it is.
    dispatch(leaveIgnoredAccount(ignoredAtFirst)).catch(() => undefined)
  }, [dispatch, ignoredAtFirst])

  return (
    <TouchableOpacity
      accessibilityLabel="Select account"
      disabled={disabled}
      style={[styles.button, { backgroundColor: background1 }]}
      onPress={() => navigate(routeNames.SelectAccount, { ignoredAccounts, handleSelectedAccount })}
    >
      <WalletIcon />
    </TouchableOpacity>
  )
}

export default AccountSelectButton
