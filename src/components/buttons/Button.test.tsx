/*
 * Checks with fake timers when `Button` lets its handler run and which busy state its content
 * sees. Each press takes effect only in the next animation frame, so the tests step time forward
 * before they look at results.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import Text from '@/components/core/Text'
import Button from './Button'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const press = () => fireEvent.press(screen.getByRole('button'))
/**
 * 20 ms is longer than one frame of about 16 ms, so the waiting handler runs; the async variant
 * also lets promise callbacks finish.
 */
const nextFrame = () => act(() => jest.advanceTimersByTimeAsync(20))

test.each(['resolve', 'reject'] as const)("takes no second press until the handler's promise %ss", async outcome => {
  const settle: Array<() => void> = []
  const send = jest.fn(
    () =>
      new Promise<void>((resolve, reject) => settle.push(outcome === 'resolve' ? resolve : () => reject(new Error()))),
  )
  render(<Button title="Send" onPress={send} />)
  // The second press falls into the same frame as the first, the third comes while the promise is
  // pending; both are dropped, which leaves one call.
  press()
  press()
  await nextFrame()
  press()
  await nextFrame()
  expect(send).toHaveBeenCalledTimes(1)

  settle[0]!()
  await nextFrame()
  press()
  await nextFrame()
  expect(send).toHaveBeenCalledTimes(2)
})

test("follows the caller's busy state, also while its own handler is pending", async () => {
  // This promise never settles, so only the `isLoading` property can end the busy state.
  const send = jest.fn(() => new Promise(() => {}))
  const content = (busy: boolean) => <Text>{busy ? 'busy' : 'ready'}</Text>
  render(<Button onPress={send}>{content}</Button>)
  press()
  await nextFrame()
  expect(screen.getByText('busy')).toBeTruthy()

  screen.rerender(
    <Button onPress={send} isLoading>
      {content}
    </Button>,
  )
  screen.rerender(
    <Button onPress={send} isLoading={false}>
      {content}
    </Button>,
  )
  expect(screen.getByText('ready')).toBeTruthy()
})
