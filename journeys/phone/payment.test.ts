/*
 * Pays from a web app inside the wallet: funds a new wallet, opens the app by a push, sends an
 * amount to the wallet's own address and confirms it in the wallet. Going back and choosing a tab
 * at the end shows that touches still arrive.
 */
import { QIVIDSTR } from 'chain-sdk'
import { openByPush } from '../push'
import { onScreen } from '../screen'
import { createWallet } from '../send'
import { startJourney } from '../wallet'
import { webPageOf } from './journey'

let journey: Awaited<ReturnType<typeof startJourney>>
afterAll(() => journey.stop())

test('a web app is paid, and afterwards the wallet still takes touches', async () => {
  journey = await startJourney()
  const page = await journey.open()
  const { lastButton, back } = onScreen(() => page)
  const own = await createWallet(page, 'Alice')
  // The web app shows this as 10 QIV, so one QIV is 1,000,000,000 units.
  journey.network.controls.give(own, QIVIDSTR, 10_000_000_000)
  journey.network.chain.mine()
  await page.reload()
  await openByPush(journey.network, page, 'shadeApp', { ScreenParams: 'url=http://localhost:8100/sample-app' })

  const app = await webPageOf(page)
  await app.getByText('10 QIV').waitFor()
  await app.getByLabel('Amount').fill('1')
  await app.locator('input').first().fill(own)
  await app.getByRole('button', { name: 'Pay', exact: true }).click()
  await lastButton('Confirm Send').click()
  await app.getByText(/^Paid\./).waitFor()
  await back()
  await page.getByRole('tab', { name: 'Apps' }).click()
})
