import {
  addUpdatesStateChangeListener,
  checkForUpdateAsync,
  fetchUpdateAsync,
  isEmbeddedLaunch,
  isEnabled,
  manifest,
  reloadAsync,
  updateId,
  type Manifest,
} from 'expo-updates'
import { keyValueStore } from './keyValueStore'
import { createUpdates } from './updateFlow'
import type { UpdateMetadata, Updates } from './updateTypes'

export type { UpdateMetadata, UpdateOptions, UpdateProgress, Updates, UpdateStatus } from './updateTypes'

const LAST_RUN = 'update-last-run'

/** Texts that the publisher of an update sends with it: "mandatory", "description", "appVersion". */
const notes = (of: Partial<Manifest>): Record<string, string> =>
  ('metadata' in of ? (of.metadata as Record<string, string>) : undefined) ?? {}

const readMetadata = async (): Promise<UpdateMetadata | null> => {
  if (!isEnabled || isEmbeddedLaunch || !updateId) return null
  const isFirstRun = (await keyValueStore.getItem(LAST_RUN)) !== updateId
  if (isFirstRun) await keyValueStore.setItem(LAST_RUN, updateId)
  const { description = '', appVersion = '' } = notes(manifest)
  return { isFirstRun, description, appVersion }
}

let metadata: Promise<UpdateMetadata | null> | undefined

/**
 * The build carries a certificate; the system's update service runs only scripts signed for it,
 * and goes back to the last good script when a new one doesn't start; that one it never takes again.
 * A build without a certificate has no updates at all.
 */
export const updates: Updates = createUpdates({
  runningId: updateId ?? undefined,
  find: async () => {
    if (!isEnabled) return undefined
    const { isAvailable, manifest: found } = await checkForUpdateAsync()
    if (!isAvailable || !found) return undefined
    return { id: found.id, isMandatory: notes(found).mandatory === 'true' }
  },
  download: async (_update, onProgress) => {
    // The service tells the share that has arrived, not the bytes.
    const subscription = addUpdatesStateChangeListener(({ context }) => {
      if (context.isDownloading)
        onProgress({ receivedBytes: Math.round(context.downloadProgress * 100), totalBytes: 100 })
    })
    try {
      await fetchUpdateAsync()
    } finally {
      subscription.remove()
    }
  },
  install: () => {
    reloadAsync().catch(() => undefined)
  },
  metadata: () => {
    metadata ??= readMetadata().catch(error => {
      metadata = undefined
      throw error
    })
    return metadata
  },
})
