/*
 * Puts the maintenance view in place of the trade screen while that feature is disabled; the
 * screen comes in as a node, so this tab doesn't import it.
 */
import type { ReactNode } from 'react'
import { withGlobalModal } from '@/components/global-modal/withGlobalModal'
import { CONSTANT_APP } from '@/constants/app'
import MaintenanceView from '../components/feature-switches/MaintenanceView'
import { useFeatureConfig } from '../components/feature-switches/useFeatureConfig'

const TradeTab = ({ trade }: { trade: ReactNode }) => {
  const [, isDisabled] = useFeatureConfig(CONSTANT_APP.DISABLED.TRADE)
  return isDisabled ? <MaintenanceView /> : trade
}

export default withGlobalModal(TradeTab)
