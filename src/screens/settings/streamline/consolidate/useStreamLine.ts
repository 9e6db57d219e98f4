/*
 * Gathers the state of a consolidation from the store and adds the handlers that start it or
 * navigate. The counts and the fee come from the last check through the selectors, the progress
 * flags straight from the slice. A consolidation goes from handleDefragmentNativeCoin to
 * actionFetchStreamline, which writes its result to the slice, and from there back into the values
 * returned here. Counting and consolidating are separate: a finished consolidation doesn't change
 * noUTXOS until another check runs.
 */
import { useMemo } from 'react'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { routeNames } from '@/constants/routeNames'
import { QIV_ID } from '@/constants/tokenIds'
import { balanceText } from '@/screens/coins/models/balanceText'
import { getPrivacyDataByTokenID, selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { defaultAccountBalanceSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useIsMounted } from '@/utils/navigation/useIsMounted'
import { useFocus, useNavigation } from '@/utils/navigation/useNavigation'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionConditionConsolidate, actionFetchStreamline } from '../state/streamlineActions'
import { streamlineConsolidateSelector, streamlineDataSelector, streamlineSelector } from '../state/streamlineSelectors'
import { actionTogglePending, sentIn } from '../state/streamlineSlice'
import { addressOf } from '../state/unspentCoins'

/**
 * Takes base units: a fee of 300 reads as 0.0000003 QIV.
 */
const inQIV = (amount: number | string) => `${formatUtils.amount(amount, CONSTANT_COMMONS.DECIMALS.QIV, true)} QIV`

/** All that a screen needs to consolidate the selected coin. With `fetchUTXO` it counts anew at each focus. */
export const useStreamLine = ({ fetchUTXO = false } = {}) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { tokenId, shadeDecimals, symbol = '' } = useAppSelector(selectedPrivacy)
  const accountBalance = useAppSelector(defaultAccountBalanceSelector)
  const qiv = useAppSelector(state => getPrivacyDataByTokenID(state)(QIV_ID))
  const streamline = useAppSelector(streamlineSelector)
  const { noUTXOS, balance, times, totalFee } = useAppSelector(streamlineDataSelector)
  const { hasExceededMaxInputQIV } = useAppSelector(streamlineConsolidateSelector)
  const { isFetched, isFetching, isPending, isFetchingUTXOS, consolidated } = streamline

  // The flag is tested inside the callback because a hook must run at every render, whatever the
  // option says.
  useFocus(() => {
    if (fetchUTXO) void dispatch(actionConditionConsolidate())
  }, useAppSelector(addressOf))

  // Returns a function rather than a value, so that it can be asked again after an await.
  const isOpen = useIsMounted()

  // The QIV balance comes first because the fee is paid in QIV. Another coin gets a second balance
  // row, summed from its counted UTXOs; for QIV that row is left out.
  const hookFactories = useMemo(() => {
    const ownBalance = { title: 'Balance', desc: `${formatUtils.amount(balance, shadeDecimals, true)} ${symbol}` }
    return [
      { title: 'Balance', desc: `${balanceText(qiv)} QIV` },
      ...(tokenId === QIV_ID ? [] : [ownBalance]),
      { title: 'Network fee', desc: inQIV(totalFee) },
      { title: 'UTXO count', desc: noUTXOS },
    ]
  }, [balance, noUTXOS, qiv, shadeDecimals, symbol, tokenId, totalFee])

  // A balance of 0 may just not be loaded yet.
  const shouldDisabledForm = Number(accountBalance) > 0 && Number(accountBalance) < totalFee

  // Repeats the conditions of the form, so a call from elsewhere can't start a consolidation that
  // the balance doesn't cover. With a fee of 300, a balance of 299 stops here; 300 goes on, and so
  // does 0 or null.
  const handleDefragmentNativeCoin = async () => {
    if (shouldDisabledForm || !hasExceededMaxInputQIV) return
    await dispatch(actionFetchStreamline())
    // The next coin that is opened would show this one's outcome.
    if (!isOpen()) dispatch(actionTogglePending(false))
  }

  return {
    hasExceededMaxInputQIV,
    onNavigateStreamLine: () => navigate(routeNames.SelectTokenStreamline),
    handleNavigateWhyStreamline: () => navigate(routeNames.WhyStreamline),
    handleDefragmentNativeCoin,
    accountBalance,
    hookFactories,
    shouldDisabledForm,
    isFetched,
    isFetching,
    isPending,
    isFetchingUTXOS,
    data: sentIn(streamline),
    times,
    totalTimes: times,
    currentTime: consolidated,
    noUTXOS,
  }
}
