/** @jest-environment jsdom */
import { placeOf } from './pressPlace.web'

test('two presses of the Enter key have one place; those of a screen reader have none, whatever was typed before', () => {
  const type = (key: string) => window.dispatchEvent(new KeyboardEvent('keydown', { key }))
  /** As a browser tells of both: by a click without a place. */
  const press = () => placeOf({ nativeEvent: { pageX: 0, pageY: 0, detail: 0 } } as never)
  type('a')
  expect(press()).toBeUndefined()
  type('Enter')
  const place = press()
  expect(place).toBeDefined()
  type('Enter')
  expect(press()).toEqual(place)
  type('Tab')
  expect(press()).toBeUndefined()
})
