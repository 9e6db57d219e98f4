/** Whole base units of a human amount, more digits than the coin has being cut off; nothing for any other text. */
export const toUnits = (amount: string, decimals: number): bigint | undefined => {
  const [, whole, fraction = ''] = /^(\d+)(?:\.(\d*))?$/.exec(amount.trim()) ?? []
  if (whole === undefined) return undefined
  return BigInt(whole + fraction.slice(0, decimals).padEnd(decimals, '0'))
}

/** Human amount without trailing zeros. */
export const fromUnits = (units: bigint, decimals: number): string => {
  if (!decimals) return units.toString()
  const digits = units.toString().padStart(decimals + 1, '0')
  const split = digits.length - decimals
  return `${digits.slice(0, split)}.${digits.slice(split)}`.replace(/\.?0+$/, '')
}

/** The same amount in the base units of another number of decimals. */
export const rescale = (units: bigint, from: number, to: number): bigint =>
  to >= from ? units * 10n ** BigInt(to - from) : units / 10n ** BigInt(from - to)

/** An amount in a reply: a number while that is exact, its text beyond. */
export const wireAmount = (units: bigint | string): number | string =>
  BigInt(units) <= BigInt(Number.MAX_SAFE_INTEGER) ? Number(units) : String(units)
