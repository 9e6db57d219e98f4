import { chunkedStorage } from '@/services/chunkedStorage'

/** Moves an entry that can't be read out of the way, under the next free name beside its own: one day it may be readable. */
export const setAside = async (key: string): Promise<void> => {
  const text = await chunkedStorage.getItem(key)
  if (text === null) return
  let number = 1
  while ((await chunkedStorage.getItem(`${key}-unreadable-${number}`)) !== null) number += 1
  await chunkedStorage.setItem(`${key}-unreadable-${number}`, text)
  await chunkedStorage.removeItem(key)
}
