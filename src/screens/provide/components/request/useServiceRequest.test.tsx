/*
 * Runs useServiceRequest in a bare screen with a fake web view and fake timers. A test taps,
 * delivers captcha tokens by question number and moves the clock, then looks at what was sent,
 * whether the modal is open and what the hook last returned. Number 0 is the page's own first
 * token, which turns the button on; the questions of the app count from 1.
 */
import { act, render } from '@testing-library/react-native'
import { fakeWebView } from '@/platform/testing/WebView'
import { failure, SUCCESS } from '../../state/outcome'
import { useServiceRequest } from './useServiceRequest'

/**
 * The name must begin with mock: Jest lifts jest.mock above the imports and lets its factory use
 * only outer variables named so.
 */
let mockIsModalOpen = false
jest.mock('@/components/form/useError', () => ({ useError: (message = '') => message }))
jest.mock('@/components/modals/ProgressTxModal', () => ({ open }: { open: boolean }) => {
  mockIsModalOpen = open
  return null
})

/**
 * The async form also lets promises settle between timers, which the chain from token to outcome
 * needs.
 */
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))
const deliver = (id: number, token?: string) =>
  act(async () => fakeWebView.props?.onMessage?.({ nativeEvent: { data: JSON.stringify({ id, token }), url: '' } }))

const open = () => {
  const sent: string[] = []
  const onSuccess = jest.fn()
  const onDraw = jest.fn<void, [ReturnType<typeof useServiceRequest>]>()
  const Screen = () => {
    // A missing token becomes a failure that isn't final, so the request may be tried again.
    const request = useServiceRequest(
      freshToken =>
        freshToken().then(
          token => (sent.push(token), SUCCESS),
          error => failure(error, false),
        ),
      onSuccess,
    )
    onDraw(request)
    return request.beside
  }
  const { unmount } = render(<Screen />)
  // Reads the latest draw at each call; a result kept from earlier would hold old handlers and
  // state.
  const request = () => onDraw.mock.lastCall![0]
  return { sent, onSuccess, unmount, request, tap: () => act(async () => request().onConfirm()) }
}

beforeEach(() => {
  jest.useFakeTimers()
  // The fake is shared by the tests, so its record of posted questions would otherwise grow from
  // one to the next.
  fakeWebView.calls = []
})
afterEach(() => jest.useRealTimers())

test('one request takes one token, asked for after the tap, however many taps and tokens come', async () => {
  const { sent, onSuccess, request, tap } = open()
  await tap()
  // Before a first token the tap does nothing: no question, no modal.
  expect([request().disable, mockIsModalOpen]).toEqual([true, false])
  await deliver(0, 'first')
  await tap()
  await tap()
  // Nothing waits under the number 0, so this token is dropped.
  await deliver(0, 'unasked')
  await wait(1000)
  await deliver(1, 'fresh')
  await deliver(1, 'twice')
  // A success is final: neither a refresh nor another tap may start a second request.
  await act(async () => request().onRefresh())
  await tap()
  await wait(1000)
  expect([sent, fakeWebView.calls]).toEqual([['fresh'], ['postMessage token 1']])
  expect([onSuccess.mock.calls.length, mockIsModalOpen, request().disable]).toEqual([1, false, true])
})

test('a token that never comes ends the wait, and serves no later request when it does', async () => {
  const { sent, request, tap } = open()
  await deliver(0, 'first')
  await tap()
  // The wait ends at 1000 + 30,000 = 31,000 milliseconds, so the modal is still open one
  // millisecond before.
  await wait(30_999)
  expect(mockIsModalOpen).toBe(true)
  await wait(1)
  expect([mockIsModalOpen, request().error]).toEqual([false, expect.stringMatching(/\w/)])

  await act(async () => request().onRefresh())
  expect(request().error).toBe('')
  await tap()
  // Question 1 was removed when its time ran out; the request now waits for number 2.
  await deliver(1, 'late')
  await wait(1000)
  await deliver(2, 'fresh')
  expect(sent).toEqual(['fresh'])
})

test('a verification that doesn’t load is named, until it does', async () => {
  const { request } = open()
  await wait(10_000)
  expect(request().error).toMatch(/verification/)
  await deliver(0, 'first')
  expect([request().error, request().disable]).toEqual(['', false])
})

test('a screen that was closed sends nothing', async () => {
  const { sent, tap, unmount } = open()
  await deliver(0, 'first')
  await tap()
  await wait(1000)
  // Closing the screen ends the waiting question without a token, so the token that follows finds
  // nothing to answer.
  unmount()
  await deliver(1, 'fresh')
  expect(sent).toEqual([])
})
