/*
 * Lists the master keys with their numbers of keychains and offers to create or import another. A
 * press on a row switches to that key and then opens the keychain screen, while a swipe leads to
 * its removal. Both go through the one press guard, which is kept in state so that it outlives
 * renders. The masterless keychain has a section of its own below the others.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { onClickView } from '@/components/common/ViewUtil'
import Text3 from '@/components/core/Text3'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import {
  listAllMasterKeyAccounts,
  masterlessKeyChainSelector,
  noMasterLessSelector,
} from '../state/master-key/masterKeySelectors'
import { removeMasterKey } from '../state/master-key/removeMasterKey'
import { switchMasterKey } from '../state/master-key/switchMasterKey'
import MasterKeyAction from './MasterKeyAction'
import MasterKeyItem from './MasterKeyItem'

const styles = StyleSheet.create({ label: { marginTop: 24 }, actions: { marginTop: 16 } })

/** All master keys on this device, and the ways to one more. */
const MasterKeyList = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const keys = useAppSelector(noMasterLessSelector)
  const masterless = useAppSelector(masterlessKeyChainSelector)
  // The result is unused on purpose: the subscription alone causes the render. Records are changed
  // in place, so the selectors above can return the same objects after an account was added.
  useAppSelector(listAllMasterKeyAccounts) // the numbers change inside the records, this list with them

  // Navigation waits for the switch, so the keychain screen opens on the chosen key; if the switch
  // rejects, the user stays here.
  const use = async (name: string) => {
    await dispatch(switchMasterKey(name))
    navigate(routeNames.Keychain)
  }
  // One guard for both: when a row goes, the next one moves up under the finger.
  const [press] = useState(() => onClickView((work: () => Promise<void>) => void work()))
  // Undefined for a single key, which takes the swipe away from its row. The masterless keychain
  // isn't counted: one master key beside it still gives a length of 1 and no deletion.
  const remove = keys.length > 1 ? (name: string) => press(() => dispatch(removeMasterKey(name))) : undefined

  // The masterless section appears only when it has accounts. The double negation matters, as a
  // bare 0 would be rendered as a child outside any Text. Its row shows "Tap to manage" but
  // switches by the real name of the record.
  return (
    <ScreenLayout header="Master keys" scrollable>
      {keys.map(({ name, noOfKeychains, isActive }) => (
        <MasterKeyItem
          key={name}
          name={name}
          number={noOfKeychains}
          isActive={isActive}
          onPress={() => press(() => use(name))}
          onDelete={remove}
        />
      ))}
      {!!masterless?.noOfKeychains && (
        <>
          <Text3 style={styles.label}>Masterless keychains</Text3>
          <MasterKeyItem
            name="Tap to manage"
            number={masterless.noOfKeychains}
            isActive={masterless.isActive}
            onPress={() => press(() => use(masterless.name))}
          />
        </>
      )}
      <View style={styles.actions}>
        <MasterKeyAction
          label="Create"
          desc="Create a new master key"
          onPress={() => navigate(routeNames.CreateMasterKey)}
        />
        <MasterKeyAction
          label="Import master key"
          desc="Using a master key phrase"
          onPress={() => navigate(routeNames.ImportMasterKey)}
        />
      </View>
    </ScreenLayout>
  )
}

export default MasterKeyList
