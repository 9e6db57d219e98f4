/*
 * Checks that the collector is picked at each call: `isMainnet` changes after `logEvent` was
 * loaded, and the address still follows it. `post` is mocked, so no event leaves the test.
 */
import { startConfig } from '@/startConfig'
import { http } from './http'

jest.mock('@/settings', () => ({ collectors: { production: 'https://production', staging: 'https://staging' } }))

const { logEvent } = jest.requireActual<typeof import('./analytics')>('./analytics')

test.each([
  [true, 'https://production/events'],
  [false, 'https://staging/events'],
])('events go to the collector of the network (main: %s)', async (isMainnet, address) => {
  const post = jest.spyOn(http, 'post').mockResolvedValue(undefined as never)
  startConfig.isMainnet = isMainnet
  await logEvent('opened', {})
  expect(post).toHaveBeenLastCalledWith(address, expect.anything())
})
