export type SessionUpdate = Record<string, unknown>

/** What the bridge held arrives at once. Nobody changes a wallet's network twice in this time. */
const AT_ONCE = 1_000

/** Most ids are the time in milliseconds and three random digits, some only count. Not a number where neither holds. */
const orderOf = (id: unknown) => {
  const number = typeof id === 'string' && id ? Number(id) : id
  if (typeof number !== 'number') return NaN
  return number > 1e14 ? Math.floor(number / 1000) : number
}

/**
 * Follows one session's updates, which the bridge hands over newest first after a pause. Gives each that still counts;
 * nothing for one that is older than another. Where two that came at once name different chains and their ids don't
 * tell which is the newer, the chain can't be known.
 */
export const followUpdates = () => {
  let newest = -Infinity
  let last = { chainId: undefined as unknown, at: -Infinity }

  return (id: unknown, update: SessionUpdate): SessionUpdate | undefined => {
    // The end is final, whatever its id.
    if (!update['approved']) return update
    const order = orderOf(id)
    if (order < newest) return undefined
    const isNewer = order > newest
    if (isNewer) newest = order
    if (!update['chainId']) return update

    const isUnclear = !isNewer && Date.now() - last.at < AT_ONCE && update['chainId'] !== last.chainId
    last = { chainId: isUnclear ? 'unclear' : update['chainId'], at: Date.now() }
    return { ...update, chainId: last.chainId }
  }
}
