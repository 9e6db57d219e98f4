import { useCallback, useLayoutEffect } from 'react'
import { PrivacyVersion } from 'chain-sdk'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { historyOwnerSelector } from '../state/historyActions'
import { actionCancelShield, actionRefreshHistory, actionUpdateHistory } from '../state/historyListActions'
import type { HistoryViewItem } from '../state/historyTypes'

/** Loads the opened coin's history for each coin and account, and again whenever the screen comes to the front. */
export const useHistoryEffect = ({ version = PrivacyVersion.ver2 }: { version?: number } = {}) => {
  const dispatch = useAppDispatch()
  const owner = useAppSelector(historyOwnerSelector)

  const handleRefresh = useCallback(
    (withBalance = true) => dispatch(actionRefreshHistory(version, withBalance)),
    [dispatch, version],
  )
  const handleCancelEtaHistory = useCallback(
    (history: HistoryViewItem) => inBackground(dispatch(actionCancelShield(history, version))),
    [dispatch, version],
  )

  // Before the screen is painted: until this has run, the slice may hold another coin's lists.
  useLayoutEffect(() => handleRefresh(false), [handleRefresh, owner])
  // The coin may have been paid with since. When the screen opens, this joins the load above.
  useFocus(() => dispatch(actionUpdateHistory(version)))

  return { handleRefresh, handleCancelEtaHistory }
}
