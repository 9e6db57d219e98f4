import { ExHandler } from '@/errors/ExHandler'
import { loadMissingLists } from '@/screens/coins/state/tokenActions'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { Decimal } from '@/utils/numbers/decimal'
import { typedUnits } from '@/utils/numbers/userNumber'
import type { Thunk } from '@/utils/store/state'
import { actionSwitchPlatform } from './fillActions'
import {
  actionEstimateTradeForPancake,
  actionEstimateTradeForShadeDex,
  watchQuote,
  type PlatformResult,
  type QuoteRequest,
} from './platformQuotes'
import { findBestRateOfMaxBuyAmount, findBestRateOfMinSellAmount, floor } from './swapAmounts'
import { inputAmountSelector, slippagetoleranceSelector } from './swapFormSelectors'
import {
  defaultExchangeSelector,
  isPairSupportedTradeOnPancakeSelector,
  isPairUnreadSelector,
  swapSelector,
} from './swapSelectors'
import {
  actionChangeEstimateData,
  actionFetched,
  actionFetching,
  actionSetFocusToken,
  KEYS_PLATFORMS_SUPPORTED,
  NO_QUOTES,
} from './swapSlice'
import type { SwapSide } from './swapTypes'

const { quorlan, pancake } = KEYS_PLATFORMS_SUPPORTED

export interface QuoteParams {
  /** The side that the user fixed. */
  field?: SwapSide
  useMax?: boolean
}

interface Results {
  shadeDexData: PlatformResult
  pancakeData: PlatformResult
  params: QuoteParams
}

/**
 * Selects the platform that gives most, or takes least; the chain's own exchange on a tie, and when none has quoted. The
 * private web app has only its own.
 */
export const actionFindBestRateBetweenPlatforms =
  ({ shadeDexData, pancakeData, params }: Results): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const [key, findBest] =
      params.field === 'buytoken'
        ? (['minSellOriginalAmount', findBestRateOfMinSellAmount] as const)
        : (['maxBuyOriginalAmount', findBestRateOfMaxBuyAmount] as const)
    const best = findBest([
      { id: quorlan, amount: shadeDexData[key] },
      { id: pancake, amount: isPairSupportedTradeOnPancakeSelector(getState()) ? pancakeData[key] : 0 },
    ])
    await dispatch(actionSwitchPlatform(best?.id ?? defaultExchangeSelector(getState())))
  }

/** Puts the question in place of the last one and its answers. Gives no request while there is nothing to ask. */
const beginQuote =
  (field: SwapSide, wantsMax: boolean): Thunk<QuoteRequest | undefined> =>
  (dispatch, getState) => {
    const state = getState()
    const { selltoken, buytoken, feetoken } = swapSelector(state)
    const inputOf = inputAmountSelector(state)
    const sellsFixed = field === 'selltoken'
    const { amountText, shadeDecimals, availableOriginalAmount: balance = 0 } = inputOf(field)
    const typed = typedUnits(amountText, shadeDecimals)
    const useMax = sellsFixed && (wantsMax || (balance > 0 && typed.eq(balance)))
    const fixed = useMax ? new Decimal(balance) : typed
    const asked = sellsFixed
      ? fixed
      : floor(fixed.times(100).dividedBy(new Decimal(100).minus(slippagetoleranceSelector(state))))
    const account = defaultAccountSelector(state).PaymentAddress
    const question = { account, selltoken, buytoken, amount: fixed.toNumber() }
    dispatch(actionChangeEstimateData({ ...NO_QUOTES, field, useMax, question }))

    if (!(fixed.gt(0) && asked.gt(0) && asked.isFinite() && selltoken && buytoken && feetoken)) return undefined
    if (isPairUnreadSelector(state)) return undefined
    const inputToken = sellsFixed ? 'buytoken' : 'selltoken'
    return {
      selltoken,
      buytoken,
      ismax: useMax,
      [sellsFixed ? 'sellamount' : 'buyamount']: asked.toFixed(),
      ...(!sellsFixed && { minAcceptableAmount: fixed.toFixed() }),
      feetoken,
      inputShadeDecimals: inputOf(inputToken).shadeDecimals,
      inputToken,
    }
  }

/** Asks both platforms and fills the form from the better one, unless the user has gone on meanwhile. */
export const actionEstimateTrade =
  ({ field = 'selltoken', useMax = false }: QuoteParams = {}): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Pair, slippage and fee coin aren't settled yet.
    if (swapSelector(getState()).initing) return
    dispatch(actionFetching(true))
    const request = dispatch(beginQuote(field, useMax))
    const { isNewest, isWanted } = watchQuote(getState)
    let isQuoted = false
    try {
      if (!request) {
        if (!isPairUnreadSelector(getState())) return
        // Once the coins' records are there, the same question can be asked.
        await dispatch(loadMissingLists())
        if (isWanted() && !isPairUnreadSelector(getState())) await dispatch(actionEstimateTrade({ field, useMax }))
        return
      }
      const [shadeDexData, pancakeData] = await Promise.all([
        dispatch(actionEstimateTradeForShadeDex(request)),
        dispatch(actionEstimateTradeForPancake(request)),
      ])
      if (!isWanted()) return
      const params = { field, useMax: request.ismax }
      await dispatch(actionFindBestRateBetweenPlatforms({ shadeDexData, pancakeData, params }))
      isQuoted = [shadeDexData, pancakeData].some(result => result.minSellOriginalAmount && result.maxBuyOriginalAmount)
    } catch (error) {
      if (isWanted()) new ExHandler(error).showErrorToast()
    } finally {
      // Whatever took this quote's place has taken over the flags.
      if (isNewest()) {
        dispatch(actionSetFocusToken(''))
        dispatch(actionFetched(isQuoted && isWanted()))
      }
    }
  }
