/*
 * Reduces the set and clear actions to one nullable token id, and merges that slice into the app's
 * `RootState` type. Any other action gives back the very same object, so selectors that read it
 * see no change.
 */
import type { UnknownAction } from 'redux'
import { SELECTED_PRIVACY_TYPES } from '@/utils/store/selectedPrivacyActions'

export { SELECTED_PRIVACY_TYPES, clearSelectedPrivacy, setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'

export interface SelectedPrivacyState {
  /** The coin that the user opened. */
  tokenID: string | null
}

declare module '@/utils/store/state' {
  interface RootState {
    selectedPrivacy: SelectedPrivacyState
  }
}

const initialState: SelectedPrivacyState = { tokenID: null }

export const selectedPrivacyReducer = (state = initialState, action: UnknownAction): SelectedPrivacyState => {
  // The cast checks nothing at run time.
  if (action.type === SELECTED_PRIVACY_TYPES.SET) return { ...state, tokenID: action.data as string | null }
  if (action.type === SELECTED_PRIVACY_TYPES.CLEAR) return { ...state, tokenID: null }
  return state
}
