import NotBuiltPage from '@/components/common/NotBuilt'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import { CONSTANT_APP } from '@/constants/app'
import MaintenanceView from '../home/MaintenanceView'
import { useFeatureConfig } from '../home/useFeatureConfig'

const PrivacyAppsTab = () => {
  const [, isDisabled] = useFeatureConfig(CONSTANT_APP.DISABLED.PRIVACYAPP)
  return isDisabled ? <MaintenanceView /> : <NotBuiltPage />
}

export default withGlobalModal(PrivacyAppsTab)
