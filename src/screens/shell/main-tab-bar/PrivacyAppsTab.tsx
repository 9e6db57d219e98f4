import NotBuiltPage from '@/components/common/NotBuilt'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import { CONSTANT_APP } from '@/constants/app'
import MaintenanceView from '../components/feature-switches/MaintenanceView'
import { useFeatureConfig } from '../components/feature-switches/useFeatureConfig'

const PrivacyAppsTab = () => {
  const [, isDisabled] = useFeatureConfig(CONSTANT_APP.DISABLED.PRIVACYAPP)
  return isDisabled ? <MaintenanceView /> : <NotBuiltPage />
}

export default withGlobalModal(PrivacyAppsTab)
