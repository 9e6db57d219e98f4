import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { getPaymentAddress } from '@/services/wallet/accountRecord'
import { accountServices } from '@/services/wallet/accountServices'
import { LIMIT } from '@/utils/exchange/dexTradeConstants'
import type { Thunk } from '@/utils/store/state'
import { ownHistoriesSelector } from './tradeSelectors'
import { actionUpdateShadeDexHistories } from './tradeSlice'

let newestLoad = 0

/**
 * Loads the next page of the account in use. A page that fails adds nothing; so does one that was overtaken, or that
 * comes for a list since cleared or an account since left.
 */
export const actionGetShadeDexHistory =
  ({ limit = LIMIT }: { limit?: number } = {}): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const load = ++newestLoad
    const state = getState()
    const account = defaultAccountSelector(state)
    const historiesOwner = getPaymentAddress(account)
    const loaded = ownHistoriesSelector(state)
    const historiesPage = loaded.historiesPage + 1
    try {
      const { histories, apiHistoriesLength } = await accountServices.getShadeDexHistories({
        account,
        wallet: walletSelector(state),
        limit,
        offset: historiesPage * limit,
        oldHistories: loaded.shadeDexHistories,
      })
      const isWanted =
        load === newestLoad &&
        getState().trade.shadeDexHistories === state.trade.shadeDexHistories &&
        getPaymentAddress(defaultAccountSelector(getState())) === historiesOwner
      if (!isWanted || !Array.isArray(histories)) return
      dispatch(
        actionUpdateShadeDexHistories({
          histories,
          historiesPage,
          reachedHistories: apiHistoriesLength < limit,
          historiesOwner,
        }),
      )
    } catch {
      // The list stays as it was, and a pull asks again.
    }
  }
