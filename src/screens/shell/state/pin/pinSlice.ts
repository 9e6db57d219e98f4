import type { UnknownAction } from 'redux'
import { genNamspace } from '@/utils/store/genNamspace'
import type { RootState } from '@/utils/store/state'

export interface PinState {
  /** The stored passcode is being read. */
  loading: boolean
  /** The stored form of the passcode; "" when the wallet isn't locked. */
  pin: string
  /** The user has unlocked the wallet and it wasn't locked again since. */
  authen: boolean
}

declare module '@/utils/store/state' {
  interface RootState {
    pin: PinState
  }
}

const typeOf = genNamspace('PIN')
const TYPES = {
  NEW: typeOf('NEW'),
  DELETE: typeOf('DELETE'),
  LOADING: typeOf('LOADING'),
  AUTHEN: typeOf('AUTHEN'),
} as const

export const actionNewPin = (payload: string) => ({ type: TYPES.NEW, payload })
export const actionLoadingPin = (payload: boolean) => ({ type: TYPES.LOADING, payload })
export const actionAuthen = () => ({ type: TYPES.AUTHEN })

const initialState: PinState = { loading: false, pin: '', authen: false }

export const pinReducer = (state: PinState = initialState, action: UnknownAction): PinState => {
  switch (action.type) {
    case TYPES.NEW:
      return { ...state, pin: action.payload as string, authen: false }
    case TYPES.DELETE:
      return { ...state, pin: '' }
    case TYPES.LOADING:
      return { ...state, loading: action.payload as boolean }
    case TYPES.AUTHEN:
      return { ...state, authen: true }
    default:
      return state
  }
}

export const pinSelector = (state: RootState) => state.pin

/** Whether a passcode stands between the user and the wallet now. */
export const isLockedSelector = ({ pin: { pin, authen } }: RootState) => Boolean(pin) && !authen
