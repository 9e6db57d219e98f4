/*
 * Opens the modals one at a time from a column of buttons, with `kind` naming the one that is
 * open. Loading the module also replaces three methods of the shared `walletAccess`, so that a
 * transaction's progress can be simulated from the clock. Modals that get no close callback here
 * are closed by a timer or by a change of `kind`, the others call `close`.
 */
import { useEffect, useState } from 'react'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import Text from '@/components/core/Text'
import LoadingModal from '@/components/modals/LoadingModal'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import ProgressTxModal from '@/components/modals/ProgressTxModal'
import PureModal, { PureModalContent } from '@/components/modals/PureModal'
import SuccessModal from '@/components/modals/SuccessModal'
import { openQrScanner } from '@/components/scanner/openQrScanner'
import { showSuccess } from '@/services/toast'
import { walletAccess } from '@/utils/store/walletAccess'

/**
 * `as const` turns the names into a union type, so a misspelt name in a comparison below fails to
 * compile.
 */
const kinds = ['transaction', 'progress', 'busy', 'busy with text', 'success', 'confirmation', 'card'] as const

// A transaction that takes five seconds.
let startedAt = 0
// Runs on import and changes the shared object itself, so the replacements stay in force after the
// page is left.
Object.assign(walletAccess, {
  resetProgressTx: async () => {
    startedAt = Date.now()
  },
  // One percent per 50 ms: 2500 ms gives 50, and from 5000 ms on the minimum holds it at 100.
  // Before the first reset `startedAt` is 0, which also yields 100.
  getProgressTx: async () => Math.min(100, Math.floor((Date.now() - startedAt) / 50)),
  getDebugMessage: async () => 'Building',
})

const Modals = () => {
  const [kind, setKind] = useState<(typeof kinds)[number]>()
  const close = () => setKind(undefined)

  useEffect(() => {
    // Matches 'progress', 'busy' and 'busy with text'.
    if (!kind?.match(/busy|progress/)) return undefined
    const timer = setTimeout(() => setKind(undefined), 4000)
    // Without this, the timer of an earlier modal could close one that was opened later.
    return () => clearTimeout(timer)
  }, [kind])

  // LoadingTxModal is mounted only while open, so it starts afresh each time; the others stay
  // mounted and are switched by a prop.
  return (
    <>
      {kinds.map(name => (
        <BtnPrimary key={name} title={name} onPress={() => setKind(name)} />
      ))}
      <BtnPrimary title="scanner" onPress={() => openQrScanner(showSuccess)} />
      {kind === 'transaction' && <LoadingTxModal text="Tx saved. You have 15 seconds" />}
      <ProgressTxModal open={kind === 'progress'} />
      <LoadingModal loading={kind === 'busy'} />
      <LoadingModal loading={kind === 'busy with text'} content="Checking the device" />
      <SuccessModal
        visible={kind === 'success'}
        title="Congrats!"
        description="Your provision will be visible in a few minutes."
        closeSuccessDialog={close}
      />
      <SuccessModal
        visible={kind === 'confirmation'}
        title="Confirmation"
        description="There is another coin pair waiting for you. Do you want to go on with it?"
        extraInfo="This can not be undone."
        buttonTitle="Back"
        closeSuccessDialog={close}
        successTitle="Resume"
        onSuccess={close}
      />
      <PureModal
        visible={kind === 'card'}
        onRequestClose={close}
        content={
          <PureModalContent styledContainer={{ flex: 1 }}>
            <Text onPress={close}>A card. Tap this text to close it.</Text>
          </PureModalContent>
        }
      />
    </>
  )
}

export default Modals
