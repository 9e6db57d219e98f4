import { useDispatch, useSelector, type TypedUseSelectorHook } from 'react-redux'
import type { UnknownAction } from 'redux'
import type { ThunkAction, ThunkDispatch } from 'redux-thunk'

/**
 * The whole state of the store. Each slice adds itself beside its reducer:
 *
 *     declare module '@/utils/store/state' {
 *       interface RootState { pin: PinState }
 *     }
 *
 * so selectors are typed without importing the store.
 */
export interface RootState {}

export type Dispatch = ThunkDispatch<RootState, undefined, UnknownAction>

/** An asynchronous action: `dispatch` gives back what the function returns. */
export type Thunk<Result = void> = ThunkAction<Result, RootState, undefined, UnknownAction>

/** For the older slices, whose reducers are written by hand. With `createSlice` each case knows its payload. */
export type PayloadAction<Payload = unknown> = UnknownAction & { payload: Payload }

export const useAppDispatch: () => Dispatch = useDispatch
export const useAppSelector: TypedUseSelectorHook<RootState> = useSelector
