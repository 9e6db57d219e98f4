/*
 * Feeds small hand-made lists to `mergeTokens` and `flatTokens` and checks order, merged fields
 * and the handling of one id that occurs twice.
 */
import { BTC_ID, ETH_ID } from '@/constants/tokenIds'
import { shadeTokens } from '../testing/coinStore'
import { CustomTokenModel } from './CustomTokenModel'
import { flatTokens, mergeTokens } from './mergeTokens'

test('lists each coin once: QIV, the well-known ones, then by symbol, coins of this chain alone last', () => {
  const minted = [
    new CustomTokenModel({ TokenID: 'c1', Name: 'Apple', Symbol: 'AAA', Verified: true }),
    new CustomTokenModel({ TokenID: 'c2', Name: 'On both lists', Symbol: 'old' }),
  ]
  const listed = shadeTokens(
    { TokenID: 'z', Symbol: 'ABD', ShadeDecimals: 18 },
    { TokenID: 'c2', Symbol: 'abc', Name: 'Both' },
    { TokenID: ETH_ID, Symbol: 'ETH', CurrencyType: 1, ContractID: '' },
    { TokenID: BTC_ID, Symbol: 'BTC', CurrencyType: 2 },
  )
  const rows = mergeTokens(minted, listed)
  // Letter case is ignored, so 'abc' precedes 'ABD'; 'AAA' comes last because the coin service has
  // no record of it.
  expect(rows.map(({ symbol }) => symbol)).toEqual(['QIV', 'BTC', 'ETH', 'abc', 'ABD', 'AAA'])
  expect(rows[3]).toMatchObject({ id: 'c2', name: 'Both', displayName: 'Privacy abc', hasIcon: true, isVerified: true })
  // The service's 18 is cut to the 9 decimals that the wallet's amounts have at most.
  expect(rows[4]).toMatchObject({ shadeDecimals: 9 })
  expect(rows[5]).toMatchObject({ displayName: 'Quorlan Apple', shadeDecimals: 0, hasIcon: false, isVerified: true })
  // `mergeTokens` writes the zero address into the very record passed in.
  expect(listed[2]!.address).toBe(`0x${'0'.repeat(40)}`)
  expect(mergeTokens([], [])).toHaveLength(1)
})

test('of two rows with one id the later one stays in the table', () => {
  expect(
    flatTokens([
      { id: 'a', n: 1 },
      { id: 'a', n: 2 },
    ]),
  ).toEqual({ a: { id: 'a', n: 2 } })
})
