/*
 * Shows the apps that the caller hands in, or the maintenance view while their feature is
 * disabled; the hook's press function is skipped, as nothing is pressed here.
 */
import type { ReactNode } from 'react'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import { CONSTANT_APP } from '@/constants/app'
import MaintenanceView from '../components/feature-switches/MaintenanceView'
import { useFeatureConfig } from '../components/feature-switches/useFeatureConfig'

const PrivacyAppsTab = ({ apps }: { apps: ReactNode }) => {
  const [, isDisabled] = useFeatureConfig(CONSTANT_APP.DISABLED.PRIVACYAPP)
  return isDisabled ? <MaintenanceView /> : apps
}

export default withGlobalModal(PrivacyAppsTab)
