/*
 * Plays the scanner's life in one test, from a call without a host to a close without a code.
 * `fakeCamera.show` serves both as the way to feed a code and as the sign that the camera is
 * mounted.
 */
import { act } from '@testing-library/react-native'
import { renderInScreen } from '@/components/testing/renderInScreen'
import { fakeCamera } from '@/platform/testing/QrCamera'
import { setToastHost } from '@/services/toast'
import { closeQrScanner, openQrScanner } from './openQrScanner'
import QrScanner from './QrScanner'

test('hands one code to the latest caller, and the camera is off before and after', () => {
  const toast = jest.fn()
  const off = setToastHost(toast)
  // No `QrScanner` is mounted yet, so there is no host and the call ends in a warning.
  openQrScanner(jest.fn())
  expect(toast).toHaveBeenCalledWith(
    expect.objectContaining({ kind: 'warning', message: expect.stringContaining('access to your camera') }),
  )
  off()

  renderInScreen(<QrScanner />)
  expect(fakeCamera.show).toBeUndefined()
  const [first, second] = [jest.fn(), jest.fn()]
  act(() => openQrScanner(first))
  act(() => openQrScanner(second))
  act(() => fakeCamera.show?.('12S5…'))
  expect(first).not.toHaveBeenCalled()
  expect(second.mock.calls).toEqual([['12S5…']])
  expect(fakeCamera.show).toBeUndefined()

  act(() => openQrScanner(first))
  expect(fakeCamera.show).toBeDefined()
  act(closeQrScanner)
  expect(fakeCamera.show).toBeUndefined()
  expect(first).not.toHaveBeenCalled()
})
