import { act, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { renderInScreen } from '@/components/testing/renderInScreen'
import ConnectWifiModal from './ConnectWifiModal'

test('the dialog stays while it fades out, and then leaves the screen free', async () => {
  jest.useFakeTimers()
  const shown = jest.fn<void, [(isVisible: boolean) => void]>()
  const Host = () => {
    const [isVisible, setVisible] = useState(true)
    shown(setVisible)
    return <ConnectWifiModal isVisible={isVisible} isLoading title="Joining" titleConfirm="OK" titleRetry="Retry" />
  }
  await renderInScreen(<Host />)
  await act(async () => shown.mock.lastCall![0](false))
  expect(screen.queryByText('Joining')).toBeTruthy()
  await act(() => jest.advanceTimersByTimeAsync(1100))
  expect(screen.queryByText('Joining')).toBeNull()
  jest.useRealTimers()
})
