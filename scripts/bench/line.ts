import type { Page } from 'playwright-core'

/** Puts the page on a weak mobile line: 150 ms for each request, 1.5 Mbit a second. */
export const weakenLine = async (page: Page): Promise<void> => {
  const tools = await page.context().newCDPSession(page)
  const throughput = 1.5e6 / 8
  await tools.send('Network.emulateNetworkConditions', {
    offline: false,
    latency: 150,
    downloadThroughput: throughput,
    uploadThroughput: throughput,
  })
}
