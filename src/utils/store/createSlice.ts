import type { Reducer, UnknownAction } from 'redux'

/** Makes the actions of one type, and knows that type. */
export type ActionCreator<Args extends unknown[], Payload> = ((...args: Args) => { type: string; payload: Payload }) & {
  readonly type: string
}

/** The compiler lets a callback return fields too many, so a misspelt one would pass without this. */
type Exactly<State, Next> = Next &
  ([State] extends [object] ? Record<Exclude<keyof Next, keyof State>, never> : unknown)

export interface Slice<State> {
  /** Adds a case and gives its creator, which takes what the case takes after the state. */
  action<Args extends [payload?: unknown], Next extends State>(
    type: string,
    reduce: (state: State, ...args: Args) => Exactly<State, Next>,
  ): ActionCreator<Args, Args[0]>
  /** The same with a creator that has arguments of its own, or defaults: `toPayload` makes the payload of them. */
  action<ToPayload extends (...args: never[]) => unknown, Next extends State>(
    type: string,
    toPayload: ToPayload,
    reduce: (state: State, payload: ReturnType<ToPayload>) => Exactly<State, Next>,
  ): ActionCreator<Parameters<ToPayload>, ReturnType<ToPayload>>
  /** Adds a case for another slice's action. */
  on<Payload, Next extends State>(
    creator: ActionCreator<never, Payload>,
    reduce: (state: State, payload: NoInfer<Payload>) => Exactly<State, Next>,
  ): void
  /** The same for an action whose creator is written by hand. Nothing is known of what it carries. */
  onType<Next extends State>(type: string, reduce: (state: State, action: UnknownAction) => Exactly<State, Next>): void
  /** What a case throws reaches whoever dispatched, and the state stays as it was. */
  reducer: Reducer<State>
}

/**
 * Ties each action creator of a slice to its case of the reducer, so that the two can't disagree about the payload:
 *
 *     const slice = createSlice(initialState)
 *     export const actionSetTab = slice.action('[pools] Set tab', (state, tab: string) => ({ ...state, tab }))
 *     export const poolsReducer = slice.reducer
 *
 * States and payloads are neither copied nor frozen: they hold live wallets.
 */
export const createSlice = <State>(initialState: State): Slice<State> => {
  type Reduce = (state: State, payload: unknown) => State
  type ToPayload = (...args: unknown[]) => unknown
  const cases = new Map<string, (state: State, action: UnknownAction) => State>()

  const onType: Slice<State>['onType'] = (type, reduce) => {
    if (cases.has(type)) throw new Error(`The slice has two cases for "${type}"`)
    cases.set(type, reduce)
  }

  const on = ({ type }: { type: string }, reduce: Reduce) =>
    onType(type, (state, { payload }) => reduce(state, payload) as never)

  const action = (type: string, ...steps: [Reduce] | [ToPayload, Reduce]) => {
    const [toPayload, reduce]: [ToPayload, Reduce] = steps.length === 2 ? steps : [payload => payload, steps[0]]
    on({ type }, reduce)
    return Object.assign((...args: unknown[]) => ({ type, payload: toPayload(...args) }), { type })
  }

  const reducer: Reducer<State> = (state = initialState, action) => {
    const reduce = cases.get(action.type)
    return reduce ? reduce(state, action) : state
  }

  return { action, on, onType, reducer } as Slice<State>
}
