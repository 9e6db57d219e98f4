/*
 * Measures in a browser what the wallet downloads on its way to the first screen and to the
 * Markets tab, and checks how a start behaves when something it needs is held back. One journey
 * serves all the tests, while a page is opened anew before each, so a test that needs a key makes
 * it itself. The pattern lists are matched against the source paths inside the fetched scripts,
 * not against the names of the scripts.
 */
import type { Page } from 'playwright-core'
import { createFirstKey } from './keys'
import { BUDGET, fetchedScripts, gzippedKilobytes, sourcesOf } from './scripts'
import { startJourney } from './wallet'

/** Exchange, outside-chain and device code, and the curves: all of it comes through `import()`. */
const LATER = [
  /^src\/screens\/(exchange|legacy-exchange|node-device)\//,
  /^chain-sdk\/src\/(older-)?exchange\//,
  /\/outside-chains?\//,
  /node_modules\/(viem|ethers|web3[^/]*|@walletconnect|@noble\/curves)\//,
  /\/sha3\.js$/,
]
/** Each of these comes back unnoticed with one import or one new version of a package, and slows every start. */
const NOT_AT_THE_START = [
  /node_modules\/.*node_modules\/@noble\//,
  /node_modules\/(expo-image|react-native-screens)\//,
  /@noble\/curves\/abstract\/(frost|oprf)/,
]
/**
 * Exempts state files from LATER. A path such as src/screens/exchange/state/formSlice.ts matches
 * the first pattern there, yet may be in the first script; a component beside it, ending in .tsx,
 * may not.
 */
const isSlice = (file: string) => /\/state\/.*(Slice|State|Types)\.ts$/.test(file)

let journey: Awaited<ReturnType<typeof startJourney>>
let page: Page
beforeAll(async () => void (journey = await startJourney()))
beforeEach(async () => void (page = await journey.open()))
afterAll(() => journey.stop())

test('the first screen comes with one small script, which holds nothing that can wait', async () => {
  await page.getByRole('button', { name: 'Create your master key' }).waitFor()
  const scripts = await fetchedScripts(page, journey.web)

  // A script named "__common" here: the bundler's patch in patches/ is no longer at work.
  expect(scripts.filter(script => !/index\d-\w+\.js$/.test(script))).toEqual([])
  expect(gzippedKilobytes(scripts)).toBeLessThanOrEqual(BUDGET.firstScreen)
  const sources = scripts.flatMap(sourcesOf)
  // Guards the next check: if the sources could not be read, an empty list would pass it without
  // anything having been looked at.
  expect(sources).toContain('src/store/slices.ts')
  expect(sources.filter(file => !isSlice(file) && LATER.some(later => later.test(file)))).toEqual([])
})

test('a start that never comes to the tab bar still asks for updates and the settings', async () => {
  // No key is made here, so the tab bar stays away. The requests are looked up in the browser's
  // own resource timings, and one that is never sent ends the wait with a timeout.
  for (const path of ['/updates/latest', '/system/configs'])
    await page.waitForFunction(
      part => performance.getEntriesByType('resource').some(({ name }) => name.includes(part)),
      path,
    )
})

test('a returning user reaches the Markets tab within the budget', async () => {
  await createFirstKey(page, 'Mine')
  // The key is stored by now, so this load is the returning user's start, and its scripts are the
  // ones to measure.
  await page.reload()
  await page.getByRole('tab', { name: 'Markets' }).waitFor()
  const scripts = await fetchedScripts(page, journey.web)

  expect(scripts.flatMap(sourcesOf)).toContain('src/screens/coins/market/MarketScreen.tsx')
  expect(gzippedKilobytes(scripts)).toBeLessThanOrEqual(BUDGET.markets)
  expect(scripts.flatMap(sourcesOf).filter(file => NOT_AT_THE_START.some(part => part.test(file)))).toEqual([])
})

test('a browser that asks the user whether to keep the data does so once, and not before there is a key', async () => {
  // Runs ahead of the page's own scripts at each later load. The count is kept in sessionStorage
  // because that outlasts a reload, and the promise stays open like a question the user has not
  // answered.
  await page.context().addInitScript({
    content: `
      Object.defineProperty(navigator, 'userAgent', { value: 'Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0' })
      navigator.storage.persist = () => {
        sessionStorage.setItem('questions', Number(sessionStorage.getItem('questions')) + 1)
        return new Promise(() => {})
      }`,
  })
  const questions = () => page.evaluate(() => Number(sessionStorage.getItem('questions')))
  const restart = async () => {
    await page.reload()
    await page.getByRole('tab', { name: 'Markets' }).waitFor()
  }
  // The page was opened before the script above was added, so it takes a reload to put the counter
  // in place.
  await page.reload()
  await page.getByRole('button', { name: 'Create your master key' }).waitFor()
  expect(await questions()).toBe(0)
  await createFirstKey(page, 'Mine')
  await restart()
  expect(await questions()).toBe(1)

  // A wallet from before the question was remembered.
  await page.evaluate(() => localStorage.removeItem('asked-to-keep'))
  // The first restart may ask again, since the mark is gone; the second must find the new mark.
  // That makes 1 + 1 = 2, where a forgotten answer would give 3.
  await restart()
  await restart()
  expect(await questions()).toBe(2)
})

test('without the code for keys the start says so, and goes on once it comes', async () => {
  await createFirstKey(page, 'Mine')
  await page.route('**/curvePackages-*', route => route.abort())
  await page.reload()
  await page.getByRole('button', { name: 'Retry' }).waitFor()
  // An offer to restore would mean that missing code was taken for a missing key. The count
  // doesn't wait, so it has to come after Retry is on the screen.
  expect(await page.getByText('Restore from phrase').count()).toBe(0)

  await page.unrouteAll()
  await page.getByRole('button', { name: 'Retry' }).click()
  await page.getByRole('tab', { name: 'Markets' }).waitFor()
})
