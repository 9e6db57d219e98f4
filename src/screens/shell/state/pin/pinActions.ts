import { ExHandler } from '@/errors/ExHandler'
import { LocalStore } from '@/services/LocalStore'
import type { Thunk } from '@/utils/store/state'
import { hashPasscode } from './passcodeHash'
import { actionLoadingPin, actionNewPin } from './pinSlice'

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
