/*
 * Checks that the log panel drops what is logged before it mounts, toggles its title both by touch
 * and by its static methods, and lists entries oldest first behind a time stamp.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import DeviceLog from './DeviceLog'

test('lists what is logged while it is mounted, and opens and closes', () => {
  jest.spyOn(console, 'debug').mockImplementation(() => {})
  DeviceLog.logInfo('too early')
  render(<DeviceLog />)
  act(() => DeviceLog.close())
  expect(screen.getByText('Show')).toBeTruthy()
  fireEvent.press(screen.getByText('Show'))
  act(() => DeviceLog.show())
  expect(screen.getByText('Close')).toBeTruthy()

  act(() => {
    DeviceLog.log('plain', 7)
    DeviceLog.logSuccess('done')
  })
  // Had 'too early' been kept, it would come first here.
  const [first, second] = screen.getAllByText(/^\d\d:\d\d:\d\d /)
  expect(first).toHaveTextContent(/plain$/)
  expect(second).toHaveTextContent(/done$/)
})
