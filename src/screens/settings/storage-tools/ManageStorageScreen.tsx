/*
 * Lists the raw entries of the store, largest first, and lets them be copied, removed, overwritten
 * or padded with filler text. The list is a snapshot in the screen's state: growing and adding
 * read the store again, while a removal takes the row out of the snapshot at once. The filler goes
 * through the chunked storage, but the list shows what that leaves in the raw store.
 */
import { useCallback, useEffect, useState } from 'react'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import Text from '@/components/core/Text'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { ExHandler } from '@/errors/ExHandler'
import { keyValueStore } from '@/platform/keyValueStore'
import { uncovered } from '@/platform/seenFirst'
import { chunkedStorage } from '@/services/chunkedStorage'
import { inBackground } from '@/utils/async/inBackground'
import { readEntries, type StorageDumpEntry } from '../state/storageDump'
import StorageRow from './StorageRow'
import { storageToolStyles as styles } from './storageToolStyles'

const SPAM_KEY = 'SPAM'
const KB = 1024
const MB = KB * KB

const sizeOf = ({ data }: StorageDumpEntry) => data?.length ?? 0

/**
 * Both limits are exclusive: 1024 gives "1024 Byte" and 1025 gives "1 KB"; 1048576 still gives
 * "1024 KB", and one more gives "1.00 MB".
 */
const totalText = (total: number) => {
  if (total > MB) return `${(total / MB).toFixed(2)} MB`
  return total > KB ? `${Math.round(total / KB)} KB` : `${total} Byte`
}

const readList = async () => {
  const entries = (await readEntries()).sort((a, b) => sizeOf(b) - sizeOf(a))
  return { entries, total: entries.reduce((sum, entry) => sum + sizeOf(entry), 0) }
}

/**
 * Appends to the filler that is already there, so growing by 12 twice leaves 24 characters.
 */
const growSpam = async (countText: string) => {
  const count = parseInt(countText, 10)
  // Written as a negated comparison because parseInt gives NaN for "abc", and NaN fails any
  // comparison; "-1" is refused too. "12.7" and "12abc" both pass as 12.
  if (!(count >= 0)) throw new Error('The size must be a whole number, 0 or more.')
  const more = '1'.repeat(count)
  await chunkedStorage.setItem(SPAM_KEY, ((await chunkedStorage.getItem(SPAM_KEY)) ?? '') + more)
}

const showFailure = (error: unknown) => new ExHandler(error).showErrorToast()

const Field = ({ label, ...input }: { label: string; value: string; onChangeText: (text: string) => void }) => (
  <>
    <Text style={styles.label}>{label}</Text>
    <BaseTextInput accessibilityLabel={label} autoCapitalize="none" style={styles.input} {...input} />
  </>
)

/** Every raw entry of the store. Nothing is protected here: a developer may remove or overwrite any of them. */
const ManageStorageScreen = () => {
  const [{ entries, total }, setList] = useState({ entries: [] as StorageDumpEntry[], total: 0 })
  const [spamCount, setSpamCount] = useState('500000')
  const [key, setKey] = useState('')
  const [value, setValue] = useState('')

  // A failed read ends in a toast and leaves the old list standing, so the promise resolves either
  // way and callers can chain on it.
  const load = useCallback(() => readList().then(setList, showFailure), [])
  useEffect(() => void load(), [load])

  // Keeps its identity between renders, which the memoized rows depend on.
  const remove = useCallback((removed: string) => {
    inBackground(keyValueStore.removeItem(removed))
    // Works on the latest list, not on the one last rendered, so two quick removals can't bring a
    // row back.
    setList(list => ({ ...list, entries: list.entries.filter(entry => entry.key !== removed) }))
    // The next entry moves up under the finger.
    uncovered()
  }, [])

  return (
    <ScreenLayout header="Manage storage" scrollable keyboardAware>
      <Field label="Size in KB" value={spamCount} onChangeText={setSpamCount} />
      <BtnPrimary
        title="Spam data"
        wrapperStyle={styles.button}
        onPress={() => void growSpam(spamCount).then(load, showFailure)}
      />
      <Text style={styles.label}>{`Total size: ${totalText(total)}/50 MB`}</Text>
      {entries.map(entry => (
        <StorageRow key={entry.key} entry={entry} onRemove={remove} />
      ))}
      <Field label="Key" value={key} onChangeText={setKey} />
      <Field label="Value" value={value} onChangeText={setValue} />
      <BtnPrimary
        title="Add data"
        wrapperStyle={styles.button}
        onPress={() => inBackground(keyValueStore.setItem(key, value).then(load))}
      />
    </ScreenLayout>
  )
}

export default ManageStorageScreen
