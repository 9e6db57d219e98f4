import { NativeModules } from 'react-native'

test('asking for the connection calls no server', async () => {
  // As iOS answers: it doesn't say whether the internet is there, which the package would go and find out.
  Object.assign(NativeModules.RNCNetInfo, {
    getCurrentState: async () => ({ type: 'wifi', isConnected: true }),
    configure: jest.fn(),
  })
  const request = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new Error('offline'))
  const { isConnected } = jest.requireActual<typeof import('./connectivity')>('./connectivity')
  expect(await isConnected()).toBe(true)
  expect(request).not.toHaveBeenCalled()
})
