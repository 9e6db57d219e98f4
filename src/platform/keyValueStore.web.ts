import type { KeyValueStore } from './keyValueStore'

// The browser's database, not its local storage: that one ends at about 5 MB.
const STORE = 'item'
let opening: Promise<IDBDatabase> | undefined

const open = () =>
  new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open('key-value', 1)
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
      // Asks the browser not to drop the wallet when the disk gets full. It may say no.
      navigator.storage?.persist?.().catch(() => undefined)
      resolve(db)
    }
  })

const database = (): Promise<IDBDatabase> => {
  opening ??= open().catch(error => {
    opening = undefined
    throw error
  })
  return opening
}

/** Resolves when the whole transaction is on disk, rejects when the browser refused any of it. */
const run = async <T>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<T>): Promise<T> => {
  const db = await database()
  return new Promise<T>((resolve, reject) => {
    const transaction = db.transaction(STORE, mode, { durability: 'strict' })
    const request = work(transaction.objectStore(STORE))
    transaction.oncomplete = () => resolve(request.result)
    transaction.onabort = () => {
      const cause = transaction.error ?? request.error ?? new Error('The browser refused to store data')
      // Callers know a full store by the word "disk", which the phones use.
      reject(cause.name === 'QuotaExceededError' ? new Error('The disk is full.', { cause }) : cause)
    }
  })
}

export const keyValueStore: KeyValueStore = {
  getItem: async key => (await run<string | undefined>('readonly', store => store.get(key))) ?? null,
  setItem: async (key, value) => {
    await run('readwrite', store => store.put(value, key))
  },
  removeItem: async key => {
    await run('readwrite', store => store.delete(key))
  },
  clear: async () => {
    await run('readwrite', store => store.clear())
  },
  getAllKeys: async () => (await run('readonly', store => store.getAllKeys())).map(String),
}
