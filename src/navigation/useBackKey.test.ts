/*
 * Checks the fallback for a back key with a fake navigator: whether the key counts as taken, and
 * how often `goBack` runs.
 */
import { renderHook } from '@testing-library/react-native'
import { pressBackKey } from '@/platform/testing/backKey'
import { useBackKey } from './useBackKey'

// The lock's row has `canGoBack` true, which proves that the route's name decides first.
test.each([
  ['leaves a screen', 'News', true, true, 1],
  ['is the system’s at the bottom of the stack', 'Market', false, false, 0],
  ['never closes the lock', 'AddPin', true, true, 0],
])('a back key that no screen takes %s', (_case, name, canGoBack, isTaken, steps) => {
  const navigator = { getCurrentRoute: () => ({ name }), canGoBack: () => canGoBack, goBack: jest.fn() }
  renderHook(() => useBackKey(navigator))
  expect(pressBackKey()).toBe(isTaken)
  expect(navigator.goBack).toHaveBeenCalledTimes(steps)
})
