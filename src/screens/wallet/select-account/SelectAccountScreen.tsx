/*
 * Shows the keychains in two tabs, one for master keys and one for masterless accounts, both drawn
 * by the same grouped list. The tabs only read groups and the loading flag from the store; thunks
 * dispatched from the master key tab fill it. The choice of an account itself is handled inside
 * the list.
 */
import { StyleSheet } from 'react-native'
import RefreshControl from '@/components/core/RefreshControl'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { loadAllMasterKeyAccounts, refreshAllMasterKeyAccounts } from '../state/master-key/loadAllMasterKeyAccounts'
import {
  groupMasterKeys,
  groupMasterless,
  isLoadingAllMasterKeyAccountSelector,
} from '../state/master-key/masterKeySelectors'
import AccountGroupList from './AccountGroupList'
import KeysExplainedButton from './KeysExplainedButton'

/**
 * The first id belongs to the tab bar as a whole, the other two to its tabs. They are exported, so
 * other code can refer to a tab by them.
 */
export const TABS = {
  TAB_SELECT_ACCOUNT_ID: 'tab_home_account',
  TAB_SELECT_ACCOUNT_MASTER_KEY_ID: 'tab_select_account_master_key_id',
  TAB_SELECT_ACCOUNT_MASTER_LESS_ID: 'tab_select_account_master_less_id',
} as const

const NO_MASTERLESS =
  "You don't have any masterless keychains on this device. To create or import a keychain, please tap the More icon on the navigation bar and select Keychain."

const styles = StyleSheet.create({ sheet: { paddingHorizontal: 24, paddingTop: 24 } })

/**
 * Loads in two ways: coming into focus dispatches the refreshing thunk, pulling the list down the
 * loading one.
 */
const MasterKeysTab = () => {
  const dispatch = useAppDispatch()
  const groups = useAppSelector(groupMasterKeys)
  const isLoading = useAppSelector(isLoadingAllMasterKeyAccountSelector)
  // Nothing waits for this promise, since the spinner follows the loading flag in the store.
  const refresh = () => void dispatch(loadAllMasterKeyAccounts())
  useFocus(() => inBackground(dispatch(refreshAllMasterKeyAccounts())))
  return (
    <AccountGroupList groups={groups} refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />} />
  )
}

const MasterlessTab = () => {
  // Groups that are already known are shown even while a load runs. The other two cases arise only
  // with no groups: a loading mark during the load, and the message once it is over. This tab has
  // no pull to refresh and dispatches no load itself.
  const groups = useAppSelector(groupMasterless)
  const isLoading = useAppSelector(isLoadingAllMasterKeyAccountSelector)
  if (groups.length) return <AccountGroupList groups={groups} />
  // "You don't have any" would frighten somebody who has.
  return isLoading ? <LoadingContainer /> : <EmptyBookIcon message={NO_MASTERLESS} />
}

/** Where the user picks the account to work with. */
const SelectAccount = () => (
  <>
    <Header title="Keychain" customHeaderTitle={<KeysExplainedButton />} />
    <View fullFlex borderTop style={styles.sheet}>
      <Tabs rootTabID={TABS.TAB_SELECT_ACCOUNT_ID} borderTop={false}>
        <View tabID={TABS.TAB_SELECT_ACCOUNT_MASTER_KEY_ID} label="Master keys">
          <MasterKeysTab />
        </View>
        <View tabID={TABS.TAB_SELECT_ACCOUNT_MASTER_LESS_ID} label="Masterless">
          <MasterlessTab />
        </View>
      </Tabs>
    </View>
  </>
)

export default withLayout_2(SelectAccount)
