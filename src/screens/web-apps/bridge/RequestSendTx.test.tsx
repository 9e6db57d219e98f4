/*
 * Draws a payment request beside another window and moves fake time forward, to check that the
 * wait before confirming starts when the request comes into sight and not when it is asked for.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Modal } from 'react-native'
import { Provider } from 'react-redux'
import ModalWindow from '@/components/core/ModalWindow'
import { createAppStore } from '@/store/testing/createAppStore'
import RequestSendTx from './RequestSendTx'

// The real window handling is needed, because waiting behind another window is the very thing
// under test.
jest.unmock('@/platform/modalWindow')

test('on iOS a request that waited behind another window can be confirmed only once it has been seen', async () => {
  jest.useFakeTimers()
  const app = createAppStore()
  const request = { url: 'https://shop.example', toAddress: 'bob', amount: '1', pendingTxId: '', paymentInfos: [] }
  const callbacks = { onConfirm: jest.fn(), onCancel: jest.fn(), onSendSuccess: jest.fn(), onSendFailed: jest.fn() }
  const windows = (isOtherOpen: boolean, isAsking: boolean) => (
    <Provider store={app}>
      <ModalWindow visible={isOtherOpen} />
      <RequestSendTx request={request} visible={isAsking} {...callbacks} />
    </Provider>
  )
  const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  const isEnabled = () =>
    screen.getByRole('button', { name: 'Confirm Send' }).props.accessibilityState?.disabled !== true

  render(windows(true, false))
  fireEvent(screen.UNSAFE_getAllByType(Modal)[0]!, 'show')
  screen.rerender(windows(true, true))
  // These two seconds pass behind the other window and must not count: 300 ms after it closes the
  // button is still disabled, after 1000 ms it is enabled.
  await wait(2000)
  screen.rerender(windows(false, true))
  await wait(300)
  expect(isEnabled()).toBe(false)
  await wait(700)
  expect(isEnabled()).toBe(true)
  jest.useRealTimers()
})
