import { randomBytes } from 'node:crypto'
import type { Locator, Page } from 'playwright-core'
import { Wallet } from 'chain-sdk'
import { MemoryStorage } from 'chain-sdk/src/testing/memoryStorage'
import type { Devnet } from 'devnet'

/** The user's phrase on a second device, which pays and tells the accounts' addresses without any screen. */
export const otherDevice = async ({ url }: Devnet, phrase: string): Promise<Wallet> => {
  Wallet.RandomBytesFunc = length => new Uint8Array(randomBytes(length))
  const storage = new MemoryStorage()
  const services = { RpcClient: `${url}/node`, PortalService: `${url}/portal`, Storage: storage }
  return Object.assign(new Wallet(), services).import(phrase, '00'.repeat(16), '$testnet-master-other', storage)
}

/** The entries on the coin screen that read like "Receive, 1.5, 26 Dec 09:30 AM, Success". */
export const entries = (page: Page, text = /./): Locator =>
  page.getByRole('button', { name: text }).filter({ has: page.getByTestId('transaction-type') })

/** Pulls down the list or page that the element stands at the top of. */
export const pullDown = async (page: Page, top: Locator): Promise<void> => {
  const { y } = (await top.boundingBox())!
  await page.mouse.move(10, y + 5)
  await page.mouse.down()
  await page.mouse.move(10, y + 200, { steps: 3 })
  await page.mouse.up()
}
