/*
 * A Settings row whose tap calls `onPressRemove`; the wrapper supplies that handler together with
 * the question, the clearing and the restart.
 */
import { ClearFillIcon } from '@/components/icons/ClearIcon'
import SectionItem from '../components/SectionItem'
import { withRemoveLocalData, type RemoveLocalDataProps } from './withRemoveLocalData'

const ClearHistorySection = ({ onPressRemove }: RemoveLocalDataProps) => (
  <SectionItem
    icon={<ClearFillIcon />}
    title="Clear history"
    desc="Remove locally stored data"
    handlePress={onPressRemove}
  />
)

export default withRemoveLocalData<object>(ClearHistorySection)
