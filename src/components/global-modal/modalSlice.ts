import type { ReactNode } from 'react'
import type { UnknownAction } from 'redux'
import type { PayloadAction, RootState } from '@/utils/store/state'

export interface ModalState {
  visible: boolean
  /** What the modal shows, with its own buttons and handlers. */
  data: ReactNode
  shouldCloseModalWhenTapOverlay: boolean
}

declare module '@/utils/store/state' {
  interface RootState {
    modal: ModalState
  }
}

const ACTION_TOGGLE_MODAL = '[modal] ButtonGroup modal'

const hidden: ModalState = { visible: false, data: null, shouldCloseModalWhenTapOverlay: false }

/**
 * Shows the app's one modal, `{ visible: true, data: <Sheet />, shouldCloseModalWhenTapOverlay: true }`,
 * or hides it when called without anything. Fields that are left out keep their values.
 */
export const actionToggleModal = (payload: Partial<ModalState> = hidden) => ({ type: ACTION_TOGGLE_MODAL, payload })

export const modalReducer = (state: ModalState = hidden, action: UnknownAction): ModalState =>
  action.type === ACTION_TOGGLE_MODAL ? { ...state, ...(action as PayloadAction<Partial<ModalState>>).payload } : state

export const modalSelector = (state: RootState) => state.modal
