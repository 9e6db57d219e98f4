import { createFirstKey } from './keys'
import { openByPush } from './push'
import { startJourney } from './wallet'

const CODE = 'QN-2400-100003'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

test('a device on the home network is updated over SSH, after it has refused once', async () => {
  const { controls } = journey.network
  controls.changeDevice(CODE, { wifi: 'Home' })
  const page = await journey.open()
  await createFirstKey(page, 'Alice')
  // Not earlier: a clock that is changed under a starting app can leave it on its splash.
  await page.clock.install()

  // The node list fetches the vendor's tokens.
  const signedIn = page.waitForResponse(/vendor\/v4\/user\/signup/)
  await page.getByRole('tab', { name: 'More', exact: true }).click()
  await page.getByRole('button', { name: 'Node' }).click()
  await signedIn
  await openByPush(journey.network, page, 'UpdateNodeFirmware', { ScreenParams: 'host=192.168.1.23' })

  const failure = page.getByText('Please power cycle your Node to continue.')
  controls.troubleDevice(CODE, { kind: 'refusing' })
  await page.getByRole('button', { name: 'Update now' }).click()
  await failure.waitFor()
  expect(controls.device(CODE)).toMatchObject({ firmware: '1.0.4', received: [{ end: 'ssh' }] })

  controls.troubleDevice(CODE)
  await page.getByRole('button', { name: 'Update now' }).click()
  await page.getByText('Updating').waitFor()
  while (controls.device(CODE).firmware === '1.0.4') await page.waitForTimeout(100)
  expect(controls.device(CODE).received[1]?.text).toMatch(/sha256sum .* python lan_setup\.py -u 25484 -t \w+ -r \w+/)
  expect(await failure.isVisible()).toBe(false)

  // In steps shorter than the limit for the device's answer, which may still be on its way.
  const done = page.getByText('All done! Your Node is as good as new.')
  while (!(await done.isVisible())) {
    await page.waitForTimeout(500)
    await page.clock.fastForward(5000)
  }
  expect(await failure.isVisible()).toBe(false)
  await page.getByRole('button', { name: 'OK', exact: true }).click()
  await done.waitFor({ state: 'detached' })
})
