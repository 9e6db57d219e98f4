/*
 * Shows a form with a name and a read-only address, and either creates an address book entry or
 * updates a saved one, as the action parameter says. The values live in the store under formName:
 * an effect fills them in, and handleSubmit hands them to save. An update takes its address, name
 * and network from the receiver selected in the store, so that selection has to be made before the
 * form opens. A new entry takes its address from the info parameter and its network from a coin.
 */
import { useEffect } from 'react'
import { Keyboard, StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { createForm, Field, InputField, validator } from '@/components/form'
import { selectFieldValue } from '@/components/form/state/formSelectors'
import { change } from '@/components/form/state/formSlice'
import Header from '@/components/header/Header'
import { Glyph } from '@/components/icons/Glyph'
import { withLayout_2 } from '@/components/layout/withLayout'
import Toast from '@/components/toast/Toast'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { getPrivacyDataByTokenID, selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useColors } from '@/theme/useColors'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { EXTERNAL_RECEIVERS } from '../models/receiver'
import { selectedReceiverSelector } from '../state/receivers/receiversSelectors'
import { actionCreate, actionUpdate } from '../state/receivers/receiversSlice'

export const formName = 'formFrequentReceivers'

type Values = { name: string; address: string; networkName?: string }

const Form = createForm<object, Values>(formName)

const LONGEST_NAME = 50
const required = validator.required()
/**
 * Built once at module level, so the field gets the same array of validators on each render.
 */
const nameRules = [required, validator.maxLength(LONGEST_NAME)]

const { ETHEREUM, TOMO, BSC } = CONSTANT_COMMONS.NETWORK_NAME
/**
 * The element type admits undefined so that includes can be asked about a receiver without a
 * network, or about no receiver; the answer is then false and there is no button.
 */
const CHANGEABLE_NETWORKS: readonly (string | undefined)[] = [ETHEREUM, TOMO, BSC]

const styles = StyleSheet.create({ button: { marginVertical: 40 }, angle: { paddingLeft: 16, paddingVertical: 8 } })

/** Saves an address under a name, or renames a saved one. */
const FrequentReceiversForm = () => {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const { text1 } = useColors()
  const isUpdate = useParam('FrequentReceiversForm', 'action') === 'update'
  const info = useParam('FrequentReceiversForm', 'info')
  const keySave = useParam('FrequentReceiversForm', 'keySave', '')
  const headerTitle = useParam('FrequentReceiversForm', 'headerTitle', 'Save address')
  // The coin named by info.tokenId comes first, and the currently selected coin is used only when
  // there is no such id. An address that was sent ETH is thus saved under ETH, even if the user
  // has opened another coin since.
  const { rootNetworkName, tokenId } = useAppSelector(state =>
    info?.tokenId ? getPrivacyDataByTokenID(state)(info.tokenId) : selectedPrivacy(state),
  )
  // A selection outlives a restart, and has nothing to do with a new address.
  const selected = useAppSelector(state => (isUpdate ? selectedReceiverSelector(state) : null))
  // The form may have no name yet, and the comparison below needs a string.
  const typedName = useAppSelector(state => selectFieldValue(state, formName, 'name') ?? '')
  // Compares with the name the screen was opened with and ignores case: for "Ann", typing "ANN"
  // keeps the button disabled, while "Anna" enables it.
  const isUnchanged = isUpdate && typedName.toLowerCase() === (info?.name ?? '').toLowerCase()
  // Taken out of info as a plain string, so the effect below does not run again merely because
  // info is another object with the same address.
  const newAddress = isUpdate ? undefined : info?.address

  // Runs again whenever the selected receiver changes, which is how a network chosen on the other
  // screen gets into the field. Without a selection only the address is written, so a name being
  // typed for a new entry is left alone.
  useEffect(() => {
    dispatch(change(formName, 'address', selected?.address ?? newAddress ?? ''))
    if (!selected) return
    dispatch(change(formName, 'name', selected.name ?? ''))
    dispatch(change(formName, 'networkName', selected.rootNetworkName ?? ''))
  }, [dispatch, newAddress, selected])

  const save = ({ name, address }: Values) => {
    // A second tap finds the screen on its way out.
    if (!navigation.isFocused()) return
    Keyboard.dismiss()
    // Saving throws when another entry has the name, as with "BOB" beside a saved "Bob". The toast
    // and the navigation follow the dispatch inside the try, so after a failure the form stays
    // open with what was typed.
    try {
      if (isUpdate) {
        // Only the name and the address are sent, because the network is saved separately by
        // SelectNetworkName.
        dispatch(actionUpdate({ keySave, receiver: { name, address } }))
        Toast.showInfo('Updated!')
        navigation.pop()
      } else {
        // The time of saving is stored as recently, the field by which getRecently sorts; it skips
        // entries where that is missing or 0.
        dispatch(actionCreate({ keySave, receiver: { name, address, recently: Date.now(), rootNetworkName, tokenId } }))
        Toast.showInfo('Saved!')
        navigation.navigate(routeNames.Wallet)
      }
    } catch (error) {
      new ExHandler(error).showErrorToast()
    }
  }

  // SelectNetworkName works on the receiver selected in the store, so it is opened without
  // parameters.
  const changeNetwork = CHANGEABLE_NETWORKS.includes(selected?.rootNetworkName) && (
    <TouchableOpacity
      style={styles.angle}
      accessibilityLabel="Change network"
      onPress={() => navigation.navigate('SelectNetworkName')}
    >
      <Glyph name="chevron-thin-right" size={18} color={text1} />
    </TouchableOpacity>
  )

  return (
    <>
      <Header title={headerTitle} />
      <KeyboardAwareScrollView fullFlex>
        <Form>
          {({ handleSubmit, invalid }) => (
            <>
              <Field
                name="name"
                component={InputField}
                label="Name"
                placeholder="Name"
                maxLength={LONGEST_NAME}
                validate={nameRules}
              />
              <Field
                name="address"
                component={InputField}
                label="Address"
                placeholder="Address"
                canEditable={false}
                validate={required}
              />
              {selected?.keySave === EXTERNAL_RECEIVERS && (
                <Field
                  name="networkName"
                  component={InputField}
                  label="Network"
                  canEditable={false}
                  prependView={changeNetwork}
                />
              )}
              <RoundCornerButton
                title={isUpdate ? 'Save changes' : 'Save to address book'}
                style={styles.button}
                disabled={invalid || isUnchanged}
                onPress={handleSubmit(save)}
              />
            </>
          )}
        </Form>
      </KeyboardAwareScrollView>
    </>
  )
}

export default withLayout_2(FrequentReceiversForm)
