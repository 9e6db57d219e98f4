/** The session token against the real service, over real HTTP. */
import { startDevnet, type Devnet } from 'devnet'

let devnet: Devnet
let services: typeof import('./authTokenService') & typeof import('./apiServiceClient') & typeof import('./authApi')

beforeAll(async () => {
  devnet = await startDevnet({ port: 0, blockTime: 0 })
  process.env.EXPO_PUBLIC_LOCAL_NETWORK = devnet.url
  // Addresses are fixed when the app loads.
  services = { ...require('./apiServiceClient'), ...require('./authApi'), ...require('./authTokenService') }
})
afterAll(() => devnet.close())

const profile = () => services.apiServiceClient.get<{ ID: number }>('auth/profile')

test('an expired token with twenty requests under way is renewed once, and every caller gets its answer', async () => {
  const { ID } = await profile() // the first request of a run has no token yet
  const renewal = jest.spyOn(services.authApi, 'getToken')
  devnet.controls.expireTokens()
  const profiles = await Promise.all(Array.from({ length: 20 }, profile))
  expect(profiles.map(answer => answer.ID)).toEqual(Array(20).fill(ID))
  expect(renewal).toHaveBeenCalledTimes(1)
})

test('a token that is refused for good ends in one clear failure', async () => {
  devnet.controls.refuseTokens(true)
  await expect(profile()).rejects.toMatchObject({ message: 'We have an authorization issue.' })
  devnet.controls.refuseTokens(false)
  expect(await profile()).toBeTruthy()
})
