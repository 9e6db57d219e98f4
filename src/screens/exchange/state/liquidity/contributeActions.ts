/*
 * Loads the pool chosen for a contribution and keeps the two amount fields in step. The load
 * stores the pool with its coin ids first and then asks for their balances; the change actions
 * read the pool and its reserves back through the selectors. A load that was overtaken stores no
 * pool, shows no error and leaves the busy flag to the newer one.
 */
import { ExHandler } from '@/errors/ExHandler'
import { actionSetNFTTokenData } from '@/screens/wallet/state/account/accessTickets'
import type { Thunk } from '@/utils/store/state'
import { calculateContributeValue, parseInputWithText } from '../../models/maths'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { contributeSelector } from './contributeSelectors'
import { actionGetBalance, actionWriteAmounts, otherField } from './flowActions'
import { formConfigsContribute } from './liquidityConstants'
import { actionFetchingContribute, actionSetContributePoolData, type AmountField } from './liquiditySlice'

const { poolIDSelector, statusSelector, mappingDataSelector } = contributeSelector

/**
 * A new object for each load, compared by identity, so two loads of the same pool can be told
 * apart.
 */
let lastLoad: { poolId: string } | undefined

/** Loads the chosen pool, the tickets and the balances. The answer for a pool that was left is dropped. */
export const actionInitContribute = (): Thunk<Promise<void>> => async (dispatch, getState) => {
  const poolId = poolIDSelector(getState())
  // Only a running load of this same pool makes a second one needless; another pool starts its own
  // at once.
  if (!poolId || (statusSelector(getState()) && lastLoad?.poolId === poolId)) return
  const load = (lastLoad = { poolId })
  const isWanted = () => lastLoad === load && poolIDSelector(getState()) === poolId

  dispatch(actionFetchingContribute({ isFetching: true }))
  try {
    const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    const data = (await client.getListPoolsDetail([poolId]))?.[0]
    await dispatch(actionSetNFTTokenData())
    // Checked after the last wait, since the choice can change during any of them.
    if (!data || !isWanted()) return
    dispatch(actionSetContributePoolData({ data, inputToken: data.token1Id, outputToken: data.token2Id }))
    dispatch(actionGetBalance([data.token1Id, data.token2Id]))
  } catch (error) {
    if (isWanted()) new ExHandler(error).showErrorToast()
  } finally {
    // The pool id is not compared here: if the pool was left and no new load began, this one must
    // still lower the flag.
    if (lastLoad === load) dispatch(actionFetchingContribute({ isFetching: false }))
  }
}

/** Writes the text into its field, and into the other one what goes with it at the pool's ratio. */
const changeOf =
  (field: AmountField) =>
  (text: string): Thunk =>
  (dispatch, getState) => {
    const pool = mappingDataSelector(getState())
    // The typed side counts as the input, so editing the second field swaps the roles of reserves
    // and coins.
    const reserves = { inputToken: pool.token1PoolValue, outputToken: pool.token2PoolValue }
    const other = otherField(field)
    const linked = calculateContributeValue({
      inputValue: parseInputWithText({ text, token: pool[field] }),
      outputToken: pool[other],
      inputPool: reserves[field],
      outputPool: reserves[other],
    })
    dispatch(actionWriteAmounts(formConfigsContribute, { [field]: text, [other]: linked }))
  }

export const actionChangeInputContribute = changeOf('inputToken')
export const actionChangeOutputContribute = changeOf('outputToken')
