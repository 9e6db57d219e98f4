/*
 * Runs the address book screens on a coin store with the form, receivers and theme reducers added,
 * and checks toasts, fields and saved entries. The two editing tests start from editAnn, which
 * saves two entries, selects the first and opens the form for it. The other two fill their own
 * store, one to save a new address and one to tidy the list.
 */
import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { formReducer } from '@/components/form/state/formSlice'
import { setListShadeToken } from '@/screens/coins/state/tokenCreators'
import { createCoinStore, finishLists, openAccount, shadeTokens } from '@/screens/coins/testing/coinStore'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { watchToasts } from '@/screens/wallet/testing/watchToasts'
import { themeReducer } from '@/theme/themeSlice'
import { setSelectedPrivacy } from '@/utils/store/selectedPrivacyActions'
import { FrequentReceiversForm, SelectNetworkName, withSyncQuorlanAddress } from '.'
import { IN_NETWORK_RECEIVERS, EXTERNAL_RECEIVERS as keySave } from '../models/receiver'
import { sendInReceiversSelector, withdrawReceiversSelector } from '../state/receivers/receiversSelectors'
import { actionCreate, actionSelectedReceiver, receiversReducer } from '../state/receivers/receiversSlice'

const toast = watchToasts()
/**
 * Each test calls this for a store of its own, so entries saved in one test cannot show up in
 * another.
 */
const newStore = () => createCoinStore({ form: formReducer, receivers: receiversReducer, theme: themeReducer })

const editAnn = async () => {
  const store = newStore()
  const ann = { name: 'Ann', address: 'a', rootNetworkName: 'Ethereum' }
  // Bob is there so that Ann can be given a name that is already taken.
  for (const receiver of [ann, { name: 'Bob', address: 'b' }]) store.dispatch(actionCreate({ keySave, receiver }))
  // The form fills its fields from the selected receiver, so this has to happen before it is
  // rendered.
  store.dispatch(actionSelectedReceiver({ keySave, address: 'a' }))
  const params = { action: 'update', info: ann, keySave, headerTitle: 'Edit' }
  await renderRoutes(store, { FrequentReceiversForm, SelectNetworkName }, { name: 'FrequentReceiversForm', params })
  // A function rather than the entry itself, because the tests need the state after their taps.
  // They rely on Ann, saved first, being at index 0.
  return () => withdrawReceiversSelector(store.getState()).receivers[0]
}

test('a name that another entry has is refused, and the form stays', async () => {
  const saved = await editAnn()
  // The capitals show that the check for a taken name ignores case.
  await fireEvent.changeText(screen.getByPlaceholderText('Name'), 'BOB')
  await fireEvent.press(screen.getByText('Save changes'))
  await waitFor(() => expect(toast).toHaveBeenCalledWith(expect.stringContaining('Name is existed!')))
  // The saved entry and the typed text are checked separately: the store must keep the old name
  // while the field keeps the new one.
  expect(saved()?.name).toBe('Ann')
  expect(screen.getByDisplayValue('BOB')).toBeTruthy()
})

test('another network is saved at once and shown in the form', async () => {
  const saved = await editAnn()
  await fireEvent.press(screen.getByLabelText('Change network'))
  await fireEvent.press(await screen.findByText('TOMOCHAIN'))
  // The network list shows its names in capitals, so this exact spelling can only come from the
  // form, which must be back on screen with the new network.
  await screen.findByText('TomoChain')
  expect(saved()).toMatchObject({ name: 'Ann', rootNetworkName: 'TomoChain' })
})

test('an address is saved under the coin that was sent, whichever is open by then', async () => {
  const store = newStore()
  store.dispatch(setListShadeToken(shadeTokens({ TokenID: 'eth', Symbol: 'ETH' }, { TokenID: 'bnb', CurrencyType: 8 })))
  finishLists(store)
  // The selected coin differs from the tokenId in the parameters. If the form went by the
  // selection, the entry would be saved under "bnb" and the last check would fail.
  store.dispatch(setSelectedPrivacy('bnb'))
  const params = { info: { address: 'c', tokenId: 'eth' }, keySave, headerTitle: 'Save address' }
  await renderRoutes(store, { FrequentReceiversForm, MainTabBar: null }, { name: 'FrequentReceiversForm', params })
  await fireEvent.changeText(screen.getByPlaceholderText('Name'), 'Eve')
  await fireEvent.press(screen.getByText('Save to address book'))
  await waitFor(() => expect(toast).toHaveBeenCalledWith('Saved!'))
  expect(withdrawReceiversSelector(store.getState()).receivers).toMatchObject([
    { name: 'Eve', tokenId: 'eth', rootNetworkName: 'Ethereum' },
  ])
})

test('tidying takes out only what is an own account by address and name', async () => {
  const store = newStore()
  openAccount(store, 0, 'own')
  for (const receiver of [
    { name: 'Anon', address: 'own' },
    { name: 'Bob', address: 'b' },
  ])
    store.dispatch(actionCreate({ keySave: IN_NETWORK_RECEIVERS, receiver }))
  // The work is done by an effect of the wrapper once it is mounted, so a screen that renders
  // nothing is enough.
  await renderRoutes(store, { Tidied: withSyncQuorlanAddress(() => null) }, { name: 'Tidied' })
  // The flag is set after the deletions, and a later run sees it and returns without touching the
  // list.
  expect(sendInReceiversSelector(store.getState())).toMatchObject({
    receivers: [{ name: 'Bob' }],
    migrateQuorlanAddress: true,
  })
})
