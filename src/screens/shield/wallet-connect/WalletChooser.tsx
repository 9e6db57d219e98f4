/*
 * Shows a connection link as a QR code and as text to copy, and offers buttons that open a wallet
 * directly. The link comes from the parent, which also does the opening through `onOpen`; only
 * whether a wallet app exists and whether an opening failed are kept here. The modal is visible
 * only while its screen has the focus.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import CopiableTextDefault from '@/components/copy-qr/CopiableTextDefault'
import QrCode from '@/components/copy-qr/QrCode'
import Modal from '@/components/core/Modal'
import Text from '@/components/core/Text'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { canOpenUrl } from '@/platform/links'
import { walletConnect } from '@/settings'
import { inBackground } from '@/utils/async/inBackground'
import { styled } from './styled'

interface WalletChooserProps {
  uri: string
  /** Without a site: the wallet app on this phone. */
  onOpen: (site?: string) => Promise<void>
  onClose: () => void
}

const styles = StyleSheet.create({
  code: { alignSelf: 'center', marginVertical: 24 },
  button: { marginTop: 16 },
})

/** The ways to hand the offer of a session to an outside wallet. */
const WalletChooser = ({ uri, onOpen, onClose }: WalletChooserProps) => {
  // False until the phone has answered, so the button for a wallet app may appear a moment after
  // the rest.
  const [hasWalletApp, setHasWalletApp] = useState(false)
  const [failed, setFailed] = useState(false)
  // Asked once, on mount: `wc:` is the scheme of WalletConnect links, and an app must be there to
  // take it.
  useEffect(() => inBackground(canOpenUrl('wc:').then(setHasWalletApp)), [])

  // Without `site`, `onOpen` gets `undefined`, which means the app on this phone. A rejection only
  // adds a line of text, and the code and the link stay usable.
  const choice = (title: string, site?: string) => (
    <RoundCornerButton
      title={title}
      style={styles.button}
      onPress={() => void onOpen(site).catch(() => setFailed(true))}
    />
  )

  // A window of its own would lie over the passcode lock too.
  return (
    <Modal visible={useIsFocused()} headerText="Connect a wallet" close={onClose}>
      <ScrollViewBorder>
        <Text style={styled.note}>Scan this code with your wallet, or paste the link into it. Then approve there.</Text>
        <QrCode value={uri} size={220} style={styles.code} />
        <CopiableTextDefault data={uri} />
        {hasWalletApp && choice('Open a wallet app')}
        {!!walletConnect.webWallet && choice('Open the web wallet', walletConnect.webWallet)}
        {failed && <Text style={[styled.note, styled.rejected]}>That wallet could not be opened.</Text>}
      </ScrollViewBorder>
    </Modal>
  )
}

export default WalletChooser
