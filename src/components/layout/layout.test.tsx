/*
 * Covers three pieces of layout behaviour through what the user sees: the shared open state of a
 * sectioned menu, the error shown when a link can't be opened, and the delay before a lazily
 * rendered screen appears. The platform's link functions are mocked, while `useLinking` runs for
 * real between them and the spied toast.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import Text from '@/components/core/Text'
import * as links from '@/platform/links'
import * as toast from '@/services/toast'
import DropdownMenu from './DropdownMenu'
import Link from './Link'
import { withLazyRender } from './withLazyRender'

jest.mock('@/platform/links', () => ({ canOpenUrl: jest.fn(), openUrl: jest.fn() }))

test('any header of a menu opens and closes all its sections', () => {
  const sections = [
    { label: 'Internal', data: ['Anna'] },
    { label: 'External', data: ['Chen'] },
  ]
  render(<DropdownMenu sections={sections} renderItem={({ item }) => <Text>{item}</Text>} />)
  expect(screen.queryByText('Anna')).toBeNull()
  fireEvent.press(screen.getByText('External'))
  expect(screen.getByText('Anna')).toBeTruthy()
  expect(screen.getByText('Chen')).toBeTruthy()
  fireEvent.press(screen.getByText('Internal'))
  expect(screen.queryByText('Chen')).toBeNull()
})

test.each([
  { canOpen: true, opens: true, errors: [] },
  { canOpen: true, opens: false, errors: [["Don't know how to open this URL: x:y"]] },
  { canOpen: false, opens: true, errors: [["Don't know how to open this URL: x:y"]] },
])('a link that can be opened: $canOpen, and does open: $opens', async ({ canOpen, opens, errors }) => {
  jest.mocked(links.canOpenUrl).mockResolvedValue(canOpen)
  // The reset drops the calls and the rejection left by the row before, so the call count below
  // belongs to this row alone.
  const open = jest.mocked(links.openUrl).mockReset()
  if (!opens) open.mockRejectedValue(new Error('No app'))
  const showError = jest.spyOn(toast, 'showError').mockReturnValue(undefined)
  render(<Link url="x:y" content="Open" />)
  // The handler doesn't return its promise to the press, so the async `act` gives its awaits time
  // to settle.
  await act(async () => fireEvent.press(screen.getByText('Open')))
  expect(open).toHaveBeenCalledTimes(canOpen ? 1 : 0)
  expect(showError.mock.calls).toEqual(errors)
  showError.mockRestore()
})

test('a heavy screen is built after the way to it, unless it is wanted at once', async () => {
  jest.useFakeTimers()
  const Heavy = withLazyRender(() => <Text>Chart</Text>)
  render(<Heavy shouldLazy={false} />)
  screen.getByText('Chart')
  screen.unmount()

  render(<Heavy />)
  // The 200 ms pause starts only after the idle callback, so at 190 ms the screen can't be there
  // yet.
  await act(() => jest.advanceTimersByTimeAsync(190))
  expect(screen.queryByText('Chart')).toBeNull()
  // Now 790 ms in all, past the longest wait of 500 ms for idle plus the 200 ms pause.
  await act(() => jest.advanceTimersByTimeAsync(600))
  screen.getByText('Chart')
  jest.useRealTimers()
})
