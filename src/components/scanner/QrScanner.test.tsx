import { act, render, screen } from '@testing-library/react-native'
import { fakeCamera } from '@/platform/testing/QrCamera'
import { setToastHost } from '@/services/toast'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { closeQrScanner, openQrScanner } from './openQrScanner'
import QrScanner from './QrScanner'

const metrics = initialWindowMetrics ?? { frame: { x: 0, y: 0, width: 0, height: 0 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }

test('hands one code to the latest caller, and the camera is off before and after', () => {
  const toast = jest.fn()
  const off = setToastHost(toast)
  openQrScanner(jest.fn())
  expect(toast).toHaveBeenCalledWith(
    expect.objectContaining({ kind: 'warning', message: expect.stringContaining('access to your camera') }),
  )
  off()

  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <QrScanner />
    </SafeAreaProvider>,
  )
  expect(fakeCamera.show).toBeUndefined()
  const [first, second] = [jest.fn(), jest.fn()]
  act(() => openQrScanner(first))
  act(() => openQrScanner(second))
  act(() => fakeCamera.show?.('12S5…'))
  expect(first).not.toHaveBeenCalled()
  expect(second.mock.calls).toEqual([['12S5…']])
  expect(fakeCamera.show).toBeUndefined()

  act(() => openQrScanner(first))
  act(closeQrScanner)
  expect(fakeCamera.show).toBeUndefined()
  expect(first).not.toHaveBeenCalled()
  expect(screen.queryByTestId('qr-camera')).toBeNull()
})
