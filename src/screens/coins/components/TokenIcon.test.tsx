/*
 * Checks how an icon's address is normalized, then follows one mounted `TokenIcon` through
 * loading, failure and a change of address. The steps of the second test build on each other,
 * since the failure is remembered in the component's state.
 */
import { fireEvent, render, screen } from '@testing-library/react-native'
import type { ComponentProps } from 'react'
import { Provider } from 'react-redux'
import { setListShadeToken } from '../state/tokenCreators'
import { createCoinStore, shadeTokens } from '../testing/coinStore'
import { iconAddress } from './iconAddress'
import TokenIcon from './TokenIcon'

// The whole address is lower-cased and escaped, even "?" and "=". A lone surrogate can't be
// encoded and gives an empty address.
test.each([
  ['https://Host/Icons/My Coin.PNG', 'https://host/icons/my%20coin.png'],
  ['https://host/a.png?v=2', 'https://host/a.png%3fv%3d2'],
  ['https://host/\ud800.png', ''],
])('%j is asked for as %j', (source, address) => expect(iconAddress(source)).toBe(address))

test('the default logo stands in after a failed download, until the coin or address changes', () => {
  // Built from local time, so the stamp, day 7 and hour 9, is "7.9" in any time zone.
  jest.useFakeTimers({ now: new Date(2030, 0, 7, 9, 30) })
  const store = createCoinStore()
  store.dispatch(setListShadeToken(shadeTokens({ TokenID: 'eth', Symbol: 'ETH' })))
  const icon = (props: ComponentProps<typeof TokenIcon>) => (
    <Provider store={store}>
      <TokenIcon {...props} />
    </Provider>
  )
  // Reads the image anew at each call. The bundled logo has no `uri`, hence undefined after the
  // failure.
  const uri = () => screen.getByTestId('token-icon').props.source.uri

  render(icon({ tokenId: 'eth' }))
  expect(uri()).toMatch(/\/eth\.png\?t=7\.9$/)
  expect(screen.queryByLabelText('Verified')).toBeNull()
  fireEvent(screen.getByTestId('token-icon'), 'error')
  expect(uri()).toBeUndefined()

  screen.rerender(icon({ tokenId: 'eth', uri: 'https://host/b.png', showVerifyFlag: true }))
  expect(uri()).toBe('https://host/b.png?t=7.9')
  // Throws if the badge is absent, so it needs no `expect`.
  screen.getByLabelText('Verified')
  jest.useRealTimers()
})
