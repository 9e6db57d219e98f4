/*
 * Shows the words of the phrase in random order and lets the user tap them back into the right
 * one. The taps are kept as places, and the answer text is derived from them at each render.
 * Pressing the button compares that text with the phrase; a match starts the work through
 * `useMasterKeyWork`, which also holds the error shown below the answer. On success the first key
 * leads to the start screen, a later one to the list of master keys.
 */
import shuffle from 'lodash/shuffle'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import RFError from '@/components/form/RFError'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { routeNames } from '@/constants/routeNames'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import MasterKeyButton from '../components/master-key-form/MasterKeyButton'
import { useMasterKeyWork } from '../components/master-key-form/useMasterKeyWork'
import { actionLoadInitial } from '../state/master-key/actionLoadInitial'
import { createMasterKey } from '../state/master-key/createMasterKey'
import { initMasterKey } from '../state/master-key/initMasterKey'
import { withCreationRecord, type CreationRecord } from './creationRecord'
import { WordChip, WordChips } from './WordChip'

const TITLE = 'Verify phrase'

const styles = StyleSheet.create({
  text: { ...FONT.TEXT.quorlanP1, lineHeight: 24 },
  answer: { ...FONT.TEXT.quorlanP1, lineHeight: 24, minHeight: 48, textAlign: 'center' },
  error: { fontSize: FONT.SIZE.small, lineHeight: 20, textAlign: 'center' },
})

/** Last step of a new master key: the user proves that the phrase is written down, and the key is made. */
const VerifyPassPhrase = ({ data }: { data: CreationRecord }) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { name, isInit, mnemonic = '' } = data
  // Shuffled once, in the state initialiser. Shuffling at each render would move the chips under
  // the user's finger and make the stored places point at other words.
  const [words] = useState(() => shuffle(mnemonic.split(' ')))
  /** Places in `words`, in the order of the taps: a word may occur twice. */
  const [selected, setSelected] = useState<readonly number[]>([])
  const { error, fail, clearError, isWorking, run } = useMasterKeyWork()
  // With `words` ['b', 'a'] and `selected` [1, 0] this gives 'a b'. The single space must match
  // the one the phrase was split at.
  const answer = selected.map(place => words[place]).join(' ')

  const tap = (place: number) => {
    // A second tap takes out just that chip and keeps the order of the rest; tapped once more, it
    // goes to the end.
    setSelected(selected.includes(place) ? selected.filter(other => other !== place) : [...selected, place])
    clearError()
  }

  const create = () => {
    if (isWorking) return
    // Compares texts, not places, so either chip of a repeated word is accepted in either
    // position.
    if (answer !== mnemonic) return fail(new CustomError(ErrorCode.invalid_mnemonic))
    // For a first key the initial load is dispatched only after `initMasterKey` has finished. An
    // error in any step rejects, and `run` shows it.
    const make = async () => {
      if (!isInit) return dispatch(createMasterKey({ name, mnemonic }))
      await dispatch(initMasterKey(name, mnemonic))
      await dispatch(actionLoadInitial())
    }
    // `run` catches failures itself, so its promise can be dropped. It navigates only if the work
    // succeeded and the screen is still shown.
    void run(make, () => navigate(isInit ? routeNames.GetStarted : routeNames.MasterKeys))
  }

  return (
    <ScreenLayout header={TITLE} scrollable>
      <Text style={styles.text}>Tap on these words in the correct order.</Text>
      <WordChips>
        {words.map((word, place) => (
          <WordChip key={place} text={word} isSelected={selected.includes(place)} onPress={() => tap(place)} />
        ))}
      </WordChips>
      <Text style={styles.answer}>{answer}</Text>
      <RFError errMsg={error} style={styles.error} />
      <MasterKeyButton label={isWorking ? 'Creating...' : 'Create master key'} onPress={create} />
    </ScreenLayout>
  )
}

export default withCreationRecord(TITLE, VerifyPassPhrase)
