/*
 * Reads the whole dump once when the screen opens and offers the text for copying. Until the read
 * ends a spinner stands there, and a read that fails leaves a message in place of the copy button.
 */
import { useEffect, useState } from 'react'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import { copyWithNote } from '@/components/copy-qr/copyWithNote'
import Text from '@/components/core/Text'
import LoadingContainer from '@/components/layout/LoadingContainer'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { ExHandler } from '@/errors/ExHandler'
import { buildDump } from '../state/storageDump'
import { storageToolStyles as styles } from './storageToolStyles'

const BackUpAllDataScreen = () => {
  const [dump, setDump] = useState('')
  const [hasFailed, setFailed] = useState(false)
  useEffect(() => {
    buildDump().then(setDump, error => {
      new ExHandler(error).showErrorToast()
      setFailed(true)
    })
  }, [])

  // Tested before the dump: after a failure no text arrives, and the spinner below would turn for
  // good.
  if (hasFailed) {
    return (
      <ScreenLayout header="Back up all">
        <Text style={styles.label}>The storage could not be read. Please go back and try again.</Text>
      </ScreenLayout>
    )
  }
  // An empty store still gives the text "[]", so its spinner goes away as well.
  if (!dump) return <LoadingContainer />
  return (
    <ScreenLayout header="Back up all" scrollable>
      <Text style={styles.label}>{`${dump.length} bytes`}</Text>
      <BtnPrimary seenFirst title="Copy" wrapperStyle={styles.button} onPress={() => void copyWithNote(dump)} />
    </ScreenLayout>
  )
}

export default BackUpAllDataScreen
