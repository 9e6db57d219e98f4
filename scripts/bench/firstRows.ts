import type { Page } from 'playwright-core'

export const ROW = '[data-testid=transaction-type]'

/** Runs in the page: from the next click until the first rows have been painted. */
const FIRST_ROWS = `globalThis.firstRows = new Promise(resolve => addEventListener('click', () => {
  const began = performance.now()
  const look = () => document.querySelector('${ROW}')
    ? setTimeout(() => resolve(performance.now() - began))
    : requestAnimationFrame(look)
  requestAnimationFrame(look)
}, { capture: true, once: true })), 0`

/** Opens a coin from the Wallet tab, and gives the milliseconds until the first rows of its history are there. */
export const openCoin = async (page: Page, name: string): Promise<number> => {
  await page.evaluate(FIRST_ROWS)
  await page.getByRole('button', { name }).click()
  return page.evaluate<number>('firstRows')
}
