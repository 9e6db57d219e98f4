/*
 * Runs the separator settings over a mocked storage but the real separator module. That module
 * keeps the current separator in memory, so a choice made in one test would reach the next; each
 * test therefore starts from the point.
 */
import { applyDecimalSeparator, getDecimalSeparator, getGroupSeparator } from '@/utils/numbers/separators'
import { chunkedStorage } from './chunkedStorage'
import { loadSeparators, separatorSettings } from './separatorSettings'

jest.mock('./chunkedStorage', () => ({ chunkedStorage: { getItem: jest.fn(), setItem: jest.fn(async () => {}) } }))
const { getItem, setItem } = jest.mocked(chunkedStorage)

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation()
  // Clears the recorded calls but keeps the implementations: `setItem` must still give a promise,
  // as `setDecimalSeparator` calls `catch` on it.
  jest.clearAllMocks()
  applyDecimalSeparator('.')
})

test.each([
  ['the stored comma', async () => ',', ',', []],
  ['the default, which is then stored', async () => null, '.', [['$decimal_separator', '.']]],
  [
    'the default after a failed read, leaving the stored choice alone',
    async () => Promise.reject(new Error('Disk error')),
    '.',
    [],
  ],
])('starts with %s', async (_, read, separator, writes) => {
  getItem.mockImplementation(read)
  await loadSeparators()
  expect(getDecimalSeparator()).toBe(separator)
  expect(setItem.mock.calls).toEqual(writes)
})

test('a new separator holds at once and is stored once', async () => {
  await separatorSettings.setDecimalSeparator(',')
  // Equal to the separator in force, so it returns before the write.
  await separatorSettings.setDecimalSeparator(',')
  expect([getDecimalSeparator(), getGroupSeparator()]).toEqual([',', '.'])
  expect(setItem).toHaveBeenCalledTimes(1)
})
