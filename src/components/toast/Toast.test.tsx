/*
 * Drives the mounted host through the static calls and moves fake time by hand, so that each
 * message's life can be checked to the millisecond. With the default duration a message lasts 300
 * + 3000 + 200 = 3500 ms, and the waits below lie just before or after that end.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet } from 'react-native'
import { MaybeSentError } from 'chain-sdk'
import { ExHandler } from '@/errors/ExHandler'
import { COLORS } from '@/theme/colors'
import Toast from './Toast'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

/**
 * Timers run inside act, so the state they set is drawn before the next check.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
const tell = (call: () => void) => act(async () => call())

// At 2500 ms the second message takes over. After 3200 ms more the first one's end, at 3500, has
// passed, yet the second is still up; another 500 ms brings it to 3700, past its own end.
test('the latest message replaces the one on screen and has its full time', async () => {
  Toast.showError('before any host')
  render(<Toast />)
  expect(screen.toJSON()).toBeNull()

  await tell(() => Toast.showError('first'))
  await wait(2500)
  await tell(() => Toast.showSuccess('second'))
  expect(screen.queryByText('first')).toBeNull()
  await wait(3200)
  expect(screen.getByText('second')).toBeTruthy()
  await wait(500)
  expect(screen.toJSON()).toBeNull()
})

test('"may have been sent" stays until it was read: the form is empty by then', async () => {
  render(<Toast />)
  await tell(() => new ExHandler(new MaybeSentError('id')).showErrorToast())
  await wait(8000)
  screen.getByText(/may have been sent/)
})

test('closing ends a message at once, and the next one is not cut short', async () => {
  render(<Toast />)
  await tell(() => Toast.showInfo('first', { duration: 500 }))
  fireEvent.press(screen.getByLabelText('Close'))
  expect(screen.queryByText('first')).toBeNull()
  await tell(() => Toast.showInfo('second'))
  // The closed message would have ended after 300 + 500 + 200 = 1000 ms; its timer must be gone by
  // then.
  await wait(3000)
  expect(screen.getByText('second')).toBeTruthy()
})

test.each([
  ['showSuccess', COLORS.toastBackgroundSuccess, 'pink'],
  ['showInfo', 'black', 'pink'],
  ['showWarning', COLORS.toastBackgroundWarning, '#47412C'],
] as const)("%s keeps what its kind fixes of the caller's options", async (kind, background, text) => {
  render(<Toast />)
  await tell(() =>
    Toast[kind]('message', { containerStyle: { backgroundColor: 'black' }, messageStyle: { color: 'pink' } }),
  )
  expect(StyleSheet.flatten(screen.root.props.style)).toMatchObject({ backgroundColor: background })
  expect(StyleSheet.flatten(screen.getByText('message').props.style)).toMatchObject({ color: text })
})

test.each([[{ a: 1 }], [[{}]], [Object.create(null)]])(
  'a message that is no text is told in words: %j',
  async value => {
    render(<Toast />)
    await tell(() => Toast.showInfo(value as string))
    screen.getByText('Something went wrong.')
  },
)
