/*
 * Walks one mounted notice through three states of the store: unread coin details, everything
 * read, and a missing balance.
 */
import { act, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'
import { QIV_ID } from '@/constants/tokenIds'
import { setListRead } from '@/screens/coins/state/tokenCreators'
import { createCoinStore, finishLists, openAccount } from '@/screens/coins/testing/coinStore'
import BalanceNotice, { BALANCES_FAILED } from './BalanceNotice'
import { DETAILS_FAILED } from './UnreadNotice'

test('says whether the details of a coin are missing, or a balance', () => {
  // One store serves all the steps, so the later texts come from re-rendering, not from a new
  // mount.
  const store = createCoinStore()
  openAccount(store, 5)
  // With both lists failed, the text about details must win over the one about balances.
  for (const name of ['shadeTokens', 'internalTokens'] as const) store.dispatch(setListRead(name, 'failed'))
  render(
    <Provider store={store}>
      <BalanceNotice tokenIds={['aaa', QIV_ID]} />
    </Provider>,
  )
  screen.getByText(DETAILS_FAILED)
  act(() => finishLists(store))
  expect(screen.queryByText(/could not be loaded/)).toBeNull()
  act(() => openAccount(store, null))
  screen.getByText(BALANCES_FAILED)
})
