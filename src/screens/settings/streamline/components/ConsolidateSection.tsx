/*
 * Shows the settings entry that leads to consolidation. A press starts the check and opens the
 * coin list in the same moment; the check is not awaited, so the list screen has to show the
 * progress or failure itself.
 */
import ConsolidateIcon from '@/components/icons/ConsolidateIcon'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import SectionItem from '../../components/SectionItem'
import { actionConditionConsolidate } from '../state/streamlineActions'

const ConsolidateSection = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const open = () => {
    void dispatch(actionConditionConsolidate())
    navigate(routeNames.SelectTokenStreamline)
  }
  return (
    <SectionItem
      icon={<ConsolidateIcon />}
      title="Consolidate"
      desc="Consolidate UTXOs for each keychain"
      handlePress={open}
    />
  )
}

export default ConsolidateSection
