import { CommonActions, StackActions, type NavigationAction } from '@react-navigation/native'
import { routeNames, type RouteName } from '@/constants/routeNames'
import type { OpenRoute, ParamsOf } from '@/utils/navigation/routeParams'
import { navigateAction } from '@/utils/navigation/useNavigation'

export interface Navigator {
  dispatch: (action: NavigationAction) => void
}

let navigator: Navigator | undefined

/** The root navigator hands itself over when it mounts, and nothing when it unmounts. */
const setTopLevelNavigator = (mounted?: Navigator | null): void => {
  navigator = mounted ?? undefined
}

const getNavigator = (): Navigator | undefined => navigator

const navigate: OpenRoute = (name: string, params?: object): void => {
  try {
    navigator?.dispatch(navigateAction(name, params))
  } catch (error) {
    console.debug('NAVIGATE', name, error)
  }
}

const goBack = (): void => navigator?.dispatch(CommonActions.goBack())

/** For the open screen with this key; needs its route named: `setParams<'News'>(…)`. */
const setParams = <Route extends RouteName = never>(params: NoInfer<Partial<ParamsOf<Route>>>, key: string): void =>
  navigator?.dispatch({ ...CommonActions.setParams(params), source: key })

const pop = (count = 1): void => navigator?.dispatch(StackActions.pop(count))

/** Leaves only the tab bar, made anew and on the home tab. */
const popToTop = (): void =>
  navigator?.dispatch(
    CommonActions.reset({ index: 0, routes: [{ name: routeNames.MainTabBar, params: { screen: routeNames.Home } }] }),
  )

/** Moves between screens from code that has none. Before the navigator is there, nothing happens. */
export const navigationService = { setTopLevelNavigator, getNavigator, navigate, goBack, setParams, pop, popToTop }
