/*
 * Hosts the navigators together with the global modal and, if switched on, the log overlay. Each
 * change of the navigation state is reduced to the names of the innermost screens before and after
 * it. The new name goes to the caller and the store, the earlier one to the store alone.
 */
import type { NavigationState, PartialState } from '@react-navigation/native'
import { useCallback } from 'react'
import GlobalModalWindow from '@/components/global-modal/GlobalModalWindow'
import { CONSTANT_KEYS } from '@/constants/keys'
import AppContainer from '@/navigation/AppContainer'
import { uncovered } from '@/platform/seenFirst'
import AppLogOverlay from '@/screens/settings/components/AppLogOverlay'
import { devSelector } from '@/screens/settings/state/devSlice'
import { actionSetCurrentScreen, actionSetPrevScreen } from '@/utils/navigation/navigationSlice'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'

type State = NavigationState | PartialState<NavigationState> | undefined

/** The name of the innermost screen that a navigation state shows. */
export const deepestRoute = (state: State): string | null => {
  const route = state?.routes[state.index ?? 0]
  if (!route) return null
  // A navigator's route gives way to the screen inside it: `MainTabBar` showing `Market` yields
  // `Market`. Without a nested state the route's own name counts.
  return (route.state && deepestRoute(route.state)) ?? route.name
}

interface AppNavigatorHostProps {
  setCurrentScreen: (name: string | null) => void
}

/** Draws the navigators and records which screen is on top and which one was before it. */
const AppNavigatorHost = ({ setCurrentScreen }: AppNavigatorHostProps) => {
  const dispatch = useAppDispatch()
  const showsLog = useAppSelector(devSelector)[CONSTANT_KEYS.DEV_TEST_TOGGLE_LOG_APP]

  const record = useCallback(
    (previous: State, current: State) => {
      uncovered()
      const name = deepestRoute(current)
      const before = deepestRoute(previous)
      setCurrentScreen(name)
      dispatch(actionSetCurrentScreen(name))
      // A change that leaves the same screen on top, such as new parameters, must not make that
      // screen its own predecessor.
      if (name !== before) dispatch(actionSetPrevScreen(before))
    },
    [dispatch, setCurrentScreen],
  )

  return (
    <>
      <AppContainer onStateChange={record} />
      <GlobalModalWindow />
      {showsLog && <AppLogOverlay />}
    </>
  )
}

export default AppNavigatorHost
