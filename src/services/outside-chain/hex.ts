export type Hex = `0x${string}`

export const toHex = (value: number | bigint): Hex => `0x${value.toString(16)}`

export const isAddress = (value: unknown): value is Hex => typeof value === 'string' && /^0x[0-9a-f]{40}$/i.test(value)

/** In lower case, which every encoder takes; anything but an address is refused. */
export const toAddress = (value: unknown): Hex => {
  if (!isAddress(value)) throw new Error('This is no address of an Ethereum network.')
  return value.toLowerCase() as Hex
}
