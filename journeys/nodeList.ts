import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import type { Page } from 'playwright-core'
import { readEntry, writeEntry } from './storage'

/** A virtual node on a port of its own, and its entry for the stored list. Without a key it never answers. */
export const serveVirtualNode = async (blsKey?: string) => {
  const server = createServer((_request, response) => {
    if (!blsKey) return
    response.writeHead(200, { 'Access-Control-Allow-Origin': '*', 'Access-Control-Allow-Headers': '*' })
    response.end(JSON.stringify({ Result: [`bls:${blsKey}`] }))
  }).listen(0, '127.0.0.1')
  await once(server, 'listening')
  const port = String((server.address() as AddressInfo).port)
  const id = `VIRTUAL-${port}`
  return {
    entry: { product_id: id, product_name: id, product_type: 'VIRTUAL', minerInfo: { ipAddress: '127.0.0.1', port } },
    stop: () => server.close().closeAllConnections(),
  }
}

/** Gives the phone a node list, as earlier visits would have left it. */
export const storeNodes = (page: Page, entries: object[]) =>
  writeEntry(page, 'PRODUCT_LIST_KEY', JSON.stringify(entries))

/** Leaves the mark of a device's setup that has not ended; an empty code takes it away. */
export const storeVerifyCode = (page: Page, code: string) => writeEntry(page, '$verify_code', code)

export const storedNodes = async (page: Page) => (await readEntry(page, 'PRODUCT_LIST_KEY')) ?? ''

/** From the tab bar to the Node screen. */
export const openNodes = async (page: Page): Promise<void> => {
  await page.getByRole('tab', { name: 'More' }).click()
  await page.getByRole('button', { name: 'Node', exact: true }).click()
}
