/*
 * Shows the chosen type of token above the form that finds and adds a coin of that type. The type
 * and the state of the picker come from the context that wraps the screen; the row with the type
 * opens the picker in a modal, and a choice there flows back through the same context. The form
 * receives the matching entry of `coinKinds`, which holds what differs between the types.
 */
import { useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import { Glyph } from '@/components/icons/Glyph'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { withLayout_2 } from '@/components/layout/withLayout'
import PureModal from '@/components/modals/PureModal'
import { routeNames } from '@/constants/routeNames'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import AddTokenForm from './AddTokenForm'
import ChooseTypeScreen from './ChooseTypeScreen'
import { coinKinds } from './coinKinds'
import { AddManuallyContext, withAddManuallyContext } from './withAddManuallyContext'

const styles = StyleSheet.create({
  typeRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  type: { flexDirection: 'row', alignItems: 'center', gap: 4 },
})

/** Registers a token of another chain that the coin list doesn't hold yet. */
const AddManuallyScreen = () => {
  // The same toggle opens the picker from the row and closes it when the modal asks to be closed.
  const { type, isShowChooseType, toggleChooseType } = useContext(AddManuallyContext)
  const { backTo } = useNavigation()
  const { text1 } = useColors()
  // Without a wallet there is no account either.
  const hasAccount = useAppSelector(state => !!defaultAccountSelector(state).PaymentAddress)
  // The form has the type as its key, so another type mounts a new form: its lookup starts without
  // a coin, and an answer still under way for the old type is dropped. Until there is an account,
  // a loading view stands in its place.
  return (
    <>
      <Header title="Add manually" onGoBack={() => backTo(routeNames.FollowToken)} />
      <KeyboardAwareScrollView fullFlex>
        <View style={styles.typeRow}>
          <Text style={FONT.TEXT.label}>Select token type</Text>
          <TouchableOpacity style={styles.type} hitSlop={12} onPress={toggleChooseType}>
            <Text style={FONT.TEXT.formInput}>{type}</Text>
            <Glyph name="chevron-right" color={text1} />
          </TouchableOpacity>
        </View>
        {hasAccount ? <AddTokenForm key={type} kind={coinKinds[type]} /> : <LoadingContainer />}
      </KeyboardAwareScrollView>
      <PureModal visible={isShowChooseType} content={<ChooseTypeScreen />} onRequestClose={toggleChooseType} />
    </>
  )
}

/**
 * The context has to wrap the screen from outside, because the screen itself reads the type from
 * it.
 */
export default withLayout_2(withAddManuallyContext(AddManuallyScreen))
