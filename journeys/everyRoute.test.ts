import type { Page } from 'playwright-core'
import { enterFunded, parameterNames, routes } from './routes'
import { comesToRest } from './screen'
import { startStagedJourney } from './stage'

/** A folder for a picture of every screen, when somebody wants to look at them. */
const PICTURES = process.env['ROUTE_PICTURES']
const TABS = ['MainTabBar', 'Market', 'Assets', 'Trade', 'More']
const PAYS = /^(Confirm|Send|Pay|Stake|Unstake|Withdraw|Provide|Migrate|Contribute|Remove liquidity|Place|Swap$)/

const everyParameter = (value: string) =>
  [...parameterNames(), 'screen', '__proto__'].map(name => `${name}=${value}`).join('&')

const shown = (page: Page, selector: string) => page.locator(selector).filter({ visible: true })
const tabBar = (page: Page) => page.getByRole('tab', { name: 'More', exact: true })

/** Does something, and waits until another screen is on top. */
const moves = async (page: Page, act: () => Promise<void>) => {
  const place = await page.evaluateHandle(() => stage.getState().navigation)
  await act()
  await page.waitForFunction(before => stage.getState().navigation !== before, place)
}

/** Takes the steps back that the screens offer; a push opens one screen, and that may lead on to another. */
const leave = async (page: Page): Promise<boolean> => {
  for (let step = 0; step < 4; step++) {
    const back = shown(page, '[aria-label="Back"], [aria-label="Go back"], [data-testid=header-back-btn]').last()
    if (await shown(page, '[aria-modal=true]').count()) await page.keyboard.press('Escape')
    else if (await tabBar(page).isVisible()) return true
    else if (await back.count()) await moves(page, () => back.click({ timeout: 20_000 })).catch(() => undefined)
    if (await tabBar(page).isHidden()) await comesToRest(page)
  }
  return false
}

// A message carries texts alone, so any value is of the wrong type for a record, a list or a function.
test.concurrent.each([
  ['no', {}],
  ['unknown', { ScreenParams: everyParameter('e'.repeat(64)), TokenID: 'e'.repeat(64) }],
  ['huge', { ScreenParams: everyParameter('9'.repeat(5000)) }],
])(
  'a push with %s parameters opens every route to something that pays nothing and has a way back',
  async (kind, message) => {
    const { network, open, stop } = await startStagedJourney()
    try {
      const page = await open()
      const address = await enterFunded(page, network)
      const transactions = () => network.chain.transactionsOf(address).length
      const atFirst = transactions()
      const faults: string[] = []
      let route = ''
      const fault = (what: string) => faults.push(`${route}: ${what}`)
      page.on('pageerror', error => fault(error.message))

      const banner = (Title: string) => page.getByTestId('local-notification').filter({ hasText: Title })
      const tap = async (Screen: string) => {
        const Title = `To ${Screen}.`
        network.controls.push({ Title, TypeNotification: 'go-to-screen', Screen, ...message })
        await banner(Title).first().dispatchEvent('click', {}, { timeout: 5000 })
      }

      expect(routes.length).toBeGreaterThan(100)
      for (route of routes) {
        // The first message may come before the wallet listens.
        const push = () => tap(route).catch(() => tap(route))
        await (TABS.includes(route) ? push() : moves(page, push).catch(() => fault('does not open')))

        // Some screens begin to load only after a pause.
        await page.waitForTimeout(300)
        if (!(await comesToRest(page))) fault('spins without end')
        if (PICTURES) await page.screenshot({ path: `${PICTURES}/${kind}-${route}.png` })
        const text = await page.evaluate(() => document.body.innerText)
        const isTitle = !/\n|\.$/.test(text.trim())
        if (isTitle && !(await shown(page, 'iframe, input').count())) fault('has a title at most')
        const trouble = /^Something went wrong|undefined|NaN|\[object |Invalid Date/m.exec(text)
        if (trouble) fault(`shows "${trouble[0]}"`)

        const pay = page.getByRole('button', { name: PAYS, disabled: false }).last()
        if (await pay.count()) {
          await pay.dispatchEvent('click')
          if (!(await comesToRest(page))) fault('spins without end after its button')
        }
        if (!(await leave(page))) {
          fault('has no way back')
          await page.evaluate(() => stage.navigate('MainTabBar'))
        }
      }
      expect(faults).toEqual([])
      expect(transactions()).toBe(atFirst)
    } finally {
      await stop()
    }
  },
  1_800_000,
)
