import { isStored, spareKey } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'

/**
 * Moves an entry that can't be read out of the way, under the next free name beside its own: one day it may be readable.
 * A wallet's spare copy goes along, since it may be the only whole one.
 */
export const setAside = async (key: string): Promise<void> => {
  const text = await chunkedStorage.getItem(key)
  const spare = await chunkedStorage.getItem(spareKey(key))
  let number = 1
  while (await isStored(chunkedStorage, `${key}-unreadable-${number}`)) number += 1
  const place = `${key}-unreadable-${number}`
  if (text !== null) await chunkedStorage.setItem(place, text)
  if (spare !== null) await chunkedStorage.setItem(spareKey(place), spare)
  // Left behind, the spare copy would stand for the missing entry.
  if (spare !== null) await chunkedStorage.removeItem(spareKey(key))
  if (text !== null) await chunkedStorage.removeItem(key)
}
