import { useLayoutEffect, useRef } from 'react'
import { useStore } from 'react-redux'
import { isUnderModal, modalSelector } from '@/components/global-modal/modalSlice'
import { useAppSelector, type RootState } from '@/utils/store/state'

/**
 * For a form that stays filled under the app's modal: gives whether a press on it can't have been meant so. Who has
 * changed the form since the modal came or went has seen it, and may press as quickly as they like. `watch` gives the
 * function that tells whether the form is still as it was.
 */
export const useStrayTap = (watch: (getState: () => RootState) => () => boolean): (() => boolean) => {
  const { getState } = useStore<RootState>()
  const changedAt = useAppSelector(state => modalSelector(state).changedAt)
  const isUnchanged = useRef<() => boolean>(() => false)
  useLayoutEffect(() => {
    isUnchanged.current = watch(getState)
  }, [changedAt, getState, watch])
  return () => isUnderModal(getState()) && isUnchanged.current()
}
