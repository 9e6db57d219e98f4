/*
 * Checks the two ways to copy, with a toast and with the button's own title, against a fake
 * clipboard that can refuse. The QR path is checked by a round trip: it is painted into a picture
 * and read back by an independent decoder.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import decode from 'jsqr'
import { fakeClipboard } from '@/platform/testing/clipboard'
import { setToastHost } from '@/services/toast'
import { clipboard } from './clipboard'
import CopiableTextDefault from './CopiableTextDefault'
import { qrPath } from './qrPath'

const toast = jest.fn()
let off: () => void
beforeEach(() => {
  toast.mockClear()
  // `setToastHost` gives back the function that takes the host off again, which `afterEach` calls.
  off = setToastHost(({ kind, message }) => toast(kind, message))
  // The older text shows whether a failed copy left the clipboard alone.
  Object.assign(fakeClipboard, { text: 'older address', refuses: false })
})
afterEach(() => off())

// A case without `copied` must leave the older text in place. The number 12 is refused for its
// type, before the clipboard is reached.
test.each([
  { text: '12S5', copied: '12S5', says: ['success', 'Copied'] },
  {
    text: '12S5',
    options: { copiedMessage: 'Phrase was copied.' },
    copied: '12S5',
    says: ['success', 'Phrase was copied.'],
  },
  { text: '', says: ['error', 'Please tap again to copy.'] },
  { text: 12, options: { errorMessage: '' }, says: ['error', ''] },
  { text: '12S5', refuses: true, says: ['error', 'Please tap again to copy.'] },
])('copying $text with $options, refused: $refuses', async ({ text, options, refuses = false, copied, says }) => {
  fakeClipboard.refuses = refuses
  await clipboard.set(text, options)
  expect(fakeClipboard.text).toBe(copied ?? 'older address')
  expect(toast.mock.calls).toEqual([says])
})

test('says "Copied" only once the address really is on the clipboard', async () => {
  fakeClipboard.refuses = true
  render(<CopiableTextDefault data="12S5" />)
  // The async `act` waits for the copy's promise, so the title is checked after the outcome is
  // known.
  await act(async () => fireEvent.press(screen.getByText('Copy')))
  screen.getByText('Copy')

  fakeClipboard.refuses = false
  await act(async () => fireEvent.press(screen.getByText('Copy')))
  screen.getByText('Copied')
  expect(fakeClipboard.text).toBe('12S5')
  expect(toast).not.toHaveBeenCalled()
})

test('the button copies an empty text too, so that no older address stays on the clipboard', async () => {
  render(<CopiableTextDefault data="" />)
  await act(async () => fireEvent.press(screen.getByText('Copy')))
  screen.getByText('Copied')
  expect(fakeClipboard.text).toBe('')
})

/** Paints the squares that a path names, 4 dots each, as a camera would see them. */
const paint = ({ side, path }: ReturnType<typeof qrPath>) => {
  // A light rim of 4 squares, which the QR standard asks for around a code, and 4 dots to the side
  // of a square.
  const [rim, dot] = [4, 4]
  const width = (side + 2 * rim) * dot
  // Four bytes for each dot, red, green, blue and opacity, all 255: an opaque white ground.
  const picture = new Uint8ClampedArray(width * width * 4).fill(255)
  // "M3 0h7" gives x 3, y 0 and length 7. The rest of each outline can be passed over, as a run is
  // always one square high.
  for (const [, x, y, length] of path.matchAll(/M(\d+) (\d+)h(\d+)/g)) {
    for (let row = 0; row < dot; row++) {
      // For a code of 25 squares the picture is 132 dots wide, so the run "M0 0h7" starts at dot
      // 16 * 132 + 16 = 2128 and darkens 28 dots in each of 4 rows.
      const start = ((Number(y) + rim) * dot + row) * width + (Number(x) + rim) * dot
      // Only the three colour bytes become 0; the opacity stays at 255.
      for (let i = start; i < start + Number(length) * dot; i++) picture.fill(0, i * 4, i * 4 + 3)
    }
  }
  return decode(picture, width, width)?.data
}

// The second text has characters beyond ASCII, which come back right only if they were encoded as
// UTF-8.
test.each(['12S5Lrs1XeQLbqN4ySyKtjAjd2d7sBP2tjFijzmp6avrrkQCNFMpkXm3FPzj2Wcu2ZNq', 'ℚ für {"a":1}'])(
  'another device reads %s from the code',
  text => expect(paint(qrPath(text))).toBe(text),
)
