/*
 * Holds the staking part of the store: the account's stakes and histories, the pools shared by all
 * accounts, and the coin chosen in each form. The loads in the staking actions raise a fetching
 * flag, store their rows and then lower the flag, and `coinsLoad` relies on that order. Reducers
 * return new objects and leave the old state as it was. `owner` tells whose data is held, so that
 * it can be dropped when another account is in use.
 */
import { ACCOUNT_CONSTANT, QIVIDSTR, type StakingCoin, type StakingHistory, type StakingPool } from 'chain-sdk'
import { createSlice } from '@/utils/store/createSlice'
import type { RootState } from '@/utils/store/state'
import { TYPES } from './stakingTypes'

interface ChosenCoin {
  tokenID?: string
}

/** Narrows the histories to a coin, a ticket or both. */
export interface HistoriesFilter {
  tokenID?: string
  nftID?: string
}

export interface StakingState {
  isFetching: boolean
  /** The account's stakes: one for each coin and ticket. */
  coins: readonly StakingCoin[]
  /** Absent until a load has ended: only then does an empty list mean that nothing is staked. */
  coinsLoad?: 'done' | 'failed'
  /**
   * Paid in `feeToken`. No action here changes either of them.
   */
  fee: number
  feeToken: string
  isFetchingPool: boolean
  pools: readonly StakingPool[]
  histories: HistoriesFilter & {
    isFetching: boolean
    /**
     * Says that a load has ended, not that it succeeded: the flag is set after a failure too.
     */
    isFetched: boolean
    /** By `getHistoriesKey`. */
    data: Record<string, readonly StakingHistory[]>
  }
  invest: ChosenCoin
  withdrawInvest: ChosenCoin
  withdrawReward: ChosenCoin
  /** The address whose stakes and histories these are. */
  owner?: string
}

const initialState: StakingState = {
  isFetching: false,
  coins: [],
  fee: ACCOUNT_CONSTANT.MAX_FEE_PER_TX,
  feeToken: QIVIDSTR,
  isFetchingPool: false,
  pools: [],
  histories: { isFetching: false, isFetched: false, data: {} },
  invest: {},
  withdrawInvest: {},
  withdrawReward: {},
}

/**
 * A missing part is written out, so { tokenID: 'aaa' } gives "aaa-undefined" and is kept apart
 * from the same coin with a ticket. Store and look up with this function only.
 */
export const getHistoriesKey = ({ tokenID, nftID }: HistoriesFilter): string => `${tokenID}-${nftID}`

const slice = createSlice(initialState)

/**
 * Replaces the whole choice, so a call without `tokenID` clears it.
 */
const choose =
  (form: 'invest' | 'withdrawInvest' | 'withdrawReward') =>
  (state: StakingState, { tokenID }: ChosenCoin): StakingState => ({ ...state, [form]: { tokenID } })

/**
 * Merges one level deep: fields not named in `change` stay, but one passed as undefined
 * overwrites.
 */
const withHistories = (state: StakingState, change: Partial<StakingState['histories']>): StakingState => ({
  ...state,
  histories: { ...state.histories, ...change },
})

/**
 * `coinsLoad` is settled when the flag falls: still absent then means that no rows were stored,
 * hence 'failed'. Once 'done' it stays so, even if a later load fails and the older stakes remain.
 */
export const actionFetching = slice.action(TYPES.ACTION_FETCHING, (state, { isFetching }: { isFetching: boolean }) => ({
  ...state,
  isFetching,
  coinsLoad: state.coinsLoad ?? (isFetching ? undefined : 'failed'),
}))

export const actionUpdateData = slice.action(TYPES.ACTION_UPDATE_DATA, (state, coins: readonly StakingCoin[]) => ({
  ...state,
  coins,
  coinsLoad: 'done',
}))

export const actionSetInvestCoin = slice.action(TYPES.ACTION_SET_INVEST_COIN, choose('invest'))

export const actionSetWithdrawInvestCoin = slice.action(TYPES.ACTION_SET_WITHDRAW_INVEST_COIN, choose('withdrawInvest'))

export const actionSetWithdrawRewardCoin = slice.action(TYPES.ACTION_SET_WITHDRAW_REWARD_COIN, choose('withdrawReward'))

/** Forgets what belongs to an account. */
export const actionChangeAccount = slice.action(TYPES.ACTION_FREE_STAKING, state => {
  // `coinsLoad` must be cleared with the coins, or the empty list would read as nothing staked.
  // The histories lose their filter as well, while pools, fee and chosen coins stay.
  const { isFetching, coins, histories } = initialState
  return { ...state, isFetching, coins, coinsLoad: undefined, histories }
})

export const actionSetOwner = slice.action('[shadeDexV3][staking] Action set owner', (state, owner?: string) => ({
  ...state,
  owner,
}))

export const actionFetchingHistories = slice.action(TYPES.ACTION_FETCHING_HISTORIES, state =>
  withHistories(state, { isFetching: true, isFetched: false }),
)

export const actionFetchedHistories = slice.action(TYPES.ACTION_FETCHED_HISTORIES, state =>
  withHistories(state, { isFetching: false, isFetched: true }),
)

/**
 * Sets both parts at once: choosing only a coin also removes an earlier ticket.
 */
export const actionSetHistoriesKey = slice.action(
  TYPES.ACTION_SET_HISTORIES_KEY,
  (state, { tokenID, nftID }: HistoriesFilter) => withHistories(state, { tokenID, nftID }),
)

/**
 * Lists under other keys are kept. The key comes from the caller, who takes it from the filter the
 * load was started with, so a filter changed meanwhile doesn't misplace the answer.
 */
export const actionUpdateHistories = slice.action(
  TYPES.ACTION_UPDATE_HISTORIES,
  (state, { histories, key }: { histories: readonly StakingHistory[]; key: string }) =>
    withHistories(state, { data: { ...state.histories.data, [key]: histories } }),
)

/**
 * Separate from `isFetching`, so pools and stakes can load side by side, and a change of account
 * leaves it alone.
 */
export const actionUpdateFetchingPool = slice.action(
  TYPES.ACTION_UPDATE_FETCHING_POOL,
  (state, { isFetching }: { isFetching: boolean }) => ({ ...state, isFetchingPool: isFetching }),
)

export const actionSetPool = slice.action(
  TYPES.ACTION_SET_POOL,
  (state, { pools }: { pools: readonly StakingPool[] }) => ({ ...state, pools }),
)

export const stakingReducer = slice.reducer

/**
 * Needs the reducer to be mounted at `shadeDexV3.staking`.
 */
export const stakingStateSelector = (state: RootState): StakingState => state.shadeDexV3.staking
