/*
 * Shows the `NotBuilt` notice with a single link, which calls `onBack` to leave this step.
 */
import type { AccountRow } from 'chain-sdk'
import NotBuilt from '@/components/common/NotBuilt'
import TextLink from '../get-started/TextLink'

interface OldWalletBackupProps {
  accounts: readonly AccountRow[]
  onBack: () => void
  onNext: () => void
}

const OldWalletBackup = ({ onBack }: OldWalletBackupProps) => (
  <NotBuilt>
    <TextLink title="Go back" onPress={onBack} />
  </NotBuilt>
)

export default OldWalletBackup
