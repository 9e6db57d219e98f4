/**
 * Formats a sample large enough for grouping and picks out its separators: "1,234,567.8" gives "."
 * and ",".
 */
export const numberSeparators: typeof import('./locale').numberSeparators = () => {
  const parts = new Intl.NumberFormat(navigator.language).formatToParts(1234567.8)
  const find = (type: string) => parts.find(part => part.type === type)?.value
  return { decimal: find('decimal') ?? '.', group: find('group') ?? ',' }
}
