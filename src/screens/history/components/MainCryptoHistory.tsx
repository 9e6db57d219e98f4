/*
 * Connects the main coin's history to the shared list: load flags come from the general history
 * selector, the entries from one of their own, and the hook loads and refreshes them.
 */
import { useAppSelector } from '@/utils/store/state'
import { historyTxsSelector, mainCryptoHistoriesSelector } from '../state/historySelectors'
import { MainCryptoEmptyHistory } from './EmptyHistory'
import HistoryList from './HistoryList'
import { useHistoryEffect } from './useHistoryEffect'

/** The history of QIV. */
const MainCryptoHistory = () => {
  const { loading, refreshing, isEmpty, hasFailed } = useAppSelector(historyTxsSelector)
  // Entries come from here and not from historyTxsSelector, which supplies only the flags.
  const histories = useAppSelector(mainCryptoHistoriesSelector)
  const { handleRefresh } = useHistoryEffect()
  return (
    <HistoryList
      {...{ histories, loading, refreshing, hasFailed }}
      showEmpty={isEmpty}
      renderEmpty={() => <MainCryptoEmptyHistory />}
      onRefreshHistoryList={handleRefresh}
    />
  )
}

export default MainCryptoHistory
