/*
 * Lists the collected keys in two sections, with a notice of missing keychains above and the ways
 * to take everything below. `withBackupKeys` supplies the data and handlers, which go on to
 * `BackupAllKeys` untouched.
 */
import MessageBox from '@/components/common/MessageBox'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import type { BackupEntry } from '../../state/backup/backupText'
import BackupAllKeys from './BackupAllKeys'
import KeyList from './KeyList'
import MissingKeychains from './MissingKeychains'
import { withBackupKeys, type BackupKeysViewProps } from './withBackupKeys'

/** Every recovery phrase and private key, to copy, scan or save. */
const BackupKeys = ({ getNameKey, masterless, noMasterless, missing, onBack, ...all }: BackupKeysViewProps) => {
  // Missing keychains count as well: if none could be opened, the notice must still appear. Before
  // the backup is collected all three lists are empty, so this message shows then too.
  if (!masterless.length && !noMasterless.length && !missing.length) {
    return <MessageBox text="No account to backup" subText="Your wallet have no account to backup" />
  }
  // A tap copies the name along with the key: label "Anon" and value "abc" give "Anon: abc".
  const toItem = (entry: BackupEntry) => {
    const [label, value] = getNameKey(entry)
    return { label, value, copied: `${label}: ${value}` }
  }
  return (
    <>
      <Header title="Back up private keys" onGoBack={onBack} />
      <KeyList
        sections={[
          { title: 'Master keys', data: noMasterless.map(toItem) },
          { title: 'Masterless', data: masterless.map(toItem) },
        ]}
        header={missing.length ? <MissingKeychains names={missing} /> : undefined}
        footer={<BackupAllKeys {...all} />}
      />
    </>
  )
}

export default withLayout_2(withBackupKeys(BackupKeys))
