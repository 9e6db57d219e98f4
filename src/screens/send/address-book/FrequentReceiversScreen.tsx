/*
 * Shows the user's accounts and the saved addresses in sections, narrowed by the search text and,
 * on request, to what suits the selected coin. The lists come from the store, sectionsOf arranges
 * and filters them, and ReceiverItem draws each row. What a tap does is up to the caller, who
 * passes a handler as a route parameter, so one screen serves both picking and editing.
 */
import { useMemo } from 'react'
import { StyleSheet } from 'react-native'
import { useMovingRows } from '@/components/common/movingRows'
import { useSearchBox } from '@/components/header-search/useSearchBox'
import Header from '@/components/header/Header'
import DropdownMenu from '@/components/layout/DropdownMenu'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { listAllMasterKeyAccounts } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { FONT } from '@/theme/font'
import { useFocus, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { sendInReceiversSelector, withdrawReceiversSelector } from '../state/receivers/receiversSelectors'
import { actionRemoveSelectedReceiver } from '../state/receivers/receiversSlice'
import ReceiverItem from './ReceiverItem'
import { sectionsOf } from './receiverLists'

const styles = StyleSheet.create({
  title: { textTransform: 'none', fontSize: FONT.SIZE.medium },
  section: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', marginBottom: 30 },
})

/** The sections filter themselves: only the search text is wanted of the box. */
const NO_LIST = { data: [], handleFilter: () => [] }

/** The user's own and saved addresses: to pick one for a form, or to edit and remove them. */
const FrequentReceiversScreen = () => {
  const dispatch = useAppDispatch()
  // This may be missing or something other than a function, so its type is checked before a row
  // gets it. Without a handler a tap does nothing.
  const onSelectedItem = useParam('FrequentReceivers', 'onSelectedItem')
  // Only an explicit false turns swiping on; a caller that leaves the parameter out gets rows that
  // cannot be deleted.
  const canSwipe = useParam('FrequentReceivers', 'disabledSwipe') === false
  const isForCoin = !!useParam('FrequentReceivers', 'filterBySelectedPrivacy')
  const accounts = useAppSelector(listAllMasterKeyAccounts)
  const inNetwork = useAppSelector(sendInReceiversSelector).receivers
  const external = useAppSelector(withdrawReceiversSelector).receivers
  const ownAddress = useAppSelector(defaultAccountSelector).paymentAddress
  // Undefined means no filter: sectionsOf then keeps the outside addresses of all networks.
  const coin = useAppSelector(state => (isForCoin ? selectedPrivacy(state) : undefined))
  const [, keySearch] = useSearchBox(NO_LIST)

  // Clears the selection whenever the screen gains focus, also on the way back from the form, so
  // an earlier entry does not stay selected. A tap handler can then select a new one.
  useFocus(() => {
    dispatch(actionRemoveSelectedReceiver())
  })

  const sections = useMemo(
    () => sectionsOf({ accounts, inNetwork, external, ownAddress, coin, keySearch }),
    [accounts, coin, external, inNetwork, keySearch, ownAddress],
  )
  // Lists section ids and addresses in the order shown, such as "outside", "a", "b". ReceiverItem
  // passes the same address to isStrayTap, so the two must keep using the same key.
  useMovingRows(sections.flatMap(({ id, data }) => [id, ...data.map(({ address }) => address)]))

  // Each section gets a menu of its own, so an address used as a key has to be unique only within
  // its section. The menus do not scroll themselves, as they sit inside ScrollViewBorder.
  return (
    <>
      <Header title="Search by name or address" titleStyled={styles.title} canSearch />
      <ScrollViewBorder>
        {sections.map(section => (
          <DropdownMenu
            key={section.id}
            sections={[section]}
            scrollEnabled={false}
            keyboardShouldPersistTaps="handled"
            customStyle={styles.section}
            keyExtractor={({ address }) => address}
            renderItem={({ item }) => (
              <ReceiverItem
                receiver={item}
                keySave={section.keySave}
                canSwipe={canSwipe}
                onSelectedItem={typeof onSelectedItem === 'function' ? onSelectedItem : undefined}
              />
            )}
          />
        ))}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(FrequentReceiversScreen)
