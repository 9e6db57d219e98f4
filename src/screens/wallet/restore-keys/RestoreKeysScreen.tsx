/*
 * Reads the stored backups once after mounting and keeps them in state, starting from two empty
 * lists. Both outputs come from that one state: the sections that the list draws, and the single
 * text that the button below it puts on the clipboard. Until the read has ended, a loading mark
 * stands in the list's header.
 */
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import { clipboard } from '@/components/copy-qr/clipboard'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { withLayout_2 } from '@/components/layout/withLayout'
import { ExHandler } from '@/errors/ExHandler'
import { FONT } from '@/theme/font'
import KeyList, { type KeySection } from '../components/backup-keys/KeyList'
import { buildBackupDataStr, toEntry } from '../state/backup/backupText'
import { readStoredBackups, type StoredBackups } from './storedBackups'

const styles = StyleSheet.create({
  content: { paddingBottom: 100 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 28, marginBottom: 16 },
})

const copyAll = ({ masterKeys, masterless }: StoredBackups) => {
  const text = buildBackupDataStr(
    {
      noMasterless: masterKeys.map(({ name, mnemonic }) => toEntry(name, mnemonic)),
      masterless: masterless.map(({ accountName, privateKey }) => toEntry(accountName, privateKey)),
    },
    'Name',
  )
  return clipboard.set(text, { copiedMessage: 'All keys copied' })
}

/**
 * Maps both kinds of key to the same label and value pair, so that one list can draw them. The
 * default turns a missing phrase into an empty string, which the filter below then drops.
 */
const sectionsOf = ({ masterKeys, masterless }: StoredBackups): KeySection[] => {
  const phrases = masterKeys.map(({ name, mnemonic = '' }) => ({ label: name, value: mnemonic }))
  const privateKeys = masterless.map(({ accountName, privateKey }) => ({ label: accountName, value: privateKey }))
  // Entries without a value go first, then sections left without entries, so no title stands over
  // nothing. Two phrases and no private key give just the "Master keys" section.
  return [
    { title: 'Master keys', data: phrases.filter(({ value }) => value) },
    { title: 'Masterless', data: privateKeys.filter(({ value }) => value) },
  ].filter(({ data }) => data.length)
}

/** Shows the keys that were ever on this device, so that a lost one can be imported again. */
const RestoreKeys = () => {
  const [loading, setLoading] = useState(true)
  const [backups, setBackups] = useState<StoredBackups>({ masterKeys: [], masterless: [] })

  // A failed read shows a toast and leaves both lists empty; the loading mark ends either way.
  useEffect(() => {
    readStoredBackups()
      .then(setBackups)
      .catch(error => new ExHandler(error).showErrorToast())
      .finally(() => setLoading(false))
  }, [])

  return (
    <>
      <Header title="Restore private keys" />
      <KeyList
        sections={sectionsOf(backups)}
        contentStyle={styles.content}
        header={loading ? <LoadingContainer /> : undefined}
        footer={
          <>
            <Text style={styles.title}>Restore all keys</Text>
            <RoundCornerButton seenFirst title="Copy all keys" onPress={() => copyAll(backups)} />
          </>
        }
      />
    </>
  )
}

export default withLayout_2(RestoreKeys)
