import type { Page, Request } from 'playwright-core'
import { until } from 'devnet/src/testing/client'

/**
 * Holds the next request to an address back. `arrive` lets it through, and ends when the app has done what the answer
 * sets off: it has had time to spare twice in a row, with no request open.
 */
export const holdAnswer = async (page: Page, address: RegExp) => {
  let held: Request | undefined
  let release = () => {}
  const released = new Promise<void>(resolve => (release = resolve))
  await page.route(address, async route => {
    if (!held) {
      held = route.request()
      await released
    }
    await route.fallback()
  })

  const arrive = async () => {
    const open = new Set([await until(() => held)])
    const begun = (request: Request) => open.add(request)
    const ended = (request: Request) => open.delete(request)
    page.on('request', begun).on('requestfinished', ended).on('requestfailed', ended)
    release()
    let calm = 0
    await until(async () => {
      await page.evaluate(() => new Promise(done => requestAnimationFrame(() => requestIdleCallback(done))))
      calm = open.size ? 0 : calm + 1
      return calm === 2
    })
    page.off('request', begun).off('requestfinished', ended).off('requestfailed', ended)
  }
  return { asked: () => until(() => held), arrive }
}
