import { Hono } from 'hono'
import { UPDATE_SCRIPT } from './updateScript'

const SIDE = 2000
const HEAD = 54

/** A black bitmap of 12,000,000 bytes of pixels. */
const speedTestPicture = () => {
  const bytes = Buffer.alloc(HEAD + SIDE * SIDE * 3)
  bytes.write('BM')
  // File size, reserved, start of the pixels, size of the second header, width, height, one plane of 24 bits.
  const fields = [bytes.length, 0, HEAD, 40, SIDE, SIDE, 1 | (24 << 16)]
  fields.forEach((value, index) => bytes.writeUInt32LE(value, 2 + 4 * index))
  return bytes
}

/** The maker's downloads. */
export const files = () =>
  new Hono()
    .get('/ssh/lan_setup.py', c => c.text(UPDATE_SCRIPT))
    .get('/speed-test.bmp', c =>
      c.body(speedTestPicture(), 200, { 'Content-Type': 'image/bmp', 'Cache-Control': 'no-store' }),
    )
