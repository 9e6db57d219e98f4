import isEqual from 'lodash/isEqual'

/** Records of one kind. Nearly all of their fields are plain values, so a deep comparison of each would cost too much. */
const isSame = <Entry extends object>(one: Entry, other: Entry): boolean => {
  const fields = Object.keys(one) as (keyof Entry)[]
  return (
    fields.length === Object.keys(other).length &&
    fields.every(
      field => one[field] === other[field] || (typeof one[field] === 'object' && isEqual(one[field], other[field])),
    )
  )
}

/**
 * The fresh list, with the record that is already there wherever nothing changed, or the old list itself when all of
 * it stayed. Selectors and rows tell by identity what they must work out again, and a list of coins comes back every
 * few seconds with a few new prices.
 */
export const keepUnchanged = <Entry extends object>(
  fresh: readonly Entry[],
  old: readonly Entry[],
  keyOf: (entry: Entry) => unknown,
): readonly Entry[] => {
  const oldByKey = new Map(old.map(entry => [keyOf(entry), entry]))
  const kept = fresh.map(entry => {
    const before = oldByKey.get(keyOf(entry))
    return before && isSame(before, entry) ? before : entry
  })
  return kept.length === old.length && kept.every((entry, i) => entry === old[i]) ? old : kept
}
