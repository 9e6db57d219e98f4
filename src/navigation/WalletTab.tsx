import AssetsScreen from '@/screens/coins/assets/AssetsScreen'
import AssetsTab from '@/screens/shell/main-tab-bar/AssetsTab'

/** The Wallet tab with its pages, which belong to features that the shell may not import. */
const WalletTab = () => <AssetsTab coins={<AssetsScreen />} />

export default WalletTab
