import { change } from '@/components/form/state/formSlice'
import { ExHandler } from '@/errors/ExHandler'
import { allTokensIDsSelector } from '@/screens/coins/state/tokenSelectors'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import type { RootState, Thunk } from '@/utils/store/state'
import { actionFetchListPools } from '../pools/poolsActions'
import { listPoolsPureSelector } from '../pools/poolsSelectors'
import { actionGetBalance } from './flowActions'
import { formConfigsCreatePool } from './liquidityConstants'
import {
  actionFetchingCreatePool,
  actionSetCreatePoolToken,
  actionSetFocusCreatePool,
  actionSetRateCreatePool,
  liquiditySelector,
  type AmountField,
  type TokenIds,
} from './liquiditySlice'
import { filterTokenList } from './shareMaths'

const partnersOf = (state: RootState, tokenId: string | undefined) =>
  filterTokenList({
    tokenId,
    pools: listPoolsPureSelector(state),
    tokenIds: allTokensIDsSelector(state),
    ignoreTokens: [tokenId],
  })

/** Stores the pair that `choose` gives and loads its balances, unless the flow is busy. */
const choosePair =
  (choose: (current: TokenIds, state: RootState) => TokenIds, load?: Thunk<Promise<unknown>>): Thunk<Promise<void>> =>
  async (dispatch, getState) => {
    const current = liquiditySelector(getState()).createPool
    if (current.isFetching) return
    dispatch(actionFetchingCreatePool({ isFetching: true }))
    try {
      // Without the list every pair looks new, and the user would found a second pool beside one that exists.
      if (!current.inputToken && !listPoolsPureSelector(getState()).length) await dispatch(actionFetchListPools())
      const { inputToken, outputToken } = choose(current, getState())
      // A pool keeps its amplifier for good: it must not get another pair's.
      if (inputToken !== current.inputToken || outputToken !== current.outputToken)
        dispatch(actionSetRateCreatePool({}))
      dispatch(actionSetCreatePoolToken({ inputToken, outputToken }))
      dispatch(actionGetBalance([inputToken, outputToken]))
      if (load) await dispatch(load)
    } catch (error) {
      new ExHandler(error).showErrorToast()
    } finally {
      dispatch(actionFetchingCreatePool({ isFetching: false }))
    }
  }

/** The second coin stays if it has no pool with the picked one. Picking the second coin swaps the two. */
export const actionUpdateCreatePoolInputToken = (tokenId: string) =>
  choosePair(({ inputToken, outputToken }, state) => {
    const wanted = tokenId === outputToken ? inputToken : outputToken
    const partners = partnersOf(state, tokenId)
    return { inputToken: tokenId, outputToken: partners.find(id => id === wanted) ?? partners[0] }
  })

export const actionUpdateCreatePoolOutputToken = (tokenId: string) =>
  choosePair(({ inputToken }) => ({ inputToken, outputToken: tokenId }))

/** Keeps the coins that are chosen; else takes QIV and the first coin that has no pool with it. */
export const actionInitCreatePool = () =>
  choosePair((current, state) => {
    if (current.inputToken && current.outputToken) return current
    const [inputToken] = allTokensIDsSelector(state)
    return { inputToken, outputToken: partnersOf(state, inputToken)[0] }
  }, actionSetNFTTokenData())

/** Writes into the focused field. Text can come without a focus event, so the field that changed takes the focus. */
export const actionSetCreatePoolText =
  (text: string, changedField?: AmountField): Thunk =>
  (dispatch, getState) => {
    if (changedField) dispatch(actionSetFocusCreatePool({ focusField: changedField }))
    const { focusField } = liquiditySelector(getState()).createPool
    if (focusField) dispatch(change(formConfigsCreatePool.formName, focusField, text))
  }
