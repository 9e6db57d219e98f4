import type { Page } from 'playwright-core'

/** Runs one request on the table in which the wallet keeps its entries. */
const inStore = <Result>(page: Page, method: 'get' | 'getAll' | 'put' | 'delete', ...values: string[]) =>
  page.evaluate<Result>(`new Promise((resolve, reject) => {
    const opening = indexedDB.open('key-value')
    opening.onerror = () => reject(opening.error)
    opening.onsuccess = () => {
      const transaction = opening.result.transaction('item', '${method.startsWith('get') ? 'readonly' : 'readwrite'}')
      const request = transaction.objectStore('item').${method}(...${JSON.stringify(values)})
      transaction.oncomplete = () => resolve(request.result)
      transaction.onabort = () => reject(transaction.error)
      opening.result.close()
    }
  })`)

export const readEntry = (page: Page, key: string) => inStore<string | undefined>(page, 'get', key)

export const writeEntry = (page: Page, key: string, text: string) => inStore(page, 'put', text, key)

export const removeEntry = (page: Page, key: string) => inStore(page, 'delete', key)

/** Everything that the wallet has stored in the browser, as one text. */
export const readStoredData = async (page: Page): Promise<string> =>
  JSON.stringify([
    await inStore(page, 'getAll'),
    await page.evaluate(() => [{ ...localStorage }, { ...sessionStorage }]),
  ])
