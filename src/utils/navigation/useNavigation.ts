import {
  CommonActions,
  StackActions,
  useFocusEffect,
  useRoute,
  useNavigation as useStack,
  type NavigationAction,
  type NavigationProp,
  type ParamListBase,
} from '@react-navigation/native'
import { useCallback, useEffect, useMemo, useRef } from 'react'
import type { RouteName } from '@/constants/routeNames'
import type { StackHeaderOptions } from '@/navigation/StackHeader'
import { onReturn } from './onReturn'
import type { OpenRoute, ParamsOf, RouteParams } from './routeParams'

export type Params = Record<string, unknown>

/**
 * What a screen can do with the navigator that shows it. Work may end while another screen lies above: a step back
 * then takes out the screen that asked for it, and all moves wait while the passcode lock is open.
 */
export interface ScreenNavigation<Own extends RouteName = never> {
  /** Shows a screen; one that is open already is returned to and gets the new parameters. */
  navigate: OpenRoute
  goBack: () => void
  /** Returns to that screen. If it isn't open it takes this one's place: laid above, it would only lead back here. */
  backTo: (name: RouteName) => void
  /** Leaves this screen and those below it, `count` in all. */
  pop: (count?: number) => void
  /** Swaps the screen on top for a new one. */
  replace: OpenRoute
  /** Changes parameters of this screen; the others stay. Needs its route named: `useNavigation<'News'>()`. */
  setParams: (params: Partial<ParamsOf<Own>>) => void
  /**
   * What a header of the stack shows for this screen, such as `{ stackHeader: { customHeader: <UrlBar /> } }`. The
   * phones' stack has options of its own, some with the same names, which it would take for itself.
   */
  setOptions: (options: { stackHeader: StackHeaderOptions }) => void
  /** Leaves the stack with the one given screen. */
  reset: OpenRoute
  /** "focus", "blur" and the navigator's other events; gives back what ends the listening. */
  addListener: (event: 'focus' | 'blur' | 'beforeRemove', listener: () => void) => () => void
  isFocused: () => boolean
}

const tabs: ReadonlySet<string> = new Set(['Market', 'Assets', 'Trade', 'PrivacyApps', 'More'])

/**
 * The one rule for all navigation: a screen that is already open comes back to the top with the new
 * parameters laid over its own, and a tab's name shows the tab bar on that tab.
 */
export const navigateAction = (name: string, params?: object): NavigationAction =>
  tabs.has(name)
    ? CommonActions.navigate('MainTabBar', { screen: name, params, merge: true }, { pop: true })
    : CommonActions.navigate(name, params, { pop: true, merge: true })

const leaving = new Set<() => void>()

/** The root listens here for the move from the first run to the tab bar, which no stack can do itself. */
export const onEnterWallet = (listener: () => void): (() => void) => {
  leaving.add(listener)
  return () => leaving.delete(listener)
}

type Stack = NavigationProp<ParamListBase>

const entersWallet = (navigation: Stack, name: string): boolean =>
  name === 'MainTabBar' && navigation.getState()?.routeNames.includes('GetStarted') === true

const LOCK = 'AddPin'

/** The navigator in which the passcode lock lies over everything, if it does. */
const lockedNavigator = (stack: Stack | undefined): Stack | undefined => {
  const state = stack?.getState()
  return state?.routes[state.index]?.name === LOCK ? stack : stack && lockedNavigator(stack.getParent())
}

/** Moves a screen under the lock only when that has closed: any other way the move would close it. */
const onceUnlocked = (stack: Stack, move: () => void): void => {
  const locked = stack.isFocused() ? undefined : lockedNavigator(stack)
  if (!locked) return move()
  const stop = locked.addListener('state', () => {
    stop()
    onceUnlocked(stack, move)
  })
}

/** The navigation object of the screen that draws the caller; the same one on every draw. */
export const useNavigation = <Own extends RouteName = never>(): ScreenNavigation<Own> => {
  const stack = useStack<Stack>()
  const key = useRoute().key
  return useMemo<ScreenNavigation<Own>>(() => {
    const go = (name: string, action: NavigationAction) => {
      const move = () => {
        if (entersWallet(stack, name)) leaving.forEach(listener => listener())
        else stack.dispatch(action)
      }
      if (name === LOCK) move()
      else onceUnlocked(stack, move)
    }
    const leave = (action: NavigationAction) =>
      onceUnlocked(stack, () => {
        if (!stack.canGoBack()) return
        // With a target the step counts from this screen, else from the one in front.
        stack.dispatch(stack.isFocused() ? action : { ...action, target: stack.getState().key })
      })
    return {
      navigate: (name: string, params?: object) => go(name, navigateAction(name, params)),
      goBack: () => leave(CommonActions.goBack()),
      backTo: name => go(name, StackActions.popTo(name, undefined, { merge: true })),
      pop: (count = 1) => leave(StackActions.pop(count)),
      replace: (name: string, params?: object) => go(name, StackActions.replace(name, params)),
      setParams: params => stack.dispatch({ ...CommonActions.setParams(params), source: key }),
      setOptions: options => stack.setOptions(options),
      reset: (name: string, params?: object) => go(name, CommonActions.reset({ index: 0, routes: [{ name, params }] })),
      addListener: (event, listener) => stack.addListener(event as 'focus', listener),
      isFocused: () => stack.isFocused(),
    }
  }, [stack, key])
}

type ParamName<Route extends RouteName> = Route extends keyof RouteParams ? keyof RouteParams[Route] : never
type Param<Route extends RouteName, Name> = Exclude<ParamsOf<Route>[Name & keyof ParamsOf<Route>], undefined>

/**
 * One parameter of the current screen, or `fallback` when it wasn't given; `route` only says whose declaration holds.
 * A push message can open any route without its parameters, or with texts in their place.
 */
export function useParam<Route extends RouteName, Name extends ParamName<Route>>(
  route: Route,
  name: Name,
): Param<Route, Name> | undefined
export function useParam<Route extends RouteName, Name extends ParamName<Route>>(
  route: Route,
  name: Name,
  fallback: Param<Route, Name>,
): Param<Route, Name>
export function useParam(_route: RouteName, name: string, fallback?: unknown): unknown {
  const params = useRoute().params as Params | undefined
  const value = params && Object.hasOwn(params, name) ? params[name] : undefined
  return value === undefined ? fallback : value
}

/**
 * Runs `work` each time the screen comes to the front, the first time included, and again when `value`
 * changes meanwhile. A function that it gives back runs before the next time and when the screen is left.
 */
export const useFocus = <Value = undefined>(work: (value: Value) => void, value?: Value): void => {
  const latest = useRef(work)
  useEffect(() => {
    latest.current = work
  })
  useFocusEffect(useCallback(() => latest.current(value as Value), [value]))
}

/** For what grows old unseen: runs `work` as `useFocus` does, and when the user comes back to the app on this screen. */
export const useReturn = <Value = undefined>(work: (value: Value) => void, value?: Value): void =>
  useFocus(focused => {
    work(focused)
    return onReturn(() => work(focused))
  }, value)
