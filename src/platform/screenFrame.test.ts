/** @jest-environment jsdom */
import { Dimensions } from 'react-native'
import './screenFrame.web'

// Gives the test the browser toolkit's own `Dimensions`, the same object that `screenFrame.web`
// patches when it is imported.
jest.mock('react-native', () => ({ Dimensions: require('react-native-web/dist/cjs/exports/Dimensions') }))

const browser = Dimensions as Dimensions & { removeEventListener(type: 'change', handler: unknown): void }

test('a size listener hears of the frame, and no more once it has left, by either way', () => {
  // 1200 is above the widest phone, 480, so the frame's width of 390 has to be told instead.
  jest.spyOn(document.documentElement, 'clientWidth', 'get').mockReturnValue(1200)
  const [stays, byHandler, bySubscription] = [jest.fn(), jest.fn(), jest.fn()]
  for (const handler of [stays, byHandler]) browser.addEventListener('change', handler)
  browser.removeEventListener('change', byHandler)
  browser.addEventListener('change', bySubscription).remove()

  window.dispatchEvent(new Event('resize'))
  // Exactly one call, with the framed width: the relay replaces the sizes that the toolkit passes.
  expect(stays.mock.calls).toMatchObject([[{ window: { width: 390 } }]])
  expect([byHandler.mock.calls, bySubscription.mock.calls]).toEqual([[], []])
})
