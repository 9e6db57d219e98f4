/*
 * Chooses between the splash and the wrapped screen by a flag in the store, not by local state.
 * The end of the animation dispatches an action, and the wrapped screen mounts once the flag is
 * false.
 */
import type { ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionShowWizardFetched, wizardSelector } from '../state/get-started/getStartedSlice'
import SplashWizard from './SplashWizard'

/** Shows the splash animation until it has played to its end once. */
export const withWizard = (Screen: ComponentType) => {
  const SplashGate = () => {
    const dispatch = useAppDispatch()
    const { isFetching } = useAppSelector(wizardSelector)
    return (
      <HocWrapper>
        {isFetching ? <SplashWizard onEnd={() => dispatch(actionShowWizardFetched())} /> : <Screen />}
      </HocWrapper>
    )
  }
  return SplashGate
}
