import type { Place } from './pressPlace'

/** The keyboard's own place: whoever types Enter twice has moved nothing in between, and whoever types Tab has. */
let keyboard: Place = { x: -1000, y: -1000 }

// A browser tells of Enter and Space as of a screen reader's press, by a click without a place.
let isTyping = false
const noteKey = ({ key }: KeyboardEvent) => {
  isTyping = key === 'Enter' || key === ' '
  if (key === 'Tab') keyboard = { ...keyboard, x: keyboard.x - 1000 }
}
addEventListener('keydown', noteKey, true)
addEventListener('pointerdown', () => (isTyping = false), true)

export const placeOf: typeof import('./pressPlace').placeOf = press => {
  if (isTyping) return keyboard
  const { pageX: x, pageY: y, detail } = (press?.nativeEvent ?? {}) as Partial<MouseEvent>
  return detail && x !== undefined && y !== undefined ? { x, y } : undefined
}
