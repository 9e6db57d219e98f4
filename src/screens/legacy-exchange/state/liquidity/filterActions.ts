import { Validator } from 'chain-sdk'
import { HEADER_TABS } from '@/constants/legacyLiquidity'
import { holderOf } from '@/screens/wallet/state/account/holderOf'
import { accountServices } from '@/services/wallet/accountServices'
import type { Thunk } from '@/utils/store/state'
import { typedInput, typedWithdrawFee, type Typing } from './amountActions'
import { addressSelector, mergeInputSelector, tabNameSelector } from './liquiditySelectors'
import {
  actionChangeFiltering,
  actionChangeLoading,
  actionUpdateFieldValue,
  actionUpdateSDXState,
} from './liquiditySlice'
import type { LiquidityToken } from './liquidityTypes'
import { contributeChoice, removeChoice, withdrawChoice, type OutputChoice } from './outputChoices'

/** Loads the pools, and the account's shares and earnings in them. */
export const actionFetchData = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  if (getState().liquidity.isLoading) return
  dispatch(actionChangeLoading({ isLoading: true }))
  try {
    for (;;) {
      const owner = addressSelector(getState())
      const sdxState = await accountServices.getPairs(holderOf(getState()))
      if (owner !== addressSelector(getState())) continue
      dispatch(actionUpdateSDXState(sdxState))
      return
    }
  } finally {
    dispatch(actionChangeLoading({ isLoading: false }))
  }
}

let newestFilter = 0

/** Never rejects. Of filters that overlap only the newest writes, and none does for an account since left. */
const filter = (choose: OutputChoice, retype: Typing) => (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const run = ++newestFilter
  dispatch(actionChangeFiltering({ isFiltering: true }))
  try {
    const state = getState()
    const { name, ...field } = mergeInputSelector(state)
    const owner = addressSelector(state)
    const choice = await choose(field, state.liquidity.sdxState, tokenID =>
      accountServices.getBalance({ ...holderOf(state), tokenID }),
    )
    if (run !== newestFilter || owner !== addressSelector(getState())) return
    dispatch(actionUpdateFieldValue({ ...choice, name, owner }))
    // The text as it stands now: the user may have typed on.
    dispatch(actionUpdateFieldValue(retype(getState(), name, getState().liquidity[name].inputText)))
  } catch {
    // The tab keeps what it offered before.
  } finally {
    if (run === newestFilter) dispatch(actionChangeFiltering({ isFiltering: false }))
  }
}

export const actionFilterContributesOutput = filter(contributeChoice, typedInput)
export const actionFilterRemovePoolOutput = filter(removeChoice, typedInput)
export const actionFilterWithdrawFeeOutput = filter(withdrawChoice, typedWithdrawFee)

/** Brings the current tab's coins, balances and amounts in step with the pools. */
export const actionFilterOutput = (): Thunk<Promise<void>> => (dispatch, getState) => {
  const tabName = tabNameSelector(getState())
  if (tabName === HEADER_TABS.Add) return dispatch(actionFilterContributesOutput())
  return dispatch(tabName === HEADER_TABS.Withdraw ? actionFilterWithdrawFeeOutput() : actionFilterRemovePoolOutput())
}

interface NewCoins {
  newOutputToken: LiquidityToken
  newInputToken?: LiquidityToken
}

/** Doesn't wait for the filter that it starts. */
export const actionChangeOutputToken =
  ({ newOutputToken, newInputToken }: NewCoins): Thunk<Promise<void>> =>
  (dispatch, getState) =>
    new Promise(resolve => {
      new Validator('newOutputToken', newOutputToken).required().object()
      const { name, inputToken } = mergeInputSelector(getState())
      dispatch(actionUpdateFieldValue({ name, outputToken: newOutputToken, inputToken: newInputToken ?? inputToken }))
      void dispatch(actionFilterOutput())
      resolve()
    })
