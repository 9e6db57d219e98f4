import type { ReactNode } from 'react'
import type { UnknownAction } from 'redux'
import type { PayloadAction, RootState } from '@/utils/store/state'

export interface ModalState {
  visible: boolean
  /** What the modal shows, with its own buttons and handlers. */
  data: ReactNode
  shouldCloseModalWhenTapOverlay: boolean
  /** When it last came or went, in whatever way. */
  changedAt?: number
}

declare module '@/utils/store/state' {
  interface RootState {
    modal: ModalState
  }
}

const ACTION_TOGGLE_MODAL = '[modal] ButtonGroup modal'

const DOUBLE_TAP = 500
const LATE_TOUCH = 10_000

const hidden: ModalState = { visible: false, data: null, shouldCloseModalWhenTapOverlay: false }

/**
 * Shows the app's one modal, `{ visible: true, data: <Sheet />, shouldCloseModalWhenTapOverlay: true }`,
 * or hides it when called without anything. Fields that are left out keep their values.
 */
export const actionToggleModal = (payload: Partial<ModalState> = hidden) => ({ type: ACTION_TOGGLE_MODAL, payload })

export const modalReducer = (state: ModalState = hidden, action: UnknownAction): ModalState => {
  if (action.type !== ACTION_TOGGLE_MODAL) return state
  const next = { ...state, ...(action as PayloadAction<Partial<ModalState>>).payload }
  return next.visible === state.visible ? next : { ...next, changedAt: Date.now() }
}

export const modalSelector = (state: RootState) => state.modal

/**
 * For a form that stays filled under its success dialog: whether a press on it can't have been meant so. Either the modal
 * has only just gone, and the second tap on its button met what lies under it; or it is up, and a busy phone tells late of
 * a touch from before. That ends after a while: should the system not show the modal, the form mustn't stay dead.
 */
export const isUnderModal = ({ modal }: RootState) =>
  Math.abs(Date.now() - (modal.changedAt ?? 0)) < (modal.visible ? LATE_TOUCH : DOUBLE_TAP)
