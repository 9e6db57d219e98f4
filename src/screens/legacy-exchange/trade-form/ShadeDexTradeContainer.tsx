/*
 * Frames the trade form with a header and holds it back until accounts and pool lists are there.
 * The outer wrappers supply the lists and `onLoadPairs`; the same loader serves the waiting view's
 * pull and is handed on to the form. Leaving the page clears the trade state in the store.
 */
import { memo, useEffect } from 'react'
import RefreshControl from '@/components/core/RefreshControl'
import View2 from '@/components/core/View2'
import Header from '@/components/header/Header'
import LoadingContainer from '@/components/layout/LoadingContainer'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { isLoadingAllMasterKeyAccountSelector } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { tradeScreenStyles as styles } from '../components/tradeScreenStyles'
import { actionClearTradeData } from '../state/trade/tradeSlice'
import ShadeDexTradeScreen from './ShadeDexTradeScreen'
import type { Form } from './wrappers/formProps'
import { withPairsData, withPairsLoader } from './wrappers/pairsWrappers'

type ContainerProps = Form<'tokens' | 'pairs' | 'pairTokens' | 'onLoadPairs' | 'loadingPair'>

/** The older exchange's trade page: the form, once the pools are known. */
const ShadeDexTradeContainer = ({ tokens, pairs, pairTokens, onLoadPairs, loadingPair }: ContainerProps) => {
  const dispatch = useAppDispatch()
  // The form would wait for the accounts under a second header.
  const lacksAccounts = useAppSelector(isLoadingAllMasterKeyAccountSelector)
  // One empty list is enough to keep the loading view: with tokens and pairs filled but
  // `pairTokens` at length 0, `every` yields false. The form can thus count on non-empty lists
  // when it first mounts.
  const isReady = !lacksAccounts && [tokens, pairs, pairTokens].every(list => list.length)

  // The effect does nothing on mounting; its cleanup clears the trade data, so the next visit
  // doesn't start from this one's coins and amounts.
  useEffect(() => () => void dispatch(actionClearTradeData()), [dispatch])

  return (
    <View2 style={styles.wrapper}>
      <Header title="shadeDEX" accountSelectable />
      {isReady ? (
        <ShadeDexTradeScreen pairs={pairs} pairTokens={pairTokens} isLoading={loadingPair} onLoadPairs={onLoadPairs} />
      ) : (
        // After a load that failed, a pull asks again.
        <ScrollViewBorder
          testID="pools-loading"
          contentContainerStyle={styles.wrapperContainer}
          refreshControl={<RefreshControl refreshing={false} onRefresh={onLoadPairs} />}
        >
          <LoadingContainer />
        </ScrollViewBorder>
      )}
    </View2>
  )
}

export default withPairsData(withPairsLoader(memo(ShadeDexTradeContainer)))
