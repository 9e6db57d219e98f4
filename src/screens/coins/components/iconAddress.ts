/** An icon's address as the icon hosts want it: the file name escaped, all in lower case. */
export const iconAddress = (source: string): string => {
  const cut = source.lastIndexOf('/') + 1
  try {
    return (source.slice(0, cut) + encodeURIComponent(source.slice(cut))).toLowerCase()
  } catch {
    return '' // half of a character pair, in a name that anyone who mints a coin may choose
  }
}

/** The same for an hour, so that an icon comes from the cache meanwhile and a new one shows soon after. */
export const withHourStamp = (address: string, now = new Date()): string =>
  `${address}?t=${now.getDate()}.${now.getHours()}`
