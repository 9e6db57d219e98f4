import type { Handover } from './bridgeLine'

export type SessionUpdate = Record<string, unknown>

/** Most ids are the time in milliseconds and three random digits, some only count. Not a number where neither holds. */
const orderOf = (id: unknown) => {
  const number = typeof id === 'string' && id ? Number(id) : id
  if (typeof number !== 'number') return NaN
  return number > 1e14 ? Math.floor(number / 1000) : number
}

/**
 * Follows one session's updates and gives each that still counts. What the bridge held comes newest first, all else as it
 * was sent. A lower id than the last may be either: the bridge may pause for long while it hands over, and ids follow the
 * wallet's clock, which may be set back, or its counter, which may start anew. Where they can't tell, the chain is
 * unclear, until the wallet names it again.
 */
export const followUpdates = () => {
  let newest: { handover?: Handover | undefined; order: number; chainId: unknown } = { order: NaN, chainId: undefined }

  return (id: unknown, update: SessionUpdate, handover?: Handover): SessionUpdate | undefined => {
    // The end is final, whatever its id.
    if (!update['approved'] || !update['chainId']) return update
    const order = orderOf(id)
    const isOlder = order < newest.order
    const isAmongOthers = handover !== undefined && handover === newest.handover
    if (isAmongOthers && isOlder) return undefined

    const isUnclear = (isAmongOthers || isOlder) && update['chainId'] !== newest.chainId
    newest = { handover, order, chainId: isUnclear ? 'unclear' : update['chainId'] }
    return { ...update, chainId: newest.chainId }
  }
}
