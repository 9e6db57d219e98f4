/*
 * Asks for a master key name and for consent to the recovery warning, then opens the phrase
 * screen. The same component serves the first key on a device and later ones; the `init` parameter
 * decides which route follows. The name is checked before the phrase is shown, first against the
 * keys in the store and then by `refuseTakenName`. A failure of either check appears under the
 * input, and the user stays here.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import CheckBox from '@/components/inputs/CheckBox'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { routeNames } from '@/constants/routeNames'
import { FONT } from '@/theme/font'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import MasterKeyButton from '../components/master-key-form/MasterKeyButton'
import { validateName } from '../components/master-key-form/masterKeyChecks'
import MasterKeyError from '../components/master-key-form/MasterKeyError'
import MasterKeyInput from '../components/master-key-form/MasterKeyInput'
import { messageOf } from '../components/master-key-form/useMasterKeyWork'
import { masterKeysSelector } from '../state/master-key/masterKeySelectors'
import { refuseTakenName } from '../state/master-key/refuseTakenName'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /**
     * Declared by merging into the shared `RouteParams`, which gives `useParam` the type of
     * `init`.
     */
    CreateMasterKey: { init?: boolean }
    /**
     * Both routes take the same parameter, so the component can read it under the one name
     * `CreateMasterKey`.
     */
    InitMasterKey: RouteParams['CreateMasterKey']
  }
}

const checkedBox = require('@/assets/images/icons/checked-checkbox-darkmode.png')
const uncheckedBox = require('@/assets/images/icons/unchecked-checkbox-darkmode.png')

const styles = StyleSheet.create({
  text: { ...FONT.TEXT.quorlanP1, lineHeight: 24, marginBottom: 16 },
  box: { alignItems: 'flex-start' },
  accept: { ...FONT.TEXT.quorlanP1, lineHeight: 24 },
})

/** First step of a new master key: its name, and the warning that comes with a recovery phrase. */
const CreateMasterKey = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  // Compared with `true` itself: the text 'true' would count as not set.
  const isInit = useParam('CreateMasterKey', 'init') === true // a push message can only give a text
  const keys = useAppSelector(masterKeysSelector)
  const [name, setName] = useState('')
  const [isAccepted, setIsAccepted] = useState(false)
  const [error, setError] = useState('')

  // The message belongs to the name that was checked, so it goes as soon as the text changes.
  const changeName = (text: string) => {
    setName(text)
    setError('')
  }

  // The order matters: `validateName` throws at once for an unusable name, so `refuseTakenName` is
  // dispatched only for one that passed, and navigation comes last. Both report a refusal by
  // throwing, which skips the navigation.
  const showPhrase = async () => {
    try {
      validateName(name, keys)
      // Later would be too late: the phrase is written down by then.
      await dispatch(refuseTakenName(name))
      // `isInit` chooses the route and also travels in the record, because the phrase and verify
      // screens choose their own next routes by it.
      navigate(isInit ? routeNames.InitMasterKeyPhrase : routeNames.MasterKeyPhrase, { data: { name, isInit } })
    } catch (failure) {
      // Turns whatever was thrown into display text, the same way the master key work hook does.
      setError(messageOf(failure))
    }
  }

  return (
    <ScreenLayout header="Create master key" scrollable keyboardAware>
      <MasterKeyInput label="Master key name" placeholder="Master" value={name} onChangeText={changeName} />
      <MasterKeyError text={error} />
      <Text style={styles.text}>
        The next screen will contain 12 special words that will allow you to recover your funds.
        {'\n\n'}
        Be prepared to record them in a safe place. If anyone gains access to them, they will gain access to your funds.
      </Text>
      <CheckBox
        title="I accept that if I lose these words, I will lose access to my funds."
        checked={isAccepted}
        checkedIcon={checkedBox}
        uncheckedIcon={uncheckedBox}
        containerStyle={styles.box}
        textStyle={styles.accept}
        onPress={() => setIsAccepted(!isAccepted)}
      />
      <MasterKeyButton label="I'm ready" onPress={showPhrase} disabled={!isAccepted} />
    </ScreenLayout>
  )
}

export default CreateMasterKey
