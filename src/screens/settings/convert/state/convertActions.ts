/*
 * Loads the version-1 coins of the default account and converts them, writing progress to the
 * convert slice. A load stores the coins with their address, and the selectors turn them into the
 * ordered steps that a run goes through one at a time. Both jobs outlast account switches and
 * newer calls, so each takes a number from a module counter and checks it, along with the address,
 * before it writes. Failures end up in the state as messages or as data without an address, not as
 * rejections of the load or the conversion.
 */
import type { ConvertProgress } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { ExHandler } from '@/errors/ExHandler'
import { loggable } from '@/errors/loggable'
import { followIncoming, loadMissingLists } from '@/screens/coins/state/tokenActions'
import { defaultAccountSelector, switchAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { holdRestart } from '@/services/restartHold'
import { accountServices } from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import type { Dispatch, RootState, Thunk } from '@/utils/store/state'
import { actionLogEvent } from '../../state/actionLogEvent'
import { accountWalletOf, addressOf } from '../../streamline/state/unspentCoins'
import { convertCoinsSelector, convertGetConvertStepSelector, type ConvertCoin } from './convertSelectors'
import {
  actionClearConvertData,
  actionConverted,
  actionConverting,
  actionFetched,
  actionFetching,
  actionRefreshing,
  actionUpdateConvertMessages,
  actionUpdateCurrentConvertStep,
  actionUpdatePercentConvert,
} from './convertSlice'

/**
 * Number of the latest load. If load 1 is still waiting when load 2 starts, the result of load 1
 * is dropped, whichever ends first.
 */
let newestLoad = 0

/** Loads the default account's version-1 coins, and their names if missing. Gives false during an account switch. */
export const actionFetchCoinsV1 =
  (refresh = false): Thunk<Promise<false | undefined>> =>
  async (dispatch, getState) => {
    const state = getState()
    if (switchAccountSelector(state)) return false
    inBackground(dispatch(loadMissingLists()))
    const account = defaultAccountSelector(state)
    const address = account.PaymentAddress
    const load = (newestLoad += 1)
    const isWanted = () => load === newestLoad && addressOf(getState()) === address

    // A refresh keeps the present coins in the state while it loads; a plain load resets the
    // slice, including the results of the last run.
    dispatch(refresh ? actionRefreshing(true) : actionClearConvertData())
    // Needed for a refresh, since the reset state already has this flag set.
    dispatch(actionFetching(true))
    try {
      const unspentCoins = await accountServices.getUnspentCoinsV1({ account, wallet: walletSelector(state) })
      if (isWanted()) dispatch(actionFetched({ data: { unspentCoins, address } }))
    } catch (error) {
      // A load that was overtaken fails silently: its error concerns an account or a request that
      // is no longer shown.
      if (!isWanted()) return
      dispatch(actionLogEvent({ desc: loggable(error) }))
      new ExHandler(error).showErrorToast(true)
      // Leaving out the address is what marks the failure: the selector derives `hasLoadFailed`
      // from it, and the screen offers a retry.
      dispatch(actionFetched({ data: { unspentCoins: [] } }))
    }
  }

/**
 * Converts one coin and records its outcome. Errors from sending become a message for that coin,
 * which lets the caller's loop go on to the next.
 */
const convertCoin = async (state: RootState, { tokenID, unspentCoins }: ConvertCoin, report: Dispatch) => {
  // Turns the count of coins still to do into a percentage. With 3 coins and 1 remaining it is
  // ceil(200 / 3) = 67; if 5 remain though 3 were counted, the total becomes 5 and the result 0,
  // not a negative number. The 1 in `total` prevents a division by zero.
  const txHandler = ({ timeCreate, remainInputCoins, tokenID, txId }: ConvertProgress) => {
    // More may have come since they were counted.
    const total = Math.max(unspentCoins.length, remainInputCoins, 1)
    report(actionLogEvent({ desc: { tokenID, txID: txId, timeCreate, remainInputCoins } }))
    report(actionUpdatePercentConvert({ tokenID, percent: Math.ceil((100 * (total - remainInputCoins)) / total) }))
  }
  report(actionUpdateCurrentConvertStep(tokenID))
  try {
    const accountWallet = accountWalletOf(state)
    await holdRestart(() =>
      tokenID === QIV_ID
        ? accountWallet.createAndSendConvertNativeToken({ tokenID, txHandler })
        : accountWallet.createAndSendConvertShadeToken({ tokenID, txHandler }),
    )
    report(actionUpdateConvertMessages({ tokenID }))
  } catch (error) {
    report(
      actionUpdateConvertMessages({
        tokenID,
        errorMessage: new ExHandler(error).getMessage((error as Error | undefined)?.message),
      }),
    )
  }
}

let newestRun = 0

/**
 * Converts coin after coin; a failed one doesn't stop the others. Never rejects. It needs no `payOnce`: an old coin
 * can be converted only once, and one whose transaction is in doubt stays taken.
 */
export const actionConvertCoins = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const state = getState()
  // A second press during a run ends here, before it could take a new run number and hide the
  // reports of the first.
  if (switchAccountSelector(state) || convertCoinsSelector(state).isConverting) return
  const run = (newestRun += 1)
  dispatch(actionConverting(true))

  // Once the slice was cleared, or shows another account, the run goes on unseen.
  const isShown = () =>
    run === newestRun && convertCoinsSelector(getState()).isConverting && addressOf(getState()) === addressOf(state)
  // Drops an action when the run isn't shown, while the conversion itself continues. The check is
  // made anew for each action, since the account or the slice can change between any two.
  const report = ((action: Parameters<Dispatch>[0]) => isShown() && dispatch(action)) as Dispatch

  // The coins are fixed at the start; a refresh during the run doesn't alter what is converted.
  const coins = convertGetConvertStepSelector(state)
  const showConverted = dispatch(followIncoming(coins.map(({ tokenID }) => tokenID)))
  for (const coin of coins) {
    await convertCoin(state, coin, report)
    // Called after each coin, a failed one too, so the converted ones needn't wait for the end of
    // the run.
    showConverted()
  }
  report(actionConverted())
}
