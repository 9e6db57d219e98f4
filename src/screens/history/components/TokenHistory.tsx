/*
 * Connects the opened coin's history to the shared list, taking entries and flags from one
 * selector and the refresh and cancel handlers from the hook that also starts the loading.
 */
import { useAppSelector } from '@/utils/store/state'
import { historyTxsSelector } from '../state/historySelectors'
import EmptyHistory from './EmptyHistory'
import HistoryList from './HistoryList'
import { useHistoryEffect } from './useHistoryEffect'

/** The history of the opened coin, for every coin but QIV. */
const TokenHistory = () => {
  const { histories, loading, refreshing, isEmpty, hasFailed } = useAppSelector(historyTxsSelector)
  // Calling the hook is what triggers the first load; without it the list would depend on a pull.
  const { handleRefresh, handleCancelEtaHistory } = useHistoryEffect()
  return (
    <HistoryList
      {...{ histories, loading, refreshing, hasFailed }}
      showEmpty={isEmpty}
      renderEmpty={() => <EmptyHistory />}
      onRefreshHistoryList={handleRefresh}
      onCancelEtaHistory={handleCancelEtaHistory}
    />
  )
}

export default TokenHistory
