/** The site of a web address, written as browsers write an origin. Nothing for other addresses. */
export const originOf = (url: string | undefined): string | undefined => {
  try {
    const { protocol, host } = new URL(url ?? '')
    return /^https?:$/.test(protocol) ? `${protocol}//${host}` : undefined
  } catch {
    return undefined
  }
}
