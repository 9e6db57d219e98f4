/*
 * Holds the fee state of the send form: amounts and fees as numbers with their display texts, the
 * units that can pay, the bridge's quote and the markers of the current fee step. Most cases lay a
 * payload over the state, and the bridge's quote is nested and has a helper of its own.
 * `actionInit` starts everything afresh, `actionInitFetched` marks the state as ready, and
 * `actionBeginStep` opens each later step. The cases store what they are given and don't check
 * whether a step is still current, so callers must do that before they dispatch.
 */
import { QIV } from '@/constants/coins'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import type { UserFeesData } from '@/screens/shield/models/unshield'
import { createSlice } from '@/utils/store/createSlice'
import type { EstimateFeeState, FeeType } from '../../models/feeTypes'
import * as TYPES from './estimateFeeTypes'

/**
 * Adds this slice to the shared `RootState` by declaration merging, so selectors can read
 * `state.estimateFee` with its type.
 */
declare module '@/utils/store/state' {
  interface RootState {
    estimateFee: EstimateFeeState
  }
}

const QIV_FEE: FeeType = { tokenId: QIV.id, symbol: QIV.symbol }

/**
 * `null` means that a number isn't known yet, which differs from a fee of zero. QIV is the first
 * and active unit from the start.
 */
const initialState: EstimateFeeState = {
  isFetching: false,
  isFetched: false,
  init: false,
  screen: '',
  rate: 1,
  minAmount: null,
  minAmountText: '',
  amount: null,
  amountText: '',
  feeQiv: null,
  feeQivText: '',
  minFeeQiv: null,
  minFeeQivText: null,
  maxFeeQiv: null,
  maxFeeQivText: null,
  totalFeeQiv: null,
  totalFeeQivText: '',
  userFeeQiv: null,
  feeShadeToken: null,
  feeShadeTokenText: '',
  minFeeShadeToken: null,
  minFeeShadeTokenText: '',
  maxFeeShadeToken: null,
  maxFeeShadeTokenText: '',
  totalFeeShadeToken: null,
  totalFeeShadeTokenText: '',
  userFeeShadeToken: null,
  types: [QIV_FEE],
  actived: QIV.id,
  fast2x: false,
  isAddressValidated: true,
  isValidETHAddress: true,
  userFees: { isFetching: false, isFetched: false, data: null, hasMultiLevel: false, isMemoRequired: false },
  step: null,
  quotedFor: null,
}

const slice = createSlice(initialState)

/**
 * Names the exact fields a payload must carry, so a creator that leaves one out fails to compile.
 */
type Fields<Name extends keyof EstimateFeeState> = Pick<EstimateFeeState, Name>
type AddressFlags = 'isAddressValidated' | 'isValidETHAddress'

/** A case that lays its payload over the state. */
const merging = <Name extends keyof EstimateFeeState>(type: string, also?: Partial<EstimateFeeState>) =>
  slice.action(type, (state, fields: Fields<Name>): EstimateFeeState => ({ ...state, ...also, ...fields }))

/**
 * `merging` would replace the nested object as a whole. This keeps the fields of `userFees` that
 * aren't given.
 */
const withUserFees = (state: EstimateFeeState, fields: Partial<EstimateFeeState['userFees']>): EstimateFeeState => ({
  ...state,
  userFees: { ...state.userFees, ...fields },
})

/**
 * Also puts `step` back to null, so a fee step still under way no longer matches and writes
 * nothing into the fresh state.
 */
export const actionInit = slice.action(TYPES.ACTION_INIT, () => ({ ...initialState }))

/**
 * The one case that turns `init` on; the fee step returns early until then.
 */
export const actionInitFetched = merging<'screen' | 'rate' | 'minAmount' | 'minAmountText' | AddressFlags>(
  TYPES.ACTION_INIT_FETCHED,
  { init: true },
)

/** From now on older steps write nothing, and the last quote is void. */
export const actionBeginStep = slice.action(TYPES.ACTION_BEGIN_STEP, (state, step: string) => ({
  ...state,
  step,
  quotedFor: null,
}))

export const actionQuotedFor = slice.action(TYPES.ACTION_QUOTED_FOR, (state, quotedFor: string | null) => ({
  ...state,
  quotedFor,
}))

/**
 * `isFetched` stays as it was, so an earlier fee still counts as fetched while a new one is on its
 * way.
 */
export const actionFetchingFee = slice.action(TYPES.ACTION_FETCHING_FEE, state => ({ ...state, isFetching: true }))

export const actionFetchedFee = merging<
  'feeQiv' | 'feeQivText' | 'minFeeQiv' | 'minFeeQivText' | 'totalFeeQiv' | 'totalFeeQivText' | 'userFeeQiv'
>(TYPES.ACTION_FETCHED_FEE, { isFetching: false, isFetched: true })

/**
 * Only the number falls back to `MAX_FEE_PER_TX`. The texts and totals keep their old values, and
 * `isFetched` tells readers not to count on them.
 */
export const actionFetchFailFee = slice.action(TYPES.ACTION_FETCH_FAIL_FEE, state => ({
  ...state,
  isFetching: false,
  isFetched: false,
  feeQiv: MAX_FEE_PER_TX,
}))

