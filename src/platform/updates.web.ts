/*
 * Runs the update flow in a browser, where nothing is really installed. A find asks the service
 * for an update newer than the running id and keeps the answer in `offered`; the download reads
 * that package through and records it in localStorage; the install restarts the app. On the next
 * load the record is read back as `running`, which supplies both the running id and the metadata.
 */
import { browserServices } from '@/settings'
import { restartApp } from './restart.web'
import { createUpdates, type FoundUpdate } from './updateFlow'
import type { UpdateMetadata, UpdateProgress, Updates } from './updateTypes'

interface Package extends FoundUpdate {
  appVersion: string
  description: string
  package: string
  size: number
}

const INSTALLED = 'installed-update'

/** The update "installed" last. A browser always runs the script it was served; only this is kept. */
const stored = (): (UpdateMetadata & { id: string }) | null => {
  try {
    return JSON.parse(localStorage.getItem(INSTALLED) ?? 'null')
  } catch {
    return null
  }
}

const store = (update: UpdateMetadata & { id: string }) => localStorage.setItem(INSTALLED, JSON.stringify(update))

/**
 * Reads the reply to its end only to report progress: each piece is counted and then dropped. The
 * total is the size the offer named, not a header of the reply.
 */
const download = async (address: string, size: number, onProgress: (progress: UpdateProgress) => void) => {
  const reply = await fetch(address)
  if (!reply.ok || !reply.body) throw new Error('The update could not be downloaded')
  const reader = reply.body.getReader()
  let receivedBytes = 0
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
    receivedBytes += piece.value.length
    onProgress({ receivedBytes, totalBytes: size })
  }
}

/**
 * Read before the flag is cleared in storage, so this load still reports `isFirstRun: true` and
 * the next one reports false.
 */
const running = stored()
if (running?.isFirstRun) store({ ...running, isFirstRun: false })
let offered: Package | undefined

export const updates: Updates = createUpdates({
  runningId: running?.id,
  find: async () => {
    const reply = await fetch(`${browserServices.updates}/latest?running=${encodeURIComponent(running?.id ?? '')}`)
    if (!reply.ok) throw new Error('The update service did not answer')
    const { Result } = (await reply.json()) as { Result: (Omit<Package, 'id'> & { label: string }) | null }
    offered = Result ? { ...Result, id: Result.label } : undefined
    return offered
  },
  download: async (update, onProgress) => {
    // Only the last find is kept, and it alone holds the package address and size, so an update
    // from an earlier find is refused.
    if (offered?.id !== update.id) throw new Error('This update is no longer offered')
    const { id, description, appVersion } = offered
    await download(offered.package, offered.size, onProgress)
    store({ id, description, appVersion, isFirstRun: true })
  },
  install: restartApp,
  metadata: async () =>
    running && { isFirstRun: running.isFirstRun, description: running.description, appVersion: running.appVersion },
})
