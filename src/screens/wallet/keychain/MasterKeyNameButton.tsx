/*
 * A small header button that takes its title from the current master key in the store and opens
 * the list of master keys when pressed.
 */
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import { routeNames } from '@/constants/routeNames'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { currentMasterKeySelector } from '../state/master-key/masterKeySelectors'

const styles = StyleSheet.create({
  button: { width: 100, height: 35, borderRadius: 25 },
  title: { fontSize: 15 },
})

/** Names the current master key and leads to the others. */
const MasterKeyNameButton = () => {
  const { navigate } = useNavigation()
  const { background11 } = useColors()
  // The title follows the store, so a switch of master key renames the button without a prop from
  // the screen. It is undefined while there is no current master key.
  return (
    <RoundCornerButton
      title={useAppSelector(currentMasterKeySelector)?.name}
      style={[styles.button, { backgroundColor: background11 }]}
      titleStyle={styles.title}
      onPress={() => navigate(routeNames.MasterKeys)}
    />
  )
}

export default MasterKeyNameButton
