/*
 * Checks what a user can still do when a screen throws or its code never arrives: go back, try
 * again, or, on the lock, neither. `Faulty` wraps a component that throws for as long as
 * `isBroken` is set, and `Keychain` gets a loader whose promise never settles.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { pressBackKey } from '@/platform/testing/backKey'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { createAppStore } from '@/store/testing/createAppStore'
import { lazyScreen } from './lazyScreen'
import ScreenBoundary from './ScreenBoundary'

/**
 * Shared by the tests and read at draw time, so a test can mend the screen between two draws;
 * `beforeEach` sets it again.
 */
let isBroken = true
const Content = () => {
  if (isBroken) throw new Error('broken')
  return <Text>Mended</Text>
}
const Faulty = () => (
  <ScreenBoundary>
    <Content />
  </ScreenBoundary>
)

const open = (...names: string[]) =>
  renderRoutes(
    createAppStore(),
    { Settings: null, News: Faulty, AddPin: Faulty, Keychain: lazyScreen(() => new Promise(() => {})) },
    ...names.map(name => ({ name })),
  )

beforeEach(() => {
  isBroken = true
  // React reports errors that a boundary catches through `console.error`, which would fill the
  // test output.
  jest.spyOn(console, 'error').mockImplementation()
})

test.each([
  ['failed', 'News'],
  ['is still loading', 'Keychain'],
])('a screen that %s has a way back', async (_case, name) => {
  open('Settings', name)
  fireEvent.press(screen.getByLabelText('Back'))
  await screen.findByText('Settings')
})

test('the first screen has nothing to go back to, but can be tried again', async () => {
  open('News')
  expect(screen.queryByLabelText('Back')).toBeNull()
  // Must come before the press, since the retry draws `Content` again.
  isBroken = false
  fireEvent.press(screen.getByText('Try again'))
  await screen.findByText('Mended')
})

test('a lock that failed stays shut', () => {
  open('Settings', 'AddPin')
  expect(screen.queryByLabelText('Back')).toBeNull()
  // True means the key was taken, so the system doesn't act on it either.
  expect(pressBackKey()).toBe(true)
})
