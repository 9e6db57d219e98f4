/*
 * Looks up one history entry by the route's id and works out what its detail screen can offer. The
 * entry names the coins and amounts of a possible refund and retry; an effect then loads the
 * account's balances of those coins, and the result is merged with the entry's fields. Going on to
 * the confirmation passes the offer along as route parameters. An id that finds nothing gives
 * undefined fields and no loading.
 */
import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { routeNames } from '@/constants/routeNames'
import { QIV_ID } from '@/constants/tokenIds'
import { ExHandler } from '@/errors/ExHandler'
import { holderOf } from '@/screens/wallet/state/account/holderOf'
import { accountServices } from '@/services/wallet/accountServices'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector, type RootState } from '@/utils/store/state'
import { getHistoryById, type HistoryView } from '../state/liquidity/historySelectors'
import { historyTabNameSelector } from '../state/liquidity/liquiditySelectors'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    HistoryWithdrawDetail: { id: string }
  }
}

interface Balances {
  loading: boolean
  qivBalance?: number
  refundTokenBalance?: number
  retryTokenBalance?: number
}

const NO_BALANCES: Balances = { loading: false }

/** What the account holds of the coins that a refund or a retry would spend. */
const useOfferBalances = (offer: Partial<HistoryView>): Balances => {
  const { refundTokenID, refundAmount, retryTokenID, retryAmount, showRetry } = offer
  const store = useStore<RootState>()
  // Names the offer by value, so a new object with the same coins and amounts doesn't start
  // another load.
  const key = [refundTokenID, refundAmount, retryTokenID, retryAmount].join()
  const [loaded, setLoaded] = useState<{ key: string; balances: Balances }>()

  useEffect(() => {
    if (!refundTokenID || !retryTokenID) return undefined
    // The cleanup clears this, so a late reply for an earlier offer or a closed screen is dropped,
    // and so is its error.
    let isWanted = true
    // Read once, so all balances of this load are asked for the same account.
    const holder = holderOf(store.getState())
    // The set avoids asking twice: a refund in QIV with a retry in another coin needs two
    // balances, not three.
    const ids = [...new Set([QIV_ID, refundTokenID, ...(showRetry ? [retryTokenID] : [])])]
    Promise.all(ids.map(tokenID => accountServices.getBalance({ ...holder, tokenID }))).then(
      amounts => {
        // Looks amounts up by id, so coins that are the same share one. A retry coin that wasn't
        // asked for has index -1, which gives undefined.
        const [qivBalance, refundTokenBalance, retryTokenBalance] = [QIV_ID, refundTokenID, retryTokenID].map(
          id => amounts[ids.indexOf(id)],
        )
        const balances = { loading: false, qivBalance, refundTokenBalance, retryTokenBalance }
        if (isWanted) setLoaded({ key, balances })
      },
      (error: unknown) => {
        if (!isWanted) return
        new ExHandler(error).showErrorToast(true)
        setLoaded({ key, balances: NO_BALANCES })
      },
    )
    return () => {
      isWanted = false
    }
  }, [store, key, refundTokenID, retryTokenID, showRetry])

  // A result counts only for the offer it was loaded for; until then this reports loading. A
  // failed load is kept under its key as well, so loading ends there with unknown balances.
  return loaded?.key === key ? loaded.balances : { loading: !!refundTokenID && !!retryTokenID }
}

const useHistoryDetail = () => {
  const { navigate } = useNavigation()
  const history = useAppSelector(getHistoryById)(useParam('HistoryWithdrawDetail', 'id'))
  const found: Partial<HistoryView> = history ?? {}
  const { refundTokenID, refundAmount, retryTokenID, retryAmount, pairId, retryToken, refundToken } = found
  const offer = { refundTokenID, refundAmount, retryTokenID, retryAmount }
  return {
    ...offer,
    ...useOfferBalances(found),
    history,
    historyTab: useAppSelector(historyTabNameSelector),
    contributes: found.contributes,
    showRetry: found.showRetry,
    showRefund: found.showRefund,
    navigateToRetry: (isRetry: boolean) =>
      navigate(routeNames.ConfirmRetryLiquidity, { params: { ...offer, isRetry, pairId, retryToken, refundToken } }),
  }
}

export type HistoryDetailProps = ReturnType<typeof useHistoryDetail>

export const withLiquidityHistoryDetail = screenWrapper<object, HistoryDetailProps>(useHistoryDetail)
