/*
 * Gives the form its trading pairs and the means to load them again. withPairsData picks fields
 * from the store, and withPairsLoader starts a load on mount and hands the same function on as
 * onLoadPairs. Results and the loading flag come back through the store.
 */
import pick from 'lodash/pick'
import { useCallback, useEffect } from 'react'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { MESSAGES } from '@/constants/messages'
import { ExHandler } from '@/errors/ExHandler'
import { getDefaultAccountWalletSelector } from '@/screens/coins/state/coinLists'
import { useAppDispatch, useAppSelector, type Thunk } from '@/utils/store/state'
import { actionChangeInputText } from '../../state/trade/formActions'
import { getPairsData } from '../../state/trade/pairData'
import { tradeSelector } from '../../state/trade/tradeSelectors'
import { actionUpdateLoadingPair, actionUpdatePairData } from '../../state/trade/tradeSlice'

const FIELDS = ['pairs', 'tokens', 'pairTokens', 'shares', 'loadingPair', 'erc20Tokens', 'inputToken'] as const

export const withPairsData = screenWrapper(function usePairsData() {
  return pick(useAppSelector(tradeSelector), FIELDS)
})

/** Reads the text and the account when it runs: the order preview calls it long after it was handed over. */
const loadPairs = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  try {
    const { inputText } = tradeSelector(getState())
    // The typed amount is dispatched again before the load, unless it is empty or a plain 0.
    if (inputText && inputText !== '0') dispatch(actionChangeInputText(inputText))
    dispatch(actionUpdateLoadingPair(true))
    const found = getDefaultAccountWalletSelector(getState())
    // An account without a name is passed on as null. If the request fails, this update is skipped
    // and the old pairs remain.
    dispatch(actionUpdatePairData(await getPairsData({ accountWallet: found.name === undefined ? null : found })))
  } catch (error) {
    new ExHandler(error, MESSAGES.CAN_NOT_GET_SHADEDEX_DATA).showErrorToast()
  } finally {
    // Runs after a failure too, or the form would go on showing that it loads.
    dispatch(actionUpdateLoadingPair(false))
  }
}

export const withPairsLoader = screenWrapper(function usePairsLoader() {
  const dispatch = useAppDispatch()
  // void drops the promise, because an effect may return nothing but a cleanup function.
  const onLoadPairs = useCallback(() => void dispatch(loadPairs()), [dispatch])
  useEffect(() => onLoadPairs(), [onLoadPairs])
  return { onLoadPairs }
})
