/*
 * Covers how `feature` and `lazyScreen` share loaded code, outlast a slow script and recover from
 * a failed one.
 */
import { act, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { feature } from './feature'
import { lazyScreen } from './lazyScreen'

const screens = { List: () => <Text>list</Text>, Detail: () => <Text>detail</Text> }

test('once one screen of a feature has come, the others are drawn at once', async () => {
  const coins = feature(async () => screens)
  const Detail = lazyScreen(coins('Detail'))
  // Loading `List` fills the slot that `Detail` reads through `atHand`, so the text is there
  // without waiting.
  await coins('List')()

  renderInScreen(<Detail />)
  expect(screen.getByText('detail')).toBeTruthy()
})

test('the wait for a silent script ends, and one that comes late is still drawn', async () => {
  jest.useFakeTimers()
  let arrive = () => {}
  // `arrive` gets its real body only when the effect calls the loader, hence after the first draw.
  const List = lazyScreen(() => new Promise(resolve => (arrive = () => resolve({ default: screens.List }))))
  renderInScreen(<List />)
  await act(() => jest.advanceTimersByTimeAsync(30_000))
  screen.getByText('Try again')
  await act(async () => arrive())
  screen.getByText('list')
  jest.useRealTimers()
})

test('a feature that failed to come is asked for again', async () => {
  // Only the first call rejects. The rejection leaves the slot empty, so the second call runs
  // `load` again.
  const load = jest.fn(async () => screens).mockRejectedValueOnce(new Error('offline'))
  const list = feature(load)('List')
  await expect(list()).rejects.toThrow('offline')
  await expect(list()).resolves.toEqual({ default: screens.List })
})
