/*
 * Looks for a wallet of an earlier version and picks the screen from the result. While it looks, a
 * loading screen shows; a failure gives a notice with a retry. Without old accounts the user gets
 * the greeting for newcomers. Otherwise `step` leads from the greeting to the keys, on to the
 * confirmation and back to the greeting, which then offers to create a master key.
 */
import { useCallback, useEffect, useState } from 'react'
import type { AccountRow } from 'chain-sdk'
import LoadingContainer from '@/components/layout/LoadingContainer'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { ExHandler } from '@/errors/ExHandler'
import { walletManager } from '@/services/wallet/walletManager'
import { sleep } from '@/utils/async/wait'
import NetworkWayBack from '../components/NetworkWayBack'
import StartNotice from '../components/StartNotice'
import TextLink from '../components/TextLink'
import BackupConfirm from './BackupConfirm'
import { loadOldWallet } from './loadOldWallet'
import WelcomeBack from './WelcomeBack'
import WelcomeNew from './WelcomeNew'

const UNREAD = 'Your wallet from an earlier version could not be opened. Please try again.'
const DAMAGED =
  'Your wallet from an earlier version can’t be opened any more. You can go on without it; it stays on this device.'

/**
 * Used as a type only, so it doesn't pull the module in; the `import()` in `look` does that when
 * needed.
 */
type BackupKeys = typeof import('@/screens/wallet/components/backup-keys/BackupKeys').default

interface Failure {
  text: string
  /** Trying again won't help. */
  isFinal: boolean
}

/** Greets a user without a keychain. One of the older single wallet backs up its keys first. */
const Welcome = () => {
  // Undefined until the search has ended. An empty list means that there is nothing to back up.
  const [accounts, setAccounts] = useState<readonly AccountRow[]>()
  // Loaded for its few users only.
  const [BackupKeysScreen, setBackupKeysScreen] = useState<BackupKeys>()
  const [failure, setFailure] = useState<Failure>()
  const [step, setStep] = useState<'greeting' | 'backup' | 'confirm'>('greeting')
  // Kept in memory only: if the screen is mounted anew, the backup is asked for again.
  const [isBackUp, setBackUp] = useState(false)

  // Serves both the first look and "Try again". Its identity never changes, so the effect below
  // runs it on mount and not after each render.
  const look = useCallback(async () => {
    setFailure(undefined)
    try {
      const found = await loadOldWallet()
      if (found.length) {
        // Loaded before the accounts are set, so the keys screen is ready once the greeting offers
        // the backup. If loading fails, the user gets the notice and can try again.
        const screen = await import('@/screens/wallet/components/backup-keys/BackupKeys')
        // The component is itself a function, and a state setter would call it as an updater. The
        // wrapper makes React store it instead.
        setBackupKeysScreen(() => screen.default)
      }
      await sleep(100)
      setAccounts(found)
    } catch (error) {
      const { message } = new ExHandler(error, UNREAD).writeLog()
      // Any kind of failure but "other" is taken as lasting, and only then may the user go on
      // without the wallet.
      const isFinal = walletManager.openFailureOf(error) !== 'other'
      setFailure({ text: isFinal ? DAMAGED : message, isFinal })
    }
  }, [])
  useEffect(() => void look(), [look])

  // "Go on without it" sets an empty list but leaves `failure` in place, so the check for
  // `accounts` is what lets the greeting through.
  if (failure && !accounts) {
    return (
      <StartNotice text={failure.text} button="Try again" onPress={() => void look()}>
        {/* The first keychain leaves what is stored where it is. */}
        {failure.isFinal && <TextLink seenFirst title="Go on without it" onPress={() => setAccounts([])} />}
        <NetworkWayBack />
      </StartNotice>
    )
  }
  if (!accounts) return <LoadingContainer />
  if (step === 'backup' && BackupKeysScreen) {
    return (
      <BackupKeysScreen listAccount={accounts} onBack={() => setStep('greeting')} onNext={() => setStep('confirm')} />
    )
  }
  if (step === 'confirm') {
    // Returns to the greeting with the backup marked as done, which switches `WelcomeBack` to its
    // second text.
    const finish = () => {
      setBackUp(true)
      setStep('greeting')
    }
    return <BackupConfirm onBack={() => setStep('backup')} onNext={finish} />
  }
  return (
    <ScreenLayout noHeader>
      {accounts.length ? <WelcomeBack isBackUp={isBackUp} onBackUp={() => setStep('backup')} /> : <WelcomeNew />}
    </ScreenLayout>
  )
}

export default Welcome
