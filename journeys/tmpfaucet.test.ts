/*
 * Walks a new wallet to the faucet, logs the button's box and the element at a fixed point, then
 * presses by locator and by raw coordinates and takes a screenshot. It asserts nothing: a failed
 * locator click is logged and the run goes on.
 */
import { createFirstKey } from './keys'
import { startJourney } from './wallet'
test('x', async () => {
  const journey = await startJourney()
  const page = await journey.open()
  await createFirstKey(page, 'Alice')
  await page.getByRole('tab', { name: 'More' }).click()
  await page.getByRole('button', { name: 'Faucet', exact: true }).click()
  const faucet = page.frameLocator('iframe')
  const b = faucet.getByRole('button', { name: 'Get 100 QIV' })
  await b.waitFor()
  await page.waitForTimeout(600)
  console.log(await b.boundingBox(), await page.evaluate(() => { const e = document.elementFromPoint(190, 350)!; return e.outerHTML.slice(0,300) }))
  await b.click({ timeout: 3000 }).catch(e => console.log(e.message))
  await page.mouse.click(190, 350)
  await page.waitForTimeout(800)
  await page.screenshot({ path: '/tmp/w/faucet/t.png' })
  await journey.stop()
}, 60000)
