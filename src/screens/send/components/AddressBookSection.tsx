/*
 * Draws the settings row that opens the address book with swiping allowed and with edit as its tap
 * handler. A tapped entry is selected in the store and then opened in the form for updating.
 */
import { useStore } from 'react-redux'
import { AddressBookFillIcon } from '@/components/icons/AddressBookIcon'
import SectionItem from '@/screens/settings/components/SectionItem'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { RootState } from '@/utils/store/state'
import type { PickedReceiver } from '../models/receiver'
import { isKeychainAddressSelector } from '../state/receivers/receiversSelectors'
import { actionSelectedReceiver } from '../state/receivers/receiversSlice'

/** The row of the Settings that opens the address book for editing. */
const AddressBookSection = () => {
  // The state matters only at the moment of a tap, so the store is read then and the row does not
  // subscribe to changes.
  const store = useStore<RootState>()
  const { navigate } = useNavigation()

  const edit = (entry: PickedReceiver) => {
    // The address book lists the user's own accounts as well, but they are not saved entries, so
    // tapping one does nothing here.
    if (isKeychainAddressSelector(store.getState())(entry)) return
    const { keySave, address } = entry
    // Must come before navigate, since the form reads the selected receiver as soon as it is
    // shown.
    store.dispatch(actionSelectedReceiver({ keySave, address }))
    const info = { ...entry, toAddress: address }
    navigate('FrequentReceiversForm', { info, keySave, action: 'update', headerTitle: 'Edit' })
  }

  return (
    <SectionItem
      icon={<AddressBookFillIcon />}
      title="Address Book"
      desc="Manage your saved addresses"
      handlePress={() => navigate('FrequentReceivers', { onSelectedItem: edit, disabledSwipe: false })}
    />
  )
}

export default AddressBookSection
