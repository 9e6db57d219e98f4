/** Of several entries with the same value in that field the first stays. Spares the start lodash's many modules. */
export const uniqueBy = <Entry>(entries: readonly Entry[], field: keyof Entry): Entry[] => {
  const seen = new Set<unknown>()
  return entries.filter(entry => !seen.has(entry[field]) && seen.add(entry[field]))
}
