/*
 * Checks both ways to the faucet, the link in the fee note and the button in the dialog, against a
 * real store and navigation with a faked web view.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { Wallet } from 'chain-sdk'
import { actionToggleModal, modalSelector } from '@/components/global-modal/modalSlice'
import { fakeWebView } from '@/platform/testing/WebView'
import { actionUpdateDefaultAccount, setListAccount } from '@/screens/wallet/state/account/accountActions'
import { setWallet } from '@/screens/wallet/state/walletSlice'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import WebViewScreen from '@/screens/web-apps/web-view/WebViewScreen'
import { webSites } from '@/settings'
import { createAppStore } from '@/store/testing/createAppStore'
import FaucetFeeNote from './FaucetFeeNote'
import FaucetModal from './FaucetModal'

/**
 * Each address contains its account's name, so the opened URL reveals whose address was used.
 */
const accounts = ['Savings', 'Trips'].map(name => ({ name, AccountName: name, PaymentAddress: `address-of-${name}` }))

test.each([
  ['the note', <FaucetFeeNote />, 'faucet.'],
  ['the dialog, which closes', <FaucetModal />, 'Top up'],
])('%s opens the page that gives QIV to the account in use', (_case, element, link) => {
  // The element is drawn as the Home screen and also put in the modal's state, so that closing can
  // be observed in the store.
  const store = createAppStore()
  store.dispatch(setWallet(Object.assign(new Wallet(), { Name: 'open' })))
  store.dispatch(setListAccount(accounts))
  store.dispatch(actionToggleModal({ visible: true, data: element }))
  renderRoutes(store, { Home: () => element, WebView: WebViewScreen }, { name: 'Home' })

  // The default account changes after the element is drawn; an address remembered from the first
  // render would fail the test.
  act(() => void store.dispatch(actionUpdateDefaultAccount(accounts[1]!)))
  fireEvent.press(screen.getByText(link))
  expect(fakeWebView.props?.source.uri).toBe(`${webSites.faucet}address=address-of-Trips`)
  // The note must leave the modal's state alone, while the dialog must have hidden it.
  expect(modalSelector(store.getState()).visible).toBe(link === 'faucet.')
})
