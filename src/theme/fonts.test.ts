/*
 * Compares the theme's family names with the keys of the font file table; a failure lists the
 * names without a file.
 */
import { FONT } from './font'
import { fonts } from './fonts'

test('every family that the theme names has a file', () => {
  expect(Object.values(FONT.NAME).filter(name => !fonts[name])).toEqual([])
})
