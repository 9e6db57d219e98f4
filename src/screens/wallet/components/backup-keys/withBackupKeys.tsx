import debounce from 'lodash/debounce'
import { useEffect, useMemo, useState, type ComponentType } from 'react'
import { clipboard } from '@/components/copy-qr/clipboard'
import HocWrapper from '@/components/core/HocWrapper'
import { CONSTANT_KEYS } from '@/constants/keys'
import { chunkedStorage } from '@/services/chunkedStorage'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { shareBackupFile } from '../../state/backup/backupFile'
import { getNameKey, type BackedUpAccount } from '../../state/backup/backupText'
import { collectBackup, type CollectedBackup } from '../../state/backup/collectBackup'
import { masterlessWalletSelector } from '../../state/master-key/masterKeySelectors'

/** All are left out when the screen is a route of its own. */
export interface BackupKeysProps {
  /** Shown in place of the masterless keychain's accounts. */
  listAccount?: readonly BackedUpAccount[]
  /** Runs right after the copy of all keys is asked for. */
  onNext?: () => void
  onBack?: () => void
}

export interface BackupKeysViewProps extends BackupKeysProps, CollectedBackup {
  getNameKey: typeof getNameKey
  onSaveAs: () => void
  onCopyAll: () => void
}

const NONE: CollectedBackup = { masterless: [], noMasterless: [], backupDataStr: '', missing: [] }

/** The handlers go on after the screen is left: the first run moves on with the press. */
const handlersOf = ({ backupDataStr, missing }: CollectedBackup) => {
  /** The passcode may be set from now on, but only if these keys bring everything back. */
  const markBackedUp = () => {
    if (!missing.length) inBackground(chunkedStorage.setItem(CONSTANT_KEYS.IS_BACKEDUP_ACCOUNT, 'true'))
  }
  const copiedMessage = missing.length ? `Keys copied, without those of ${missing.join(', ')}` : 'All keys copied'
  return {
    onSaveAs: debounce(async () => {
      if (await shareBackupFile(backupDataStr)) markBackedUp()
    }, 300),
    onCopyAll: debounce(async () => {
      if (await clipboard.set(backupDataStr, { copiedMessage })) markBackedUp()
    }, 300),
  }
}

export const withBackupKeys = (View: ComponentType<BackupKeysViewProps>) => {
  const BackupKeys = (props: BackupKeysProps) => {
    const { listAccount } = props
    const dispatch = useAppDispatch()
    const masterlessWallet = useAppSelector(masterlessWalletSelector)
    const [backup, setBackup] = useState(NONE)

    useEffect(() => {
      let isLatest = true
      void dispatch(collectBackup(listAccount)).then(collected => {
        if (isLatest && collected) setBackup(collected)
      })
      return () => {
        isLatest = false
      }
    }, [dispatch, listAccount, masterlessWallet])

    const handlers = useMemo(() => handlersOf(backup), [backup])
    return (
      <HocWrapper>
        <View {...props} {...backup} {...handlers} getNameKey={getNameKey} />
      </HocWrapper>
    )
  }
  return BackupKeys
}
