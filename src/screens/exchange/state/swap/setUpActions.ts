/*
 * Sets the swap form up for a pair: empties it, waits for the tradable ids, then fills in pair,
 * slippage and fee coin and starts loading balances. Exchanging the sides and picking a token both
 * end in actionInitSwapForm, each raising a flag of its own around it. The counter newestSetUp and
 * the slice's initing flag together tell a run, after its wait, whether it may still write.
 */
import { change, reset } from '@/components/form/state/formSlice'
import { QIV_ID } from '@/constants/tokenIds'
import { ExHandler } from '@/errors/ExHandler'
import { loadBalance } from '@/screens/coins/state/loadBalance'
import { isUseQIVToPayFeeSelector } from '@/screens/settings/state/settingSlice'
import { inBackground } from '@/utils/async/inBackground'
import type { Thunk } from '@/utils/store/state'
import { forgetQuotes } from './fillActions'
import { actionFetchHistory } from './historyActions'
import { actionFetchPairs } from './pairActions'
import { FORM_SWAP, formConfigs } from './swapConstants'
import { defaultExchangeSelector, defaultPairSelector, swapSelector } from './swapSelectors'
import {
  actionChangeSelectedPlatform,
  actionFreeHistoryOrders,
  actionInitingSwapForm,
  actionSetBuyTokenFetched,
  actionSetFeeToken,
  actionSetSelectingToken,
  actionSetSellTokenFetched,
  actionSetSwapingToken,
} from './swapSlice'
import type { SwapPair, SwapSide } from './swapTypes'

/** percent */
const DEFAULT_SLIPPAGE = '1'

export interface SetUpOptions {
  /** Loads the tradable tokens and the QIV balance anew. */
  refresh?: boolean
  /**
   * When left out, the stored pair is used. When given, a missing side counts as empty and is not
   * filled from the stored pair.
   */
  defaultPair?: Partial<SwapPair>
  /**
   * The old orders are freed at the start only if `refresh` is set as well.
   */
  shouldFetchHistory?: boolean
}

const storePair =
  (selltoken = '', buytoken = ''): Thunk =>
  dispatch => {
    dispatch(actionSetSellTokenFetched(selltoken))
    dispatch(actionSetBuyTokenFetched(buytoken))
  }

/**
 * Shared by all runs and only ever counted up.
 */
let newestSetUp = 0

/** Empties the form for a pair. Of several set-ups at once the last one counts. */
export const actionInitSwapForm =
  ({ refresh = true, defaultPair, shouldFetchHistory = false }: SetUpOptions = {}): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    // If run 1 is waiting when run 2 starts, the counter stands at 2, so run 1 finds 1 !== 2 and
    // stops.
    const setUp = ++newestSetUp
    // A reset ends the flag, and the set-up with it.
    const isNewest = () => setUp === newestSetUp && swapSelector(getState()).initing
    try {
      const { selltoken = '', buytoken = '' } = defaultPair ?? defaultPairSelector(getState())
      // Must come before the wait: isNewest reads this flag, and without it the run would stop as
      // soon as the ids arrive.
      dispatch(actionInitingSwapForm(true))
      dispatch(forgetQuotes())
      dispatch(reset(FORM_SWAP))
      dispatch(storePair(selltoken, buytoken))
      dispatch(actionChangeSelectedPlatform(defaultExchangeSelector(getState())))
      if (refresh && shouldFetchHistory) dispatch(actionFreeHistoryOrders())

      const ids = await dispatch(actionFetchPairs(refresh))
      // Comes before the check below, so a run that was overtaken still loads the history it was
      // asked for.
      if (shouldFetchHistory) inBackground(dispatch(actionFetchHistory()))
      if (!isNewest()) return

      // The wanted pair holds only if both ids are tradable. With ids a, b, c and the pair a/x it
      // becomes a/b; with no ids both sides end up empty.
      const [sell = '', buy] = ids.includes(selltoken) && ids.includes(buytoken) ? [selltoken, buytoken] : ids
      dispatch(storePair(sell, buy))
      dispatch(change(FORM_SWAP, formConfigs.slippagetolerance, DEFAULT_SLIPPAGE))
      dispatch(actionSetFeeToken(isUseQIVToPayFeeSelector(getState()) ? QIV_ID : sell))
      if (sell) inBackground(dispatch(loadBalance(sell)))
      // Skipped when QIV is the sold coin, whose balance the line above already loads.
      if (sell !== QIV_ID && refresh) inBackground(dispatch(loadBalance(QIV_ID)))
    } catch (error) {
      new ExHandler(error).showErrorToast()
    } finally {
      // A run that was overtaken leaves the flag alone, because it now belongs to the later one.
      if (isNewest()) dispatch(actionInitingSwapForm(false))
    }
  }

/** Exchanges the two sides. */
export const actionSwapToken = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const { selltoken, buytoken } = defaultPairSelector(getState())
  if (!selltoken || !buytoken) return
  dispatch(actionSetSwapingToken(true))
  // A failed set-up ends in a toast and not in a rejection, so the flag is still lowered
  // afterwards.
  await dispatch(actionInitSwapForm({ defaultPair: { selltoken: buytoken, buytoken: selltoken }, refresh: false }))
  dispatch(actionSetSwapingToken(false))
}

/** Puts a token on one side; the token of the other side exchanges the two. */
export const actionSelectToken =
  (token: { tokenId?: string } | undefined, side?: SwapSide): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const tokenId = token?.tokenId
    const pair = defaultPairSelector(getState())
    // Picking the token that already stands there changes nothing, so the typed amounts survive.
    if (!tokenId || !side || pair[side] === tokenId) return
    dispatch(actionSetSelectingToken(true))
    // With a sold for b, picking b as the sold token gives b for a, never b for b.
    const isOnOtherSide = Object.values(pair).includes(tokenId)
    await dispatch(
      isOnOtherSide ? actionSwapToken() : actionInitSwapForm({ defaultPair: { ...pair, [side]: tokenId } }),
    )
    dispatch(actionSetSelectingToken(false))
  }
