/*
 * Loads the three history lists page by page and writes them to the liquidity slice. One pager
 * builds all three thunks: it works out the page from the stored offset, has a list-specific
 * function fetch and merge it, and writes the result if it still fits the state. Contributions are
 * rebuilt by the service from the original entries of earlier pages, whereas withdrawals are
 * merged here by id. The stored owner ties a list to an account, and a load for another account
 * clears the list first.
 */
import type { Page, SDXWithdrawHistories } from 'chain-sdk'
import { INPUT_FIELDS } from '@/constants/legacyLiquidity'
import { holderOf } from '@/screens/wallet/state/account/holderOf'
import { accountServices } from '@/services/wallet/accountServices'
import { inBackground } from '@/utils/async/inBackground'
import { LIMIT } from '@/utils/exchange/dexTradeConstants'
import type { Thunk } from '@/utils/store/state'
import { uniqueBy } from '@/utils/store/uniqueBy'
import { isOthersHistories } from './historySelectors'
import { addressSelector } from './liquiditySelectors'
import { actionClearHistories, actionUpdateFieldValue } from './liquiditySlice'
import type { FieldName, LiquidityHistories, LiquidityHistory } from './liquidityTypes'

type PageRequest = ReturnType<typeof holderOf> & Page
/**
 * Gets the list as it stood when the load began, and returns the fields to overwrite.
 */
type AddPage = (request: PageRequest, old: LiquidityHistories) => Promise<Partial<LiquidityHistories>>

/** Loads the next page, or the first again. One that was overtaken, or whose account was left, adds nothing. */
const pager = (name: FieldName, addPage: AddPage) => {
  // One counter for each pager, so loads of different lists don't overtake one another.
  let newestLoad = 0
  return ({ isRefresh = false }: { isRefresh?: boolean } = {}): Thunk<Promise<true>> =>
    async (dispatch, getState) => {
      const load = ++newestLoad
      // Must come before the state is read below, or the new account would continue the old one's
      // list and offset.
      if (isOthersHistories(getState(), name)) dispatch(actionClearHistories({ clearTab: name }))
      const state = getState()
      const historiesOwner = addressSelector(state)
      const old = state.liquidity[name]
      // The offset in the slice is the number of the last page written. With a LIMIT of 100, a
      // stored 0 leads to page 1 and a request from entry 100.
      const page = isRefresh ? 0 : old.offset + 1
      const lists = await addPage({ ...holderOf(state), offset: page * LIMIT, limit: LIMIT }, old)
      // The lists were merged into `old`, so writing them after that list was replaced would bring
      // its entries back.
      const isWanted =
        load === newestLoad &&
        historiesOwner === addressSelector(getState()) &&
        getState().liquidity[name].apiHistories === old.apiHistories
      // The page number moves together with its entries: a load that failed or was dropped leaves
      // it alone, and the next load asks for the same page.
      if (isWanted) dispatch(actionUpdateFieldValue({ ...lists, name, offset: page, historiesOwner }))
      return true
    }
}

export const actionFetchContributeHistories = pager(INPUT_FIELDS.ADD_POOL, async (request, old) => {
  const { contributeHistories, storageContributes, newOriginalContributes } =
    await accountServices.getContributeHistories({ ...request, oldApiHistories: old.originalContributes })
  return {
    apiHistories: contributeHistories,
    storageHistories: uniqueBy<LiquidityHistory>([...storageContributes, ...old.storageHistories], 'pairId'),
    originalContributes: uniqueBy([...newOriginalContributes, ...old.originalContributes], 'id'),
    isEnd: contributeHistories.length < LIMIT,
  }
})

/** A newer copy takes the older one's place, since it may bring the outcome. */
const updated = (old: readonly LiquidityHistory[], newer: readonly LiquidityHistory[]) => [
  ...new Map([...old, ...newer].map(history => [history.id, history])).values(),
]

/**
 * The end is judged by the fetched page, not by the merged list: 100 entries at a LIMIT of 100
 * mean there may be more, 99 mean the end. The merge keeps an updated entry at its old place,
 * which does no harm as the selectors sort by time.
 */
const withWithdrawals = (old: LiquidityHistories, page: SDXWithdrawHistories<LiquidityHistory>) => ({
  apiHistories: updated(old.apiHistories, page.apiHistories),
  storageHistories: updated(old.storageHistories, page.spendingStorage),
  isEnd: page.apiHistories.length < LIMIT,
})

export const actionFetchWithdrawHistories = pager(INPUT_FIELDS.REMOVE_POOL, async (request, old) =>
  withWithdrawals(old, await accountServices.getWithdrawLiquidityHistories(request)),
)

export const actionFetchWithdrawFeeHistories = pager(INPUT_FIELDS.WITHDRAW, async (request, old) =>
  withWithdrawals(old, await accountServices.getWithdrawLiquidityFeeHistories(request)),
)

/** The load of each activity's list. */
export const HISTORY_LOADS = {
  addPool: actionFetchContributeHistories,
  removePool: actionFetchWithdrawHistories,
  withDraw: actionFetchWithdrawFeeHistories,
}

/** Starts the next page of all three lists, and waits for none. */
export const actionFetchHistories = (): Thunk<Promise<void>> => dispatch => {
  // Calling this again before the answers are in requests the same pages once more, and the
  // earlier answers are then dropped.
  for (const load of Object.values(HISTORY_LOADS)) inBackground(dispatch(load()))
  return Promise.resolve()
}
