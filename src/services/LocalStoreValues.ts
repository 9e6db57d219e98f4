import { chunkedStorage } from './chunkedStorage'
import { createKeyQueue } from './keyQueue'

/** Gives null when nothing is stored. */
export type Read = (key: string) => Promise<string | null | undefined>

/** A failed read rejects. Whoever writes back what was read, or acts on "nothing stored", needs this one. */
export const readValue: Read = key => chunkedStorage.getItem(key)

/** A failed read looks like a missing value. */
export const getValue: Read = key => readValue(key).catch(() => undefined)

export const saveValue = (key: string, text: string): Promise<void> => chunkedStorage.setItem(key, text)

/** For everything that reads a value, changes it and writes it back, so that no change is lost. */
export const { inOrder } = createKeyQueue()

/** Empty when nothing is stored. A text that is no list rejects: it may still be saved. */
export const readList = async <Item>(read: Read, key: string): Promise<Item[]> => {
  const text = await read(key)
  if (text == null) return []
  const list: unknown = JSON.parse(text)
  if (!Array.isArray(list)) throw new Error(`The value stored under ${key} is not a list.`)
  return list
}
