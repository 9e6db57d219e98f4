export const removeAllSpace = <Text extends string | undefined | null>(text: Text): Text =>
  (text ? text.replace(/\s/g, '') : text) as Text

/** The address alone: without the query part of a payment link and without white space. */
export const standardizedAddress = (text?: string | null): string =>
  text ? removeAllSpace(text.split('?', 1)[0] ?? '') : ''

/** A code may end with Ethereum's main network. Where more follows, the address is a contract's and no receiver's. */
const MAIN_NETWORK = /^(0x[\da-f]{40})@(0x)?1$/i

/** The address of a scanned code: a payment link loses its scheme. */
export const scannedAddress = (data: unknown, standardize: boolean): string => {
  const text = typeof data === 'string' ? data.slice(data.indexOf(':') + 1) : ''
  return standardize ? standardizedAddress(text).replace(MAIN_NETWORK, '$1') : text
}
