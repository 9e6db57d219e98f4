/*
 * Lists the EVM networks as radio rows and writes the tapped one straight into the saved address
 * that is selected in the store. There is no separate confirmation: choose updates the entry,
 * selects it again and goes back to the previous screen. The edit form follows the same selection
 * and so shows the new network.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import { Glyph } from '@/components/icons/Glyph'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import Toast from '@/components/toast/Toast'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { ExHandler } from '@/errors/ExHandler'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { selectedReceiverSelector } from '../state/receivers/receiversSelectors'
import { actionSelectedReceiver, actionUpdate } from '../state/receivers/receiversSlice'

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 56 },
  name: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium },
})

/** Changes the network of the outside address that is being edited, at once. */
const SelectNetworkName = () => {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const { text1, text4 } = useColors()
  const selected = useAppSelector(selectedReceiverSelector)

  const choose = (rootNetworkName: string) => {
    // Once goBack has run the screen is no longer focused, so a second tap during the transition
    // neither saves nor goes back again.
    if (!navigation.isFocused()) return
    // The rows can be pressed without a selection too; then nothing is written and the screen
    // stays open.
    if (!selected?.address) return Toast.showInfo('Choose an address in your address book first.')
    const { keySave, address } = selected
    try {
      // The name is left out on purpose of this update, and the entry keeps the one it has: "Ann"
      // is still "Ann" after her network changes.
      dispatch(actionUpdate({ keySave, receiver: { address, rootNetworkName } }))
      // Comes after the update, so that the entry is selected in its changed state, which the form
      // then reads.
      dispatch(actionSelectedReceiver({ keySave, address }))
      Toast.showSuccess('Updated')
      navigation.goBack()
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

  return (
    <>
      <Header title="Select network name" />
      <ScrollViewBorder>
        {CONSTANT_COMMONS.FACTORIES_EVM_NETWORK.map(network => {
          // Compares the names as they are stored. Capitals are for display only: tapping
          // "TOMOCHAIN" saves "TomoChain".
          const isMarked = network === selected?.rootNetworkName
          return (
            <TouchableOpacity
              key={network}
              style={styles.row}
              accessibilityRole="radio"
              aria-checked={isMarked}
              onPress={() => choose(network)}
            >
              <Text style={[styles.name, { color: isMarked ? text1 : text4 }]}>{network.toUpperCase()}</Text>
              {isMarked && <Glyph name="check" size={22} color={text1} />}
            </TouchableOpacity>
          )
        })}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(SelectNetworkName)
