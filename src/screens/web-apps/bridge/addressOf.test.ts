/*
 * Checks the text that `siteOf` gives for the user to read when there is room for 24 characters.
 */
import { siteOf } from './addressOf'

test.each([
  ['https://shop.example/cart?id=5', 'https://shop.example'],
  ['https://explorer.shop.example/', 'explorer.shop.example'],
  ['https://trusted.example@hostile.example/', 'https://hostile.example'],
  ['https://trusted.example.a.long.name.of.hostile.example/', '….name.of.hostile.example'],
  ['no address', 'no address'],
])('of %s the user reads %s', (url, site) => expect(siteOf(url, 24)).toBe(site))
