import { createSelectorCreator, weakMapMemoize } from 'reselect'

const serials = new WeakMap<object, number>()
let lastSerial = 0

const serialOf = (state: object): number => {
  if (!serials.has(state)) serials.set(state, ++lastSerial)
  return serials.get(state)!
}

/**
 * Remembers the answer for the last state. The package's own way gives each selector a table of all states, which
 * grows with every action between two full collections and never shrinks. The state is known by a number, since a
 * selector that is asked no more must not keep an old one, with the keys of a wallet that may have been removed.
 */
export const oncePerState = <Select extends (...values: unknown[]) => unknown>(select: Select): Select => {
  let answeredFor = 0
  let answer: unknown
  return ((...values) => {
    const [state] = values
    if (values.length !== 1 || typeof state !== 'object' || !state) return select(...values)
    const serial = serialOf(state)
    if (serial !== answeredFor) {
      answer = select(state)
      answeredFor = serial
    }
    return answer
  }) as Select
}

export const createSelector = createSelectorCreator({ memoize: weakMapMemoize, argsMemoize: oncePerState })