/**
 * Leaves `isFetching` and `isFetched` alone: those two follow the fee in QIV.
 */
export const actionFetchedShadeTokenFee = merging<
  'feeShadeToken' | 'feeShadeTokenText' | 'totalFeeShadeToken' | 'totalFeeShadeTokenText' | 'userFeeShadeToken'
>(TYPES.ACTION_FETCHED_SHADETOKEN_FEE)

export const actionFetchedMinShadeTokenFee = merging<'minFeeShadeToken' | 'minFeeShadeTokenText'>(
  TYPES.ACTION_FETCHED_MIN_SHADETOKEN_FEE,
)

/**
 * Keeps at most two units, QIV first. Adding `usd` to QIV and `usd` returns the same state object,
 * so nothing renders again; adding another coin replaces `usd`.
 */
export const actionAddFeeType = slice.action(TYPES.ACTION_ADD_FEE_TYPE, (state, type: FeeType) =>
  state.types.some(({ tokenId }) => tokenId === type.tokenId) ? state : { ...state, types: [QIV_FEE, type] },
)

/**
 * QIV can't be removed, so one unit is left in any case. The active unit isn't touched here.
 */
export const actionRemoveFeeType = slice.action(TYPES.ACTION_REMOVE_FEE_TYPE, (state, gone: { tokenId?: string }) =>
  gone.tokenId === QIV.id ? state : { ...state, types: state.types.filter(({ tokenId }) => tokenId !== gone.tokenId) },
)

export const actionChangeFeeType = slice.action(TYPES.ACTION_CHANGE_FEE_TYPE, (state, actived: string) => ({
  ...state,
  actived,
}))

/**
 * Picks out the two flags by name, so other fields on the payload don't reach the state.
 */
export const actionFetchedValidAddr = slice.action(
  TYPES.ACTION_FETCHED_VALID_ADDR,
  (state, { isAddressValidated, isValidETHAddress }: Fields<AddressFlags>) => ({
    ...state,
    isAddressValidated,
    isValidETHAddress,
  }),
)

/**
 * The previous quote stays in `data` while the new one is fetched.
 */
export const actionFetchingUserFees = slice.action(TYPES.ACTION_FETCHING_USER_FEES, state =>
  withUserFees(state, { isFetching: true }),
)

/**
 * Once a memo is known to be required, a later failure of another kind doesn't clear that. Only a
 * quote that isn't empty does, in `fetchedUserFees`.
 */
export const actionFetchFailUserFees = slice.action(TYPES.ACTION_FETCH_FAIL_USER_FEES, (state, needsMemo?: boolean) =>
  withUserFees(state, {
    isFetching: false,
    isFetched: false,
    isMemoRequired: needsMemo === true || state.userFees.isMemoRequired,
  }),
)

interface ChosenLevel {
  fast2x: boolean
  totalFee: number
  totalFeeText: string
  userFee: number
  isUsedQIVFee: boolean
}

/**
 * Writes the totals of the chosen level to the fields of the unit that pays. With `isUsedQIVFee`
 * the three QIV fields change and the coin's stay as they were, and the reverse without it.
 */
export const actionToggleFastFee = slice.action(
  TYPES.ACTION_TOGGLE_FAST_FEE,
  (state, { fast2x, totalFee, totalFeeText, userFee, isUsedQIVFee }: ChosenLevel) => ({
    ...state,
    fast2x,
    ...(isUsedQIVFee
      ? { totalFeeQiv: totalFee, totalFeeQivText: totalFeeText, userFeeQiv: userFee }
      : { totalFeeShadeToken: totalFee, totalFeeShadeTokenText: totalFeeText, userFeeShadeToken: userFee }),
  }),
)

// The start loads no arithmetic, so the payloads of these cases are worked out by the creators in `feeCreators`.

export const changedFee = slice.action(
  TYPES.ACTION_CHANGE_FEE,
  (state, { value, fee, isUseTokenFee }: { value: string; fee: number; isUseTokenFee: boolean }) => ({
    ...state,
    ...(isUseTokenFee ? { feeShadeToken: fee, feeShadeTokenText: value } : { feeQiv: fee, feeQivText: value }),
  }),
)

export const fetchedMaxFeeQiv = merging<'maxFeeQiv' | 'maxFeeQivText'>(TYPES.ACTION_FETCHED_MAX_FEE_QIV)

/**
 * The balance of the coin serves both as the amount held and as the upper bound of a fee paid in
 * it.
 */
export const fetchedMaxFeeShadeToken = merging<'amount' | 'amountText' | 'maxFeeShadeToken' | 'maxFeeShadeTokenText'>(
  TYPES.ACTION_FETCHED_MAX_FEE_SHADETOKEN,
)

/**
 * An empty reply only ends the fetching: the earlier quote and its flags stay. A reply with any
 * field replaces the quote and lifts the need for a memo.
 */
export const fetchedUserFees = slice.action(
  TYPES.ACTION_FETCHED_USER_FEES,
  (state, { data, hasMultiLevel }: { data: UserFeesData; hasMultiLevel: boolean }) =>
    withUserFees(state, {
      isFetching: false,
      ...(Object.keys(data).length > 0 && { isFetched: true, data, hasMultiLevel, isMemoRequired: false }),
    }),
)

export const estimateFeeReducer = slice.reducer
