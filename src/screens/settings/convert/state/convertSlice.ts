/*
 * Defines the state of the conversion feature and the actions that change it. A load moves it from
 * fetching to fetched; a run then sets the converting flag, names the current step, gathers
 * percentages and results by token, and ends by marking itself converted. Each reducer returns a
 * new object and leaves the other fields as they are, except the clearing one, which starts over.
 * The slice doesn't check the order of these actions; the thunks that dispatch them keep it.
 */
import type { UnspentCoin } from 'chain-sdk'
import { createSlice } from '@/utils/store/createSlice'

/** The version-1 coins of one token. */
export type CoinV1 = UnspentCoin & { balance: number }

export interface ConvertResult {
  tokenID: string
  /** Absent after a success. */
  errorMessage?: string
}

/**
 * `isConverting` and `isConverted` are never both true in a normal run, since the end of a run
 * flips them together.
 */
export interface ConvertState {
  /** Also true until the first load has ended. */
  isFetching: boolean
  /**
   * Set by a refresh that keeps the old coins in place; `actionFetched` takes it back.
   */
  isRefreshing: boolean
  isConverting: boolean
  /** A run has ended, with or without failures. */
  isConverted: boolean
  /** Id of the coin that is being converted. */
  convertStep?: string
  /**
   * One result for each coin that has ended, in the order of the run. Coins still waiting have
   * none.
   */
  messages: readonly ConvertResult[]
  /**
   * Whole percentages by token id. A token without an entry hasn't reported progress yet, and the
   * list shows it as 0%.
   */
  percents: Readonly<Record<string, number>>
  /** Without an address after a failed load. */
  data: { unspentCoins: readonly CoinV1[]; address?: string }
}

declare module '@/utils/store/state' {
  interface RootState {
    convert: ConvertState
  }
}

export const TYPES = {
  ACTION_FETCH_COINS_V1: '[convert] action fetched coins v1',
  ACTION_CLEAR_CONVERT_DATA: '[convert] action clear convert data',
  ACTION_FETCHING_COINS_V1: '[convert] action fetching coins v1',
  ACTION_REFRESHING_COINS_V1: '[convert] action refreshing coins v1',
  ACTION_CONVERTING: '[convert] action converting',
  ACTION_UPDATE_CURRENT_CONVERT_STEP: '[convert] action update current convert step',
  ACTION_CONVERTED: '[convert] action converted',
  ACTION_UPDATE_CONVERT_MESSAGE: '[convert] action update convert message',
  ACTION_UPDATE_PERCENT_CONVERT: '[convert] action update percent convert',
} as const

/**
 * A function, so that each reset gets a fresh object.
 */
const initialState = (): ConvertState => ({
  isFetching: true,
  isRefreshing: false,
  isConverting: false,
  isConverted: false,
  messages: [],
  percents: {},
  data: { unspentCoins: [] },
})

const slice = createSlice(initialState())

/**
 * Ends a load, failed or not, and replaces the data as a whole. Data without an address therefore
 * also removes the address of an earlier load.
 */
export const actionFetched = slice.action(
  TYPES.ACTION_FETCH_COINS_V1,
  (state, { data }: Pick<ConvertState, 'data'>) => ({ ...state, data, isFetching: false, isRefreshing: false }),
)

/**
 * Also the only action that takes `isConverted` back to false, and so allows another run. During a
 * run it clears `isConverting` too, after which that run's reports are dropped.
 */
export const actionClearConvertData = slice.action(TYPES.ACTION_CLEAR_CONVERT_DATA, initialState)

export const actionFetching = slice.action(TYPES.ACTION_FETCHING_COINS_V1, (state, isFetching: boolean) => ({
  ...state,
  isFetching,
}))

export const actionRefreshing = slice.action(TYPES.ACTION_REFRESHING_COINS_V1, (state, isRefreshing: boolean) => ({
  ...state,
  isRefreshing,
}))

export const actionConverting = slice.action(TYPES.ACTION_CONVERTING, (state, isConverting: boolean) => ({
  ...state,
  isConverting,
}))

export const actionUpdateCurrentConvertStep = slice.action(
  TYPES.ACTION_UPDATE_CURRENT_CONVERT_STEP,
  (state, convertStep: string) => ({ ...state, convertStep }),
)

/**
 * Flags and step change in one action, so no render sees a run that is over but still has a step
 * under way.
 */
export const actionConverted = slice.action(TYPES.ACTION_CONVERTED, state => ({
  ...state,
  convertStep: undefined,
  isConverting: false,
  isConverted: true,
}))

/**
 * Appends and never replaces, while readers take the first result that matches a token.
 */
export const actionUpdateConvertMessages = slice.action(
  TYPES.ACTION_UPDATE_CONVERT_MESSAGE,
  (state, result: ConvertResult) => ({ ...state, messages: [...state.messages, result] }),
)

/**
 * Replaces the percentage of one token; those of the others stay, so finished coins keep their
 * number.
 */
export const actionUpdatePercentConvert = slice.action(
  TYPES.ACTION_UPDATE_PERCENT_CONVERT,
  (state, { tokenID, percent }: { tokenID: string; percent: number }) => ({
    ...state,
    percents: { ...state.percents, [tokenID]: percent },
  }),
)

export const convertReducer = slice.reducer
