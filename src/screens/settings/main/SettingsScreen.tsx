import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ConsolidateIcon from '@/components/icons/ConsolidateIcon'
import ConvertIcon from '@/components/icons/ConvertIcon'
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
import SectionItem from '../components/SectionItem'
import { actionFetchServers } from '../state/settingActions'
import { settingSelector } from '../state/settingSlice'
import ClearCachedBalanceSection from './ClearCachedBalanceSection'
import DecimalDigitsSection from './DecimalDigitsSection'
import DecimalSeparatorSection from './DecimalSeparatorSection'
import HideBalanceSection from './HideBalanceSection'
import SecuritySection from './SecuritySection'
import { withFetchServer } from './withFetchServer'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Settings: { showHeader?: boolean }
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
  const showHeader = useParam('Settings', 'showHeader', false)
  const { server } = useAppSelector(settingSelector)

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
        <SectionItem
          icon={<ConsolidateIcon />}
          title="Consolidate"
          desc="Consolidate UTXOs for each keychain"
          handlePress={() => navigate(routeNames.SelectTokenStreamline)}
        />
        <SectionItem
          icon={<ConvertIcon />}
          title="Convert v1 to v2 coins"
          desc="Convert coins for each keychain"
          handlePress={() => navigate(routeNames.ConvertTokenList)}
        />
        <ClearCachedBalanceSection />
        <HideBalanceSection />
        <Text style={styles.version}>
          {`v${AppUpdater.appVersion}`}
          {isDebug() && ` (${device.buildNumber})`}
        </Text>
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(withFetchServer(SettingsScreen))
