/*
 * Loads both notification modules over one mocked expo-notifications, so a tap reaches the
 * listeners of both, and checks that just one callback reports it. Each platform gets a remote
 * tap, then a local one, then the remote one again as launch response.
 */
import { Platform } from 'react-native'

type Listener = (response: unknown) => void

const mockListeners: Listener[] = []
const mockLaunch = { response: null as unknown }
jest.mock('expo-notifications', () => ({
  setNotificationHandler: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
  // Read at call time, so a response assigned in the middle of the test is seen.
  getLastNotificationResponse: () => mockLaunch.response,
  addNotificationResponseReceivedListener: (listener: Listener) => mockListeners.push(listener),
}))

const local = jest.requireActual<typeof import('./localNotifications')>('./localNotifications')
const push = jest.requireActual<typeof import('./push')>('./push')

const tapped = (identifier: string, trigger: unknown, data?: unknown) => ({
  notification: { date: 1, request: { identifier, trigger, content: { title: 'Title', body: null, data } } },
})

test.each(['ios', 'android'] as const)('one tap is routed once on %s, with the data of its sender', async os => {
  Platform.OS = os
  // Drops the listeners of the run before, which would otherwise get these taps first.
  mockListeners.length = 0
  const taps: unknown[] = []
  local.configureNotifications({ requestPermissions: false, onNotification: ({ userInfo }) => taps.push(userInfo) })
  push.onMessageOpened(({ data }) => taps.push(data))
  const tap = (response: unknown) => mockListeners.forEach(listener => listener(response))

  // iOS hands the sender's record over with the trigger, Android with the content.
  const sent = { ID: '7', Screen: 'Node' }
  // Both runs share the loaded modules; the platform in the identifier keeps their taps distinct.
  const remote =
    os === 'ios'
      ? tapped(`remote ${os}`, { type: 'push', payload: { aps: { alert: 'x' }, ...sent } })
      : tapped(`remote ${os}`, { type: 'push' }, sent)
  tap(remote)
  tap(tapped(`local ${os}`, null, { ID: '8' }))
  expect(taps).toEqual([sent, { ID: '8' }])

  // The listener has already handled this response, so it must not count as a launch too.
  mockLaunch.response = remote
  expect(await local.launchNotification()).toBeUndefined()
})
