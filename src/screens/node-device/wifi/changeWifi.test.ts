/*
 * Drives `changeWifi` from start to end with faked service calls, permissions and phone Wi-Fi, on
 * a fake clock that makes its long waits instant. `beforeEach` arranges a run that succeeds on
 * either road, and each row of the table then spoils or alters that arrangement. The `isOnline`
 * value picks the road: 5 takes the channel, 0 the hotspot.
 */
import { MESSAGES } from '@/constants/messages'
import { http } from '@/platform/http'
import { fakePermissions } from '@/platform/testing/permissions'
import { fakeWifi } from '@/platform/testing/wifi'
import { NodeApi } from '@/screens/node/api/NodeApi'
import { NodeService } from '@/screens/node/api/NodeService'
import { Device } from '@/services/node/Device'
import { nodeDevice } from '@/settings'
import { changeWifi, type Outcome } from './changeWifi'

const command = jest.spyOn(NodeService, 'updateWifi')
const current = jest.spyOn(NodeService, 'getCurrentWifi')
const version = jest.spyOn(NodeService, 'checkVersion')
const hotspot = jest.spyOn(NodeApi, 'qrCodeGetWifi')
const get = jest.spyOn(http, 'get')
const NOT_CHANGED = { error: MESSAGES.CAN_NOT_CHANGE_WIFI }

const change = async (isOnline: number) => {
  const device = Device.getInstance({ minerInfo: { qrCodeDeviceId: 'QN-1', ipAddress: '192.168.1.21', isOnline } })
  // Not awaited yet: the call can't finish until the clock is moved on the next line.
  const outcome = changeWifi(device, 'Garden', 'a b&c 123')
  await jest.advanceTimersByTimeAsync(600_000)
  return outcome
}

beforeEach(() => {
  jest.useFakeTimers()
  // Clears the recorded calls but not the implementations, so each default is set again below;
  // otherwise a row's rejection would last into the next test.
  jest.clearAllMocks()
  jest.spyOn(console, 'debug').mockImplementation()
  jest.spyOn(NodeService, 'pingGetIP').mockResolvedValue(null)
  command.mockResolvedValue(undefined)
  current.mockResolvedValue('Garden')
  version.mockResolvedValue('1.2.3')
  hotspot.mockResolvedValue('Node-1')
  // The hotspot request fails even in the runs that succeed, because the outcome rests on the
  // network that the device reports later.
  get.mockRejectedValue(new Error('The hotspot is gone'))
  Object.assign(fakePermissions, { state: {}, answer: 'granted' })
  Object.assign(fakeWifi, { current: 'Home', networks: { 'Node-1': nodeDevice.hotspotPassword } })
})
afterEach(() => jest.useRealTimers())

test('an online device is told over its channel, another over its hotspot', async () => {
  expect(await change(5)).toBe('changed')
  expect(get).not.toHaveBeenCalled()
  expect(await change(0)).toBe('changed')
  // Checked after both runs: the single call shows that the offline run left the channel alone.
  expect(command.mock.calls).toEqual([[expect.anything(), "'Garden'", "'a b&c 123'"]])
  // Parsing the URL decodes it, so this also proves that the space and the `&` were encoded; a
  // bare `&` would cut the password short.
  expect(get.mock.calls.map(([url]) => new URL(url).searchParams.get('password'))).toEqual(Array(2).fill("'a b&c 123'"))
})

// 'garden' against 'Garden' shows that case counts. In the last row the device can't name its
// network, yet firmware 1.0.2 ends as changed.
test.each<[string, number, () => unknown, Outcome]>([
  ['a refusal', 5, () => command.mockRejectedValue(new Error('No')), NOT_CHANGED],
  ['a silent device', 5, () => current.mockRejectedValue('Timeout'), NOT_CHANGED],
  ['another network', 0, () => current.mockResolvedValue('garden'), NOT_CHANGED],
  ['no location', 0, () => (fakePermissions.answer = 'blocked'), 'needsLocation'],
  ['no hotspot name', 0, () => hotspot.mockResolvedValue(undefined), { error: MESSAGES.CAN_NOT_GET_HOTSPOT_ID }],
  ['no hotspot in reach', 0, () => (fakeWifi.networks = {}), { error: MESSAGES.CAN_NOT_CONNECT_HOTSPOT }],
  ['old firmware', 0, () => [version.mockResolvedValue('1.0.2'), current.mockRejectedValue('Unknown')], 'changed'],
])('ends on %s', async (_, isOnline, arrange, outcome) => {
  arrange()
  expect(await change(isOnline)).toEqual(outcome)
})
