/*
 * Takes a pasted dump, puts it into the store and restarts the app. Text that does not parse as a
 * dump is left alone, and a restore that rejects can be tried again. When older entries are left
 * over, an alert comes first and its button does the restart.
 */
import { useRef, useState } from 'react'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { ExHandler } from '@/errors/ExHandler'
import { alert } from '@/platform/alert'
import { restartApp } from '@/platform/restart'
import { parseDump, restoreDump } from '../state/storageDump'
import { storageToolStyles as styles } from './storageToolStyles'

/** The restart would take a toast away, and it can't be left out: the app still holds what was stored before. */
const tellOfLeftovers = () =>
  alert(
    'Restored in part',
    'The data was restored, but some older entries could not be removed. Restore it again to remove them.',
    [{ text: 'OK', onPress: restartApp }],
    { cancelable: false },
  )

const RestoreAllDataScreen = () => {
  const [text, setText] = useState('')
  // A ref takes effect at once, so a second press before the next render can't start a second
  // restore. It stays set after success, while the restart or the alert is pending.
  const hasBegun = useRef(false)

  const restore = async () => {
    const dump = parseDump(text)
    if (!dump || hasBegun.current) return
    hasBegun.current = true
    try {
      if (await restoreDump(dump)) restartApp()
      else tellOfLeftovers()
    } catch (error) {
      hasBegun.current = false
      new ExHandler(error).showErrorToast()
    }
  }

  return (
    <ScreenLayout header="Restore all" scrollable keyboardAware>
      <BaseTextInput
        accessibilityLabel="Backed-up data"
        autoCapitalize="none"
        style={styles.input}
        value={text}
        onChangeText={setText}
      />
      <BtnPrimary title="Restore" wrapperStyle={styles.button} onPress={() => void restore()} />
    </ScreenLayout>
  )
}

export default RestoreAllDataScreen
