import type { NavigationState, PartialState } from '@react-navigation/native'
import { useCallback } from 'react'
import AppContainer from '@/navigation/AppContainer'
import { actionSetCurrentScreen, actionSetPrevScreen } from '@/store/navigationSlice'
import { useAppDispatch } from '@/utils/state'

type State = NavigationState | PartialState<NavigationState> | undefined

/** The name of the innermost screen that a navigation state shows. */
export const deepestRoute = (state: State): string | null => {
  const route = state?.routes[state.index ?? 0]
  if (!route) return null
  return (route.state && deepestRoute(route.state)) ?? route.name
}

interface AppNavigatorHostProps {
  setCurrentScreen: (name: string | null) => void
}

/** Draws the navigators and records which screen is on top and which one was before it. */
const AppNavigatorHost = ({ setCurrentScreen }: AppNavigatorHostProps) => {
  const dispatch = useAppDispatch()

  const record = useCallback(
    (previous: State, current: State) => {
      const name = deepestRoute(current)
      const before = deepestRoute(previous)
      setCurrentScreen(name)
      dispatch(actionSetCurrentScreen(name))
      if (name !== before) dispatch(actionSetPrevScreen(before))
    },
    [dispatch, setCurrentScreen],
  )

  return <AppContainer onStateChange={record} />
}

export default AppNavigatorHost
