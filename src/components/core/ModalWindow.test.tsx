import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Modal, Text } from 'react-native'
import ModalWindow from './ModalWindow'

jest.unmock('@/platform/modalWindow')

afterEach(() => jest.useRealTimers())

test('on iOS a window opens only when the one before it has gone for a moment, and the system fades none', async () => {
  jest.useFakeTimers()
  const windows = (...shown: string[]) => (
    <>
      {['first', 'second'].map(name => (
        <ModalWindow key={name} visible={shown.includes(name)} animationType="fade">
          <Text>{name}</Text>
        </ModalWindow>
      ))}
    </>
  )
  const open = () => screen.UNSAFE_getAllByType(Modal).map(({ props }) => !!props.visible)

  render(windows('first'))
  expect(open()).toEqual([true, false])
  fireEvent(screen.UNSAFE_getAllByType(Modal)[0]!, 'show')
  screen.rerender(windows('first', 'second'))
  await act(() => jest.advanceTimersByTimeAsync(1000))
  expect(open()).toEqual([true, false])

  screen.rerender(windows('second'))
  expect(open()).toEqual([false, false])
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(open()).toEqual([false, true])
  expect(screen.UNSAFE_getAllByType(Modal).some(({ props }) => props.animationType)).toBe(false)
})
