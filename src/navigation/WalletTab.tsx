import AssetsScreen from '@/screens/coins/assets/AssetsScreen'
import { withHomeRefresh } from '@/screens/exchange/components/withHomeRefresh'
import AssetsTab from '@/screens/shell/main-tab-bar/AssetsTab'
import { feature } from './feature'
import { lazyScreen } from './lazyScreen'

const page = feature(() => import('@/screens/exchange/portfolio/walletPages'))
const PoolsPage = lazyScreen(page('PoolsPage'))
const RewardsPage = lazyScreen(page('RewardsPage'))

/** The Wallet tab with its pages, which belong to features that the shell may not import. */
const WalletTab = () => <AssetsTab coins={<AssetsScreen />} pools={<PoolsPage />} rewards={<RewardsPage />} />

export default withHomeRefresh(WalletTab)
