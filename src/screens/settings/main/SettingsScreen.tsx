/*
 * Lays out the settings list: two rows that navigate by themselves, then sections that each look
 * after their own state. The network row takes its text from the settings slice, which is filled
 * by a fetch that the wrapper at the bottom starts. Debug mode adds the developer tools and the
 * build number.
 */
import { useIsFocused } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import NetworkIcon from '@/components/icons/NetworkIcon'
import SecurityIcon from '@/components/icons/SecurityIcon'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { routeNames } from '@/constants/routeNames'
import { device } from '@/platform/device'
import AddressBookSection from '@/screens/send/components/AddressBookSection'
import AppUpdater from '@/screens/shell/components/app-updater/AppUpdater'
import { isDebug } from '@/startConfig'
import { FONT } from '@/theme/font'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import ClearHistorySection from '../clear-history/ClearHistorySection'
import SectionItem from '../components/SectionItem'
import ConvertCoinsSection from '../convert/components/ConvertCoinsSection'
import DevToolsSection from '../dev-tools/DevToolsSection'
import { actionFetchServers } from '../state/settingActions'
import { settingSelector } from '../state/settingSlice'
import ConsolidateSection from '../streamline/components/ConsolidateSection'
import ClearCachedBalanceSection from './ClearCachedBalanceSection'
import DecimalDigitsSection from './DecimalDigitsSection'
import DecimalSeparatorSection from './DecimalSeparatorSection'
import HideBalanceSection from './HideBalanceSection'
import SecuritySection from './SecuritySection'
import { withFetchServer } from './withFetchServer'

/**
 * Merges the params of two routes into the shared interface, so that they are typed where they are
 * read. The keys have to match the names given to useParam, here 'Settings' and, in the network
 * screen, 'NetworkSetting'.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /**
     * Left out counts as true: the screen compares with false, so nothing but an explicit false
     * hides the header.
     */
    Settings: { showHeader?: boolean }
    /**
     * Called by the network screen once it has loaded its list. The settings screen passes a
     * function here that fetches the servers again, so its own network row is refreshed too.
     */
    NetworkSetting: { onReloadedNetworks?: () => void }
  }
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 8 },
  version: { fontSize: FONT.SIZE.small, textAlign: 'center', marginTop: 24 },
})

const SettingsScreen = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // The header holds the only way back, so a push message can't take it away.
  const showHeader = useParam('Settings', 'showHeader') !== false
  // There may be no server yet, as the screen draws without waiting for the fetch. A missing
  // server and one with an empty name both give the text 'Change default server'.
  const { server } = useAppSelector(settingSelector)
  // The result is unused; what counts is the new render when focus changes. isDebug() is a plain
  // call that no selector here watches, so a change of it would not redraw the screen.
  useIsFocused() // draws anew on the way back from the networks, where developer mode is switched on

  // Where isDebug() is false, the two expressions that depend on it yield false, which React draws
  // as nothing: the last line then reads "v5.0.0" for version 5.0.0, with no brackets after it.
  return (
    <>
      {showHeader && <Header title="Settings" />}
      <ScrollViewBorder showsVerticalScrollIndicator={false} paddingBottom style={styles.sheet}>
        <SectionItem
          icon={<NetworkIcon />}
          title="Network"
          desc={server?.name || 'Change default server'}
          handlePress={() =>
            navigate(routeNames.NetworkSetting, { onReloadedNetworks: () => void dispatch(actionFetchServers()) })
          }
        />
        <SectionItem
          icon={<SecurityIcon />}
          title="Tickets"
          desc="View and mint tickets"
          handlePress={() => navigate(routeNames.NFTToken)}
        />
        <SecuritySection />
        <DecimalSeparatorSection />
        <DecimalDigitsSection />
        <AddressBookSection />
        <ConsolidateSection />
        <ConvertCoinsSection />
        <ClearHistorySection />
        <ClearCachedBalanceSection />
        <HideBalanceSection />
        {isDebug() && <DevToolsSection />}
        <Text style={styles.version}>
          {`v${AppUpdater.appVersion}`}
          {isDebug() && ` (${device.buildNumber})`}
        </Text>
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(withFetchServer(SettingsScreen))
