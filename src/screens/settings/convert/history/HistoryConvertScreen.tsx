/*
 * Shows the history of one coin's version-1 transactions, with pull-to-refresh. The coin is the
 * one selected in the store, not a route parameter, so the screen depends on a selection made
 * before it opens. The history hook gets version 1 and hands back the refresh handler, while the
 * rows and flags come from the history selector. An empty history looks different for a coin that
 * can be deposited and for one that can't.
 */
import { PrivacyVersion } from 'chain-sdk'
import BtnInfo from '@/components/buttons/BtnInfo'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import NothingToShow from '@/components/layout/NothingToShow'
import { withLayout_2 } from '@/components/layout/withLayout'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import EmptyHistory from '@/screens/history/components/EmptyHistory'
import HistoryList from '@/screens/history/components/HistoryList'
import { useHistoryEffect } from '@/screens/history/components/useHistoryEffect'
import { historyTxsSelector } from '@/screens/history/state/historySelectors'
import { useAppSelector } from '@/utils/store/state'
import { listStyles } from '../../streamline/components/listStyles'
import { NAMELESS_COIN } from '../../streamline/state/unspentCoins'

/** How the selected coin's version-1 coins came, and how they were converted. */
const HistoryConvertScreen = () => {
  const { name, tokenId, isDeposable } = useAppSelector(selectedPrivacy)
  const { histories, loading, refreshing, isEmpty, hasFailed } = useAppSelector(historyTxsSelector)
  const { handleRefresh } = useHistoryEffect({ version: PrivacyVersion.ver1 })
  // This return has to stay below the hooks above: React needs the same hooks in the same order on
  // each render, and the selection may appear or vanish while the screen is mounted.
  if (!tokenId) return <NothingToShow title={NAMELESS_COIN} />
  return (
    <>
      <Header title={name || NAMELESS_COIN} customHeaderTitle={<BtnInfo />} />
      <View borderTop style={[listStyles.sheet, listStyles.content]}>
        <HistoryList
          {...{ histories, loading, refreshing, hasFailed }}
          showEmpty={isEmpty}
          renderEmpty={() => (isDeposable ? <EmptyHistory /> : <EmptyBookIcon message="Your history is empty" />)}
          onRefreshHistoryList={handleRefresh}
        />
      </View>
    </>
  )
}

export default withLayout_2(HistoryConvertScreen)
