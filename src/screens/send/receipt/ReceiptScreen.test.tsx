/*
 * Tests when the receipt offers to save an address, which rows it shows and where back leads. Both
 * tests go through open, which builds a store with one own account and one saved outside receiver.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { formReducer } from '@/components/form/state/formSlice'
import { createCoinStore } from '@/screens/coins/testing/coinStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { themeReducer } from '@/theme/themeSlice'
import { EXTERNAL_RECEIVERS, IN_NETWORK_RECEIVERS } from '../models/receiver'
import { actionCreate, receiversReducer } from '../state/receivers/receiversSlice'
import ReceiptScreen from './ReceiptScreen'

const open = (toAddress: string, keySaveAddressBook: string) => {
  const masterKey = { accounts: [{ PaymentAddress: 'own' }] }
  const store = createCoinStore({
    form: formReducer,
    receivers: receiversReducer,
    theme: themeReducer,
    // Returns the same object on each call; a new one each time would look like a state change
    // after every action.
    masterKey: () => masterKey,
  })
  store.dispatch(actionCreate({ keySave: EXTERNAL_RECEIVERS, receiver: { name: 'Ann', address: 'saved' } }))
  const params = { title: 'Sent.', toAddress, originalAmount: 0, tokenSymbol: 'QIV', fee: 0, keySaveAddressBook }
  const routes = { WalletDetail: null, Send: null, Receipt: ReceiptScreen }
  // Send lies between the wallet and the receipt, so the back test can tell skipping the form from
  // going back one step.
  return renderRoutes(
    store,
    routes,
    { name: 'WalletDetail' },
    { name: 'Send' },
    { name: 'Receipt', params: { params } },
  )
}

// An address is held back only in its matching list: 'own' among in-network receivers, 'saved'
// among external ones.
test.each([
  ['own', IN_NETWORK_RECEIVERS, false],
  ['saved', IN_NETWORK_RECEIVERS, true],
  ['saved', EXTERNAL_RECEIVERS, false],
  ['own', EXTERNAL_RECEIVERS, true],
])('the address "%s" is offered for %s: %s', async (address, list, isOffered) => {
  await open(address, list)
  expect(!!screen.queryByText('Save this address')).toBe(isOffered)
})

test('rows without a value are left out, and back leads past the form', async () => {
  await open('new', IN_NETWORK_RECEIVERS)
  // The zero fee and the absent time and transaction have no row, while an amount of 0 keeps its
  // own.
  expect(screen.getAllByText(/:$/).map(label => label.props.children)).toEqual(['To:', 'Amount:'])
  await fireEvent.press(screen.getByLabelText('Back'))
  await screen.findByText('WalletDetail')
})
