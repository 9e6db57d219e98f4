import { spareKey } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'

/**
 * Moves an entry that can't be read out of the way, under the next free name beside its own: one day it may be readable.
 * A wallet's spare copy goes along, since it may be the only whole one.
 */
export const setAside = async (key: string): Promise<void> => {
  const text = await chunkedStorage.getItem(key)
  if (text === null) return
  const spare = await chunkedStorage.getItem(spareKey(key))
  let number = 1
  while ((await chunkedStorage.getItem(`${key}-unreadable-${number}`)) !== null) number += 1
  const place = `${key}-unreadable-${number}`
  await chunkedStorage.setItem(place, text)
  if (spare !== null) await chunkedStorage.setItem(spareKey(place), spare)
  await chunkedStorage.removeItem(key)
}
