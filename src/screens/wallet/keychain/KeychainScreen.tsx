/*
 * Shows the keychains of the current master key in one tab and the actions on them in another. The
 * store decides the mode: the masterless keychain gets its own tab ids, label and scroll view from
 * MODES, and any other key gets the master key set. The chosen Scroll serves both tabs, handed to
 * KeychainList as a prop and wrapped directly around KeychainActions. Each focus also starts a
 * refresh of the accounts of all master keys.
 */
import { StyleSheet } from 'react-native'
import ScrollView from '@/components/core/ScrollView'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import Tabs from '@/components/tabs/Tabs'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import KeysExplainedButton from '../select-account/KeysExplainedButton'
import { refreshAllMasterKeyAccounts } from '../state/master-key/loadAllMasterKeyAccounts'
import { currentMasterKeySelector, masterlessKeyChainSelector } from '../state/master-key/masterKeySelectors'
import KeychainActions from './KeychainActions'
import KeychainList from './KeychainList'
import MasterKeyNameButton from './MasterKeyNameButton'
import { scrollArea } from './scrollArea'

export const TABS = {
  TAB_KEYCHAIN_MASTER_KEY_ID: '[keychain] tab_keychain_master_key',
  TAB_KEYCHAIN_MASTER_KEY_LIST_ID: '[keychain] tab_key_chain_master_key_list',
  TAB_KEYCHAIN_MASTER_KEY_SETTING_ID: '[keychain] tab_key_chain_master_key_setting',
  TAB_KEYCHAIN_MASTER_LESS_ID: '[keychain] tab_keychain_master_less',
  TAB_KEYCHAIN_MASTER_LESS_LIST_ID: '[keychain] tab_key_chain_master_key_less',
  TAB_KEYCHAIN_MASTER_LESS_SETTING_ID: '[keychain] tab_key_chain_master_key_setting',
} as const

const styles = StyleSheet.create({ sheet: { overflow: 'visible', paddingHorizontal: 24, paddingTop: 24 } })

/** What differs between a master key and the masterless keychain. */
const MODES = {
  masterKey: {
    id: TABS.TAB_KEYCHAIN_MASTER_KEY_ID,
    listId: TABS.TAB_KEYCHAIN_MASTER_KEY_LIST_ID,
    actionsId: TABS.TAB_KEYCHAIN_MASTER_KEY_SETTING_ID,
    label: 'Keychains',
    Scroll: ScrollViewBorder,
  },
  masterless: {
    id: TABS.TAB_KEYCHAIN_MASTER_LESS_ID,
    listId: TABS.TAB_KEYCHAIN_MASTER_LESS_LIST_ID,
    actionsId: TABS.TAB_KEYCHAIN_MASTER_LESS_SETTING_ID,
    label: 'Masterless keys',
    Scroll: ScrollView,
  },
}

/** Manages the keychains of the current master key. */
const Keychain = () => {
  const dispatch = useAppDispatch()
  const masterless = useAppSelector(masterlessKeyChainSelector)
  // Compares the records themselves, not their names, so both selectors have to hand out the same
  // object for the masterless keychain.
  const isMasterless = useAppSelector(currentMasterKeySelector) === masterless
  const { id, listId, actionsId, label, Scroll } = isMasterless ? MODES.masterless : MODES.masterKey
  // Nothing waits for this refresh: the list shows what the store holds already, and accounts made
  // elsewhere join it when the answer comes.
  useFocus(() => inBackground(dispatch(refreshAllMasterKeyAccounts())))
  // The id is the key of Tabs, so a move between a master key and the masterless keychain mounts
  // new tabs, and a tab chosen before has to be chosen again. A move from one master key to
  // another keeps the id and therefore the mounted tabs.
  return (
    <>
      <Header title="Keychain" customHeaderTitle={<KeysExplainedButton />} rightHeader={<MasterKeyNameButton />} />
      <View fullFlex borderTop style={styles.sheet}>
        <Tabs key={id} rootTabID={id} borderTop={false}>
          <View tabID={listId} label={label}>
            <KeychainList Scroll={Scroll} />
          </View>
          <View tabID={actionsId} label="Actions">
            <Scroll {...scrollArea}>
              <KeychainActions />
            </Scroll>
          </View>
        </Tabs>
      </View>
    </>
  )
}

export default withLayout_2(Keychain)
