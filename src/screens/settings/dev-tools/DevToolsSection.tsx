/*
 * Builds the list of developer tools in the settings and draws a row for each. A tool is plain
 * data with an action to press, a switch, or both, and one row component renders all of them. Most
 * switches mirror a flag of the dev slice and dispatch its toggle action. The home config is the
 * exception: it is written to device storage and takes effect through a restart of the app.
 */
import { StyleSheet, View } from 'react-native'
import type { UnknownAction } from 'redux'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Switch from '@/components/inputs/Switch'
import { CONSTANT_KEYS } from '@/constants/keys'
import { routeNames } from '@/constants/routeNames'
import { tellIfUnread } from '@/services/persistSlice'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import SettingSection from '../components/SettingSection'
import {
  actionToggleHistoryDetail,
  actionToggleLogApp,
  actionToggleTestModeCentralized,
  actionToggleTestModeDecentralized,
  actionToggleTradeDebug,
  actionToggleUTXOs,
  DEV_TEST_TOGGLE_TRADE,
  devSelector,
} from '../state/devSlice'
import { clearFakeFullDisk, makeFakeFullDisk } from '../state/fakeFullDisk'
import { copySerialNumbers, isStagingHome, removeCurrentMasterKey, toggleHomeConfig } from './devToolActions'

/**
 * With neither `onPress` nor `toggle` a tool would be a line of plain text that does nothing.
 */
interface DevTool {
  /**
   * Serves as the React key and as the row's test id, so it must be unique in the list.
   */
  id: string
  /**
   * Also the accessibility label of the switch, if the tool has one.
   */
  text: string
  /** Never rejects. */
  onPress?: () => unknown
  /**
   * Handed to the touchable as `seenFirst`, so it has an effect only together with `onPress`.
   */
  isDeletion?: boolean
  /**
   * `onValueChange` gets no new value: the action flips what is stored, and the switch follows
   * when `value` comes back changed.
   */
  toggle?: { value: boolean; onValueChange: () => void }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginTop: 4 },
  name: { flex: 1 },
  text: { fontSize: FONT.SIZE.regular, paddingVertical: 10 },
})

/**
 * Renders the text as touchable only when there is something to press. The result of `onPress` is
 * discarded with `void`, which is why a tool must handle its own failures: a rejected promise
 * would have nobody to catch it.
 */
const DevToolRow = ({ id, text, onPress, isDeletion, toggle }: DevTool) => {
  const name = <Text style={styles.text}>{text}</Text>
  // The switch stands beside what is pressed: in a browser a tap on it would count for both.
  return (
    <View testID={id} style={styles.row}>
      <View style={styles.name}>
        {onPress ? (
          <TouchableOpacity seenFirst={isDeletion} onPress={() => void onPress()}>
            {name}
          </TouchableOpacity>
        ) : (
          name
        )}
      </View>
      {toggle && <Switch accessibilityLabel={text} {...toggle} />}
    </View>
  )
}

/** Switches and actions for people who test the wallet. */
const DevToolsSection = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // The whole dev slice, so a change of any flag redraws the section with fresh switch values.
  const flags = useAppSelector(devSelector)
  // Makes a tool with a switch and no `onPress`, so a tap on its text does nothing. `key` picks
  // the flag to show and `action` must toggle that same flag; with a mismatched pair the switch
  // would flip something else. A flag that was never set counts as off.
  const flag = (id: string, text: string, key: string, action: () => UnknownAction): DevTool => ({
    id,
    text,
    toggle: {
      value: Boolean(flags[key]),
      onValueChange: () => {
        // `action` is the creator, not an action, so a new action is made for each tap.
        dispatch(action())
        tellIfUnread('dev')
      },
    },
  })

  // Built on each render, because the entries hold current flag values. The order here is the
  // order on the screen. For the home config, text and switch do the same; its value comes from
  // the config read at the start, so the switch moves only after the restart.
  const tools: DevTool[] = [
    {
      id: 'home-config',
      text: 'Use staging home config',
      onPress: toggleHomeConfig,
      toggle: { value: isStagingHome(), onValueChange: () => void toggleHomeConfig() },
    },
    { id: 'user-profile', text: 'User profile', onPress: () => navigate(routeNames.Profile) },
    flag(
      'decentralized',
      'Toggle test mode decentralized',
      CONSTANT_KEYS.DEV_TEST_MODE_DECENTRALIZED,
      actionToggleTestModeDecentralized,
    ),
    flag(
      'centralized',
      'Toggle test mode centralized',
      CONSTANT_KEYS.DEV_TEST_MODE_CENTRALIZED,
      actionToggleTestModeCentralized,
    ),
    flag('streamline', 'Toggle streamline auto UTXOs ', CONSTANT_KEYS.DEV_TEST_TOGGLE_UTXOS, actionToggleUTXOs),
    flag(
      'history-detail',
      'Toggle copy history detail',
      CONSTANT_KEYS.DEV_TEST_TOGGLE_HISTORY_DETAIL,
      actionToggleHistoryDetail,
    ),
    flag('log-app', 'Toggle log app', CONSTANT_KEYS.DEV_TEST_TOGGLE_LOG_APP, actionToggleLogApp),
    { id: 'serial-number', text: 'Copy serial number', onPress: () => dispatch(copySerialNumbers()) },
    { id: 'manage-storage', text: 'Manage local storage', onPress: () => navigate(routeNames.ManageStorage) },
    { id: 'backup', text: 'Backup all app data', onPress: () => navigate(routeNames.BackUpAllData) },
    { id: 'restore', text: 'Restore all app data', onPress: () => navigate(routeNames.RestoreAllData) },
    flag('trade-debug', 'Toggle log trade debug', DEV_TEST_TOGGLE_TRADE, actionToggleTradeDebug),
    { id: 'make-full-disk', text: 'Toggle make full disk', onPress: makeFakeFullDisk },
    { id: 'clear-full-disk', text: 'Toggle clear fake full disk', onPress: clearFakeFullDisk },
    {
      id: 'master-keys-remove',
      text: 'Remove current master key',
      // The thunk catches a failed load or removal of the wallet and logs it, so a press gives no
      // sign of failure on the screen.
      onPress: () => dispatch(removeCurrentMasterKey()),
      isDeletion: true,
    },
  ]

  return (
    <SettingSection
      label="Dev Tools"
      customItems={tools.map(tool => (
        <DevToolRow key={tool.id} {...tool} />
      ))}
    />
  )
}

export default DevToolsSection
