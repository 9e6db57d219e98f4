/*
 * Shows the account's payment address as a QR code and as text to copy, with a way to the Shield
 * screen for coins that can come from outside. Account, selected coin and the state of the coin
 * lists all come from the store, so the screen takes no parameters.
 */
import { Text as Inline, StyleSheet } from 'react-native'
import CopiableTextDefault from '@/components/copy-qr/CopiableTextDefault'
import QrCode from '@/components/copy-qr/QrCode'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { listsRead } from '@/screens/coins/state/tokenSelectors'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { FONT } from '@/theme/font'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'

/**
 * The shared description font is spread first, so the line height set here wins.
 */
const styles = StyleSheet.create({
  code: { marginTop: 26 },
  text: { ...FONT.TEXT.desc, lineHeight: 24, textAlign: 'center', marginVertical: 30 },
  link: { textDecorationLine: 'underline' },
})

/** The account's address, which takes every coin of this chain. */
const ReceiveCryptoScreen = () => {
  const { navigate } = useNavigation()
  const address = useAppSelector(state => defaultAccountSelector(state).PaymentAddress) ?? ''
  // QIV is never unread, but only its record tells whether it comes from outside.
  const isDeposable = useAppSelector(state => selectedPrivacy(state).isDeposable || listsRead(state) !== 'read')
  // Until the lists are read the deposit link stays, even for a coin that turns out not to take
  // deposits. The address is also the key of the copiable text, so a change of account mounts it
  // afresh instead of keeping state from the old address.
  return (
    <ScreenLayout header="Receive" scrollable>
      <QrCode value={address} size={175} style={styles.code} />
      <Text3 style={styles.text}>
        {'This is your address.\nUse it to receive any cryptocurrency\nfrom another Quorlan address.'}
      </Text3>
      <CopiableTextDefault key={address} data={address} />
      {isDeposable && (
        <TouchableOpacity onPress={() => navigate('Shield')}>
          <Text3 style={styles.text}>
            {'To receive from outside Quorlan,\n please use '}
            <Inline style={styles.link}>Deposit.</Inline>
          </Text3>
        </TouchableOpacity>
      )}
    </ScreenLayout>
  )
}

export default ReceiveCryptoScreen
