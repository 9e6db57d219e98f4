import { useEffect, useState } from 'react'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import Text from '@/components/core/Text'
import LoadingContainer from '@/components/layout/LoadingContainer'
import ScreenLayout from '@/components/layout/ScreenLayout'
import Toast from '@/components/toast/Toast'
import { ExHandler } from '@/errors/ExHandler'
import { copyText } from '@/platform/clipboard'
import { buildDump } from '../state/storageDump'
import { storageToolStyles as styles } from './storageToolStyles'

const copy = (dump: string) =>
  copyText(dump).then(
    () => Toast.showInfo('Copied'),
    () => Toast.showError('Please tap again to copy.'),
  )

const BackUpAllDataScreen = () => {
  const [dump, setDump] = useState('')
  useEffect(() => {
    buildDump().then(setDump, error => new ExHandler(error).showErrorToast())
  }, [])

  if (!dump) return <LoadingContainer />
  return (
    <ScreenLayout header="Back up all" scrollable>
      <Text style={styles.label}>{`${dump.length} bytes`}</Text>
      <BtnPrimary title="Copy" wrapperStyle={styles.button} onPress={() => void copy(dump)} />
    </ScreenLayout>
  )
}

export default BackUpAllDataScreen
