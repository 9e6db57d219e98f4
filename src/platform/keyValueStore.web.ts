import type { KeyValueStore } from './keyValueStore'

// The browser's database, not its local storage: that one ends at about 5 MB.
const STORE = 'item'
let opening: Promise<IDBDatabase> | undefined

let isShut = false

const open = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('key-value')
    request.onupgradeneeded = () => request.result.createObjectStore(STORE)
    request.onerror = () => reject(request.error)
    request.onsuccess = () => {
      const db = request.result
      const forget = () => {
        opening = undefined
      }
      db.onclose = forget
      db.onversionchange = () => {
        forget()
        db.close()
      }
      resolve(db)
    }
  })

/** From now on this page neither reads nor writes: whoever asks waits for ever. */
export const shutDatabase = (): void => {
  isShut = true
}

export const openDatabase = (): Promise<IDBDatabase> => {
  if (isShut) return new Promise(() => {})
  opening ??= open().catch(error => {
    opening = undefined
    throw error
  })
  return opening
}

const failure = (error: DOMException | null) => {
  const cause = error ?? new Error('The browser refused to store data')
  // Callers know a full store by the word "disk", which the phones use.
  return cause.name === 'QuotaExceededError' ? new Error('The disk is full.', { cause }) : cause
}

/** Reads that are asked for together share a transaction: a start asks for a dozen at once. */
let reading: IDBObjectStore | undefined

const read = async <T>(ask: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> => {
  const db = await openDatabase()
  if (!reading) {
    reading = db.transaction(STORE, 'readonly').objectStore(STORE)
    queueMicrotask(() => (reading = undefined))
  }
  const request = ask(reading)
  return new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = event => {
      event.preventDefault() // the other reads go on
      reject(failure(request.error))
    }
  })
}

/** Resolves when the whole transaction is on disk, rejects when the browser refused any of it. */
const write = async (change: (store: IDBObjectStore) => IDBRequest | undefined): Promise<void> => {
  const db = await openDatabase()
  reading = undefined // a later read must see this
  return new Promise((resolve, reject) => {
    const transaction = db.transaction(STORE, 'readwrite', { durability: 'strict' })
    const request = change(transaction.objectStore(STORE))
    transaction.oncomplete = () => resolve()
    transaction.onabort = () => reject(failure(transaction.error ?? request?.error ?? null))
  })
}

export const keyValueStore: KeyValueStore = {
  getItem: async key => (await read<string | undefined>(store => store.get(key))) ?? null,
  setItem: (key, value) => write(store => store.put(value, key)),
  multiSet: entries => write(store => entries.map(([key, value]) => store.put(value, key)).pop()),
  removeItem: key => write(store => store.delete(key)),
  clear: () => write(store => store.clear()),
  getAllKeys: async () => (await read(store => store.getAllKeys())).map(String),
}
