import { act, fireEvent, render, screen } from '@testing-library/react-native'
import Text from '@/components/core/Text'
import * as links from '@/platform/links'
import * as toast from '@/services/toast'
import DropdownMenu from './DropdownMenu'
import Link from './Link'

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

test.each([true, false])('a link whose address can be opened: %s', async canOpen => {
  jest.mocked(links.canOpenUrl).mockResolvedValue(canOpen)
  jest.mocked(links.openUrl).mockClear()
  const showError = jest.spyOn(toast, 'showError').mockReturnValue(undefined)
  render(<Link url="x:y" content="Open" />)
  await act(async () => fireEvent.press(screen.getByText('Open')))
  expect(links.openUrl).toHaveBeenCalledTimes(canOpen ? 1 : 0)
  expect(showError.mock.calls).toEqual(canOpen ? [] : [["Don't know how to open this URL: x:y"]])
  showError.mockRestore()
})
