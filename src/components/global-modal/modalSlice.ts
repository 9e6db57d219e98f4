import type { ReactNode } from 'react'
import type { UnknownAction } from 'redux'
import { isAlwaysShown } from '@/platform/modalWindow'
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
 * For a form that stays filled under its success dialog: whether a press on it can't have been meant so. The modal
 * stands, is only just coming, or has only just gone, when the second tap on its button meets what lies under it. Where
 * the system may have dropped the modal, only the time counts, or the form would stay dead.
 */
export const isUnderModal = ({ modal }: RootState) =>
  (isAlwaysShown && modal.visible) || Math.abs(Date.now() - (modal.changedAt ?? 0)) < DOUBLE_TAP
