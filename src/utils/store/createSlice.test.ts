import { combineReducers, legacy_createStore } from 'redux'
import { createSlice } from './createSlice'

interface Book {
  names: readonly string[]
  order: 'name' | 'date'
}

const book = createSlice<Book>({ names: [], order: 'name' })
const add = book.action('[book] Add', (state, name: string) => {
  if (state.names.includes(name)) throw new Error('User exist!')
  return { ...state, names: [...state.names, name] }
})
const clear = book.action('[book] Clear', state => ({ ...state, names: [], order: 'date' }))
const keep = book.action(
  '[book] Keep',
  (from: number, count = 1) => ({ from, to: from + count }),
  (state, { from, to }) => ({ ...state, names: state.names.slice(from, to) }),
)

const last = createSlice<string | null>('')
last.on(add, (_state, name) => name)
last.onType('BY/HAND', (_state, { data }) => (typeof data === 'string' ? data : null))

const newStore = () => legacy_createStore(combineReducers({ book: book.reducer, last: last.reducer }))

test('an action reaches its own case and those of other slices, and leaves the rest as it is', () => {
  const { dispatch, getState } = newStore()
  for (const name of ['Ann', 'Bob', 'Eve']) dispatch(add(name))
  expect(dispatch(keep(1))).toEqual({ type: '[book] Keep', payload: { from: 1, to: 2 } })
  const before = getState()
  expect(before).toEqual({ book: { names: ['Bob'], order: 'name' }, last: 'Eve' })
  dispatch({ type: 'constructor' })
  expect(getState()).toBe(before)
  dispatch({ type: 'BY/HAND', data: 7 })
  expect(getState().last).toBeNull()
})

test('a case that throws fails the dispatch and changes nothing', () => {
  const { dispatch, getState } = newStore()
  dispatch(add('Ann'))
  const before = getState()
  expect(() => dispatch(add('Ann'))).toThrow('User exist!')
  expect(getState()).toBe(before)
  dispatch(clear())
  expect(getState().book.names).toEqual([])
})

test('a type that was copied and not changed is refused', () => {
  expect(() => book.action('[book] Clear', state => state)).toThrow('two cases for "[book] Clear"')
})

// Never run: the check of the types fails when one of these mistakes compiles.
const _mistakes = () => {
  // @ts-expect-error another type
  add(1)
  // @ts-expect-error no payload
  add()
  // @ts-expect-error a payload that the case doesn't read
  clear('all')
  // @ts-expect-error the payload in place of the creator's own arguments
  keep({ from: 1, to: 2 })
  // @ts-expect-error another type than the default's
  keep(1, '2')
  // @ts-expect-error the case reads another type than the creator makes
  book.action('', Number, (state, _name: string) => state)
  // @ts-expect-error the same in another slice
  last.on(keep, (_state, name: string) => name)
  // @ts-expect-error a misspelt field
  book.action('', state => ({ ...state, nmaes: [] }))
  // @ts-expect-error a lost field
  book.action('', () => ({ names: [] }))
}
