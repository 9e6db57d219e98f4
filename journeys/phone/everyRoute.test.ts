/*
 * Opens the routes one after another on a single funded phone and stops at the first that fails,
 * putting its name before the error.
 */
import { openByPush } from '../push'
import { enterFunded, routes } from '../routes'
import { startJourney } from '../wallet'

/** A folder for a picture of every screen, when somebody wants to look at them. */
const PICTURES = process.env['ROUTE_PICTURES']

let journey: Awaited<ReturnType<typeof startJourney>>
afterAll(() => journey.stop())

test('every route opens', async () => {
  journey = await startJourney()
  const page = await journey.open()
  await enterFunded(page, journey.network)
  // Without this, an empty list would pass with nothing opened.
  expect(routes.length).toBeGreaterThan(100)
  let route = ''
  try {
    for (route of routes) {
      await openByPush(journey.network, page, route)
      await page.waitForLoadState()
      if (PICTURES) await page.screenshot({ path: `${PICTURES}/${route}.png` })
    }
  } catch (error) {
    throw new Error(`${route}: ${error instanceof Error ? error.message : error}`)
  }
}, 1_800_000)
