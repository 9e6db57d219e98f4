// Whatever answers under the node's address is checked before it is read: it may be a proxy or the page of a Wi-Fi.

/** Whether a value of an answer is what its reader expects. */
export type Shape = (value: unknown) => boolean

export const isText: Shape = value => typeof value === 'string'
export const isNumber: Shape = value => typeof value === 'number'
export const isFlag: Shape = value => typeof value === 'boolean'
export const isDigits: Shape = value => typeof value === 'string' && /^\d+$/.test(value)

export const optional =
  (shape: Shape): Shape =>
  value =>
    value === undefined || value === null || shape(value)

export const listOf =
  (shape: Shape): Shape =>
  value =>
    Array.isArray(value) && value.every(shape)

/** A record with at least these members. */
export const recordWith = (members: Record<string, Shape> = {}): Shape => {
  const wanted = Object.entries(members)
  return value =>
    typeof value === 'object' &&
    value !== null &&
    !Array.isArray(value) &&
    wanted.every(([name, shape]) => shape((value as Record<string, unknown>)[name]))
}
