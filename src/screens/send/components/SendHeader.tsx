/*
 * Builds the title bar from the coin selected in the store, so it takes no props and follows a
 * change of selection. With a coin, back goes to `WalletDetail` by name, whatever screen came
 * before; without one it is a plain step back.
 */
import { StyleSheet } from 'react-native'
import Header from '@/components/header/Header'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import { symbolOf } from '../models/amounts'

export const styled = StyleSheet.create({
  container: { flex: 1 },
  headerTitle: { textTransform: 'none' },
})

/** The header of both forms: names the selected coin, and leads back to it. */
const SendHeader = () => {
  const navigation = useNavigation()
  const coin = useAppSelector(selectedPrivacy)
  // Symbol `ABC` on network `Foo` gives "Send ABC (Foo)"; a missing name or 'Unknown' gets no
  // brackets.
  const network = coin.networkName && coin.networkName !== 'Unknown' ? `(${coin.networkName})` : ''
  return (
    <Header
      title={`Send ${symbolOf(coin)} ${network}`}
      titleStyled={styled.headerTitle}
      onGoBack={() => (coin.tokenId ? navigation.navigate('WalletDetail') : navigation.goBack())}
    />
  )
}

export default SendHeader
