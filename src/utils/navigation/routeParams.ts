import type { RouteName } from '@/constants/routeNames'

/**
 * What each route is opened with. A screen that takes parameters adds itself, under its route's name:
 *
 *     declare module '@/utils/navigation/routeParams' {
 *       interface RouteParams { News: { lastNewsID?: number } }
 *     }
 *
 * so openers are checked without importing the screen. A route that isn't listed takes none. The opener declares
 * them where a shared component can't see the screen's types.
 */
export interface RouteParams {}

type NoParams = Record<string, never>

export type ParamsOf<Route extends RouteName> = Route extends keyof RouteParams ? RouteParams[Route] : NoParams

/** For `flag ? 'A' : 'B'`: parameters that suit every one of the routes, not just one. */
type ParamsOfAll<Route extends RouteName> = (
  Route extends unknown ? (params: ParamsOf<Route>) => void : never
) extends (params: infer Params extends object) => void
  ? Params
  : never

/** The parameters as a call's last argument, optional when none is required. A variable for any route gets none. */
export type ParamsArgument<Route extends RouteName> = RouteName extends Route
  ? [params?: NoParams]
  : {} extends ParamsOfAll<Route>
    ? [params?: ParamsOfAll<Route>]
    : [params: ParamsOfAll<Route>]

export type OpenRoute = <Route extends RouteName>(name: Route, ...params: ParamsArgument<Route>) => void

/**
 * The one way around the check, for a name that is known only while the app runs (from a push message, a service or
 * another parameter): `navigate(...uncheckedRoute(name, params))`. An unknown name opens nothing.
 */
export const uncheckedRoute = (name: string, params?: object) => [name, params] as [never, never]
