/*
 * Plays a script instead of updating: strings go to onStatus, progress objects to onProgress, and
 * an Error rejects, so the steps after it aren't reached. `withUpdates` hands the root component
 * back unchanged, so it starts no check.
 */
import type { UpdateMetadata, UpdateProgress, Updates, UpdateStatus } from '../updateTypes'

export const updateService = {
  /** What the coming synchronisation goes through: statuses, progress reports, or a failure. */
  script: ['checking', 'upToDate'] as (UpdateStatus | UpdateProgress | Error)[],
  metadata: null as UpdateMetadata | null,
  synchronised: 0,
}

export const updates: Updates = {
  synchronise: async (_options, onStatus, onProgress) => {
    updateService.synchronised += 1
    for (const step of updateService.script) {
      if (step instanceof Error) throw step
      if (typeof step === 'string') onStatus?.(step)
      else onProgress?.(step)
    }
  },
  getUpdateMetadata: async () => updateService.metadata,
  withUpdates: () => Root => Root,
}
