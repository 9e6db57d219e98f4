import { inTurn, type SdkStorage } from '../storage'
import { nameOfSealed } from './seal'

// Entries that must never be lost are written twice, under their key and under a spare one. Long values reach the
// store in several writes, and the app may end at any of them: one of the two copies is whole at every moment.

// "-cached" keeps the copy out of the developers' copies of the store; not standing last, it doesn't let it be cleared as a cache.
export const spareKey = (key: string) => `${key}-cached-spare`

/** Whether either copy is there, readable or not. */
export const isStored = async (storage: SdkStorage, key: string): Promise<boolean> =>
  ((await storage.getItem(key)) ?? (await storage.getItem(spareKey(key)))) != null

/**
 * Opens an entry with `open`, which gives nothing for a text that it can't read. The spare copy counts only when the
 * entry is gone, was cut off or is the same text damaged: an entry that belongs to another secret is not replaced by an
 * older one. An entry that is gone is written again, so call this in the entry's turn.
 */
export const readEntry = async <T>(storage: SdkStorage, key: string, open: (text: string) => T | undefined) => {
  const text = await storage.getItem(key)
  const opened = text == null ? undefined : open(text)
  if (opened !== undefined) return { opened }
  const spare = await storage.getItem(spareKey(key))
  if (text == null && spare == null) return { missing: true } as const
  const name = nameOfSealed(text ?? '')
  const trusted = spare && (!name || name === nameOfSealed(spare))
  const content = trusted ? open(spare) : undefined
  // Only one that is gone: "" is what a failed read of a long entry gives. On a full device the spare copy does alone.
  if (text == null && spare && content !== undefined) await storage.setItem(key, spare).catch(() => {})
  return { opened: content }
}

export const writeEntry = async (storage: SdkStorage, key: string, text: string) => {
  const current = await storage.getItem(key)
  // The copy that may be the only whole one is overwritten last.
  const order = nameOfSealed(current ?? '') ? [spareKey(key), key] : [key, spareKey(key)]
  for (const place of order) await storage.setItem(place, text)
}

/**
 * Removes an entry with its spare copy. Both go in one turn: read in between, the copy that is left would bring the entry
 * back.
 */
export const removeStored = (storage: SdkStorage, key: string): Promise<void> =>
  inTurn(storage, key, async () => {
    await storage.removeItem(spareKey(key))
    await storage.removeItem(key)
  })
