/*
 * Checks how `shareFile` turns the share sheet's success flag into an outcome, with the native
 * sheet mocked. Success means "shared" on both systems; without it iOS gives "dismissed" and
 * Android "unknown".
 */
import { Platform } from 'react-native'
import Share from 'react-native-share'

jest.mock('react-native-share', () => ({ open: jest.fn() }))

const { shareFile } = jest.requireActual<typeof import('./share')>('./share')

afterEach(() => jest.restoreAllMocks())

test.each([
  ['ios', true, 'shared'],
  ['ios', false, 'dismissed'],
  ['android', true, 'shared'],
  ['android', false, 'unknown'],
] as const)('on %s a sheet that reports success %s means "%s"', async (system, success, outcome) => {
  jest.replaceProperty(Platform, 'OS', system)
  jest.mocked(Share.open).mockResolvedValue({ success, message: '' })
  expect(await shareFile({ uri: 'file:///keys.txt' })).toBe(outcome)
})
