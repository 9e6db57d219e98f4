import { keyValueStore } from '@/platform/keyValueStore'
import { createKeyQueue } from './keyQueue'

/** The longest text, in 16-bit units, that goes under one key of the store. */
const PART_LENGTH = 2_000_000

/** Stands under the key itself when the value lies in parts. */
interface Header {
  type: 'LARGEDATA'
  noOfParts: number
  /** Only while a value is being replaced: the parts lie under these names instead of the usual ones. */
  partName?: string
}

const PART = '-part'
const NEW_PART = '-part-new'

type Callback = (error?: unknown) => void

const { inOrder, alone } = createKeyQueue()

const headerOf = (text: string | null): Header | undefined => {
  if (!text?.includes('LARGEDATA')) return undefined // spares parsing every long value
  try {
    const value = JSON.parse(text)
    return value?.type === 'LARGEDATA' ? value : undefined
  } catch {
    return undefined
  }
}

const partsOf = (value: string): string[] => {
  const parts: string[] = []
  for (let start = 0; start < value.length; start += PART_LENGTH) parts.push(value.slice(start, start + PART_LENGTH))
  return parts
}

/** One part at a time, then the header: it never names a part that isn't there. */
const writeParts = async (key: string, parts: string[], partName: string) => {
  for (const [index, part] of parts.entries()) await keyValueStore.setItem(`${key}${partName}${index}`, part)
  const header: Header = { type: 'LARGEDATA', noOfParts: parts.length }
  if (partName !== PART) header.partName = partName
  await keyValueStore.setItem(key, JSON.stringify(header))
}

/**
 * Writes a value in parts. Where one lies in parts already, writing over them could leave a mix of old and
 * new if it's cut short. So the new parts first go under names of their own, and the value counts as written
 * once the header names those; moving them to their usual names is housekeeping that the next write can finish.
 */
const handleSaveLargeData = async (key: string, value: string): Promise<void> => {
  const parts = partsOf(value)
  const old = headerOf(await keyValueStore.getItem(key))
  if (!old || old.partName) await writeParts(key, parts, PART)
  else await writeParts(key, parts, NEW_PART)
  if (!old) return
  try {
    if (!old.partName) await writeParts(key, parts, PART)
    const count = Math.max(parts.length, old.noOfParts)
    for (let index = 0; index < count; index++) await keyValueStore.removeItem(`${key}${NEW_PART}${index}`)
  } catch (error) {
    console.debug('SAVE LARGE DATA: parts stay under their temporary names', error)
  }
}

/** Joins the parts that a header names. An incomplete value gives "", which is not the same as an absent one (null). */
const handleLoadLargeData = async (key: string, { noOfParts, partName = PART }: Header): Promise<string> => {
  try {
    const parts: string[] = []
    for (let index = 0; index < noOfParts; index++) {
      const part = await keyValueStore.getItem(`${key}${partName}${index}`)
      if (part === null) throw new Error(`Part ${index} of ${noOfParts} is missing.`)
      parts.push(part)
    }
    return parts.join('')
  } catch (error) {
    console.debug('LOAD LARGE DATA ERROR', error)
    return ''
  }
}

/** Hands the outcome of one store operation to the optional callback as well. */
const reporting = <Result>(work: Promise<Result>, report?: (error?: unknown, result?: Result) => void) =>
  work.then(
    result => {
      report?.(undefined, result)
      return result
    },
    error => {
      report?.(error)
      throw error
    },
  )

/**
 * Texts of any size under a key of the key-value store. Operations on one key run in the order of the calls.
 * The chain library keeps its data through the same object.
 */
export const chunkedStorage = {
  setItem: (key: string, value: string, callback?: Callback): Promise<void> =>
    inOrder(key, () =>
      value.length > PART_LENGTH
        ? handleSaveLargeData(key, value)
        : reporting(keyValueStore.setItem(key, value), callback),
    ),

  /** Null when nothing is stored; "" also when a stored value has lost a part: never create anew over that. */
  getItem: (key: string, callback?: (error?: unknown, text?: string | null) => void): Promise<string | null> =>
    inOrder(key, async () => {
      const text = await reporting(keyValueStore.getItem(key), callback)
      const header = headerOf(text)
      return header ? handleLoadLargeData(key, header) : text
    }),

  /** Removes the entry under the key; parts of a long value stay until they are written over. */
  removeItem: (key: string, callback?: Callback): Promise<void> =>
    inOrder(key, () => {
      console.debug('REMOVE ITEM', key)
      return reporting(keyValueStore.removeItem(key), callback)
    }),

  /** Empties the whole store, keychains included. */
  clear: (callback?: Callback): Promise<void> => alone(() => reporting(keyValueStore.clear(), callback)),

  handleSaveLargeData,
  handleLoadLargeData,
}
