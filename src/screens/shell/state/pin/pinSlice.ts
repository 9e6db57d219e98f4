import type { UnknownAction } from 'redux'
import { ExHandler } from '@/errors/ExHandler'
import { LocalStore } from '@/services/LocalStore'
import { genNamspace } from '@/utils/store/genNamspace'
import type { RootState, Thunk } from '@/utils/store/state'
import { hashPasscode } from './passcodeHash'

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

const actionNewPin = (payload: string) => ({ type: TYPES.NEW, payload })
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

/** Reads the stored passcode. Gives nothing when that failed: there may be one, so the wallet must stay closed. */
export const loadPin = (): Thunk<Promise<string | undefined>> => async dispatch => {
  dispatch(actionLoadingPin(true))
  try {
    const pin = await LocalStore.strict.getPIN()
    dispatch(actionNewPin(pin))
    return pin
  } catch (error) {
    new ExHandler(error).showErrorToast()
    return undefined
  } finally {
    dispatch(actionLoadingPin(false))
  }
}

/** Stores a new passcode, or removes it with "". Rejects when it couldn't be stored: the old one is then still there. */
export const updatePin =
  (code: string): Thunk<Promise<string>> =>
  async dispatch => {
    const pin = code && (await hashPasscode(code))
    await LocalStore.savePIN(pin)
    dispatch(actionNewPin(pin))
    return pin
  }

/** Closes the wallet again in the middle of a run; tells whether there is a passcode that opens it. */
export const lockAgain = (): Thunk<boolean> => (dispatch, getState) => {
  const { pin } = getState().pin
  if (pin) dispatch(actionNewPin(pin))
  return Boolean(pin)
}
