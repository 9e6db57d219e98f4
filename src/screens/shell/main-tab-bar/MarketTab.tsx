import { NotBuilt } from '@/components/common/NotBuilt'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import { withLayout_2 } from '@/components/layout/withLayout'
import AppUpdater from '../components/app-updater/AppUpdater'
import { withPushNotifications } from '../notifications/withPushNotifications'

/** The first tab. It starts what runs beside the wallet: push messages and the check for updates. */
const MarketTab = () => (
  <>
    <NotBuilt />
    <AppUpdater />
  </>
)

export default withPushNotifications(withGlobalModal(withLayout_2(MarketTab)))
