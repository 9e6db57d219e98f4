import { startJourney } from './wallet'

let journey: Awaited<ReturnType<typeof startJourney>>
beforeAll(async () => {
  journey = await startJourney()
})
afterAll(() => journey.stop())

test('one tab at a time runs the wallet: it may be reloaded, and the next one goes on when it is closed', async () => {
  const first = await journey.open()
  const second = await first.context().newPage()
  await first.getByText('Create your master key').waitFor()
  await second.goto(journey.network.url)
  await second.getByText('Your wallet is open in another tab').waitFor()

  await first.reload()
  await first.getByText('Create your master key').waitFor()
  await first.close()
  await second.getByText('Create your master key').waitFor()
})
