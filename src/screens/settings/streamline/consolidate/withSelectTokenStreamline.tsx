/*
 * Supplies the coin list with its two actions: counting the UTXOs anew and opening the
 * consolidation of one coin. The same check serves for pull to refresh, for a change of account
 * and, passed on as a route parameter, for the return from the consolidation screen.
 */
import type { ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { useEachAccount } from '../../components/useEachAccount'
import { actionConditionConsolidate } from '../state/streamlineActions'
import { streamlineConsolidateSelector } from '../state/streamlineSelectors'

export interface SelectTokenProps {
  onPullRefresh: () => void
  onSelectItem: (tokenID: string) => void
}

export const withSelectTokenStreamline = (Screen: ComponentType<SelectTokenProps>) => {
  const SelectToken = () => {
    const dispatch = useAppDispatch()
    const { navigate } = useNavigation()
    const { isFetching } = useAppSelector(streamlineConsolidateSelector)
    const checkConditionConsolidate = () => void dispatch(actionConditionConsolidate())

    // The row in the Settings starts the first check; a push message doesn't.
    useEachAccount(isAtFirstDisplay => {
      // isFetching tells of a running count, not of a running consolidation. At the first display
      // such a count is left to finish; otherwise a new one starts regardless.
      if (!isAtFirstDisplay || !isFetching) checkConditionConsolidate()
    })

    // The coin is selected before the navigation because withStreamLine looks up the selected
    // coin's counts at its first render and sticks to the answer.
    const onSelectItem = (tokenID: string) => {
      dispatch(setSelectedPrivacy(tokenID))
      navigate(routeNames.Streamline, { handleFetchData: checkConditionConsolidate })
    }
    return (
      <HocWrapper>
        <Screen onPullRefresh={checkConditionConsolidate} onSelectItem={onSelectItem} />
      </HocWrapper>
    )
  }
  return SelectToken
}
