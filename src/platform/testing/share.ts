/*
 * Records what the app offers for sharing, then ends with the outcome that the test set: returned,
 * or thrown if it is an Error. The offer is recorded either way.
 */
import type { ShareOutcome } from '../share'

type Share = typeof import('../share')

export const shareSheet = {
  /** Everything that was offered, in order. */
  offered: [] as { message?: string; uri?: string; title?: string }[],
  outcome: 'shared' as ShareOutcome | Error,
}

const offer = async (content: { message?: string; uri?: string; title?: string }) => {
  shareSheet.offered.push(content)
  if (shareSheet.outcome instanceof Error) throw shareSheet.outcome
  return shareSheet.outcome
}

export const shareFile: Share['shareFile'] = offer
