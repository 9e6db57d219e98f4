export const removeAllSpace = <Text extends string | undefined | null>(text: Text): Text =>
  (text ? text.replace(/\s/g, '') : text) as Text

/** The address alone: without the query part of a payment link and without white space. */
export const standardizedAddress = (text?: string | null): string =>
  text ? removeAllSpace(text.split('?', 1)[0] ?? '') : ''

/** The address of a scanned code: a payment link loses its scheme. */
export const scannedAddress = (data: unknown, standardize: boolean): string => {
  const text = typeof data === 'string' ? data.slice(data.indexOf(':') + 1) : ''
  return standardize ? standardizedAddress(text) : text
}
