/*
 * Puts together the screen of the opened coin: a header with the menu, then balance, history and
 * trade buttons. The parts get no props for the coin; the header's title and the history's kind
 * come from the selected coin in the store, so selecting another one changes them in place.
 */
import { memo } from 'react'
import { View as Box } from 'react-native'
import BtnInfo from '@/components/buttons/BtnInfo'
import View from '@/components/core/View'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'
import MainCryptoHistory from '../components/MainCryptoHistory'
import TokenHistory from '../components/TokenHistory'
import { historyStyled, styled } from '../components/walletDetailStyles'
import { historyOwnerSelector } from '../state/historyActions'
import WalletDetailBalance from './WalletDetailBalance'
import WalletDetailMenu from './WalletDetailMenu'
import WalletDetailTradeButtons from './WalletDetailTradeButtons'

/** The list loads the history itself. Another coin's or account's starts anew, from its top. */
const WalletDetailHistory = memo(() => {
  const isMainCrypto = useAppSelector(state => selectedPrivacy(state).isMainCrypto)
  // A new key makes React unmount the list and mount a fresh one, which drops its scroll position
  // and local state. Without it, two tokens in a row would share one TokenHistory.
  return (
    <Box key={useAppSelector(historyOwnerSelector)} style={historyStyled.container}>
      {isMainCrypto ? <MainCryptoHistory /> : <TokenHistory />}
    </Box>
  )
})
// The arrow function inside memo has no name of its own, so developer tools need this one.
WalletDetailHistory.displayName = 'WalletDetailHistory'

/** The opened coin: its balance, price and history, and the ways to receive, send and trade it. */
const WalletDetailScreen = () => {
  const { navigate } = useNavigation()
  // Selecting just the name spares the whole screen a redraw when only the coin's price or balance
  // changes.
  const name = useAppSelector(state => selectedPrivacy(state).name)
  // Going back leads to 'Assets' by name, whichever screen opened this one.
  return (
    <>
      <Header
        title={name ?? ''}
        customHeaderTitle={<BtnInfo />}
        rightHeader={<WalletDetailMenu />}
        onGoBack={() => navigate('Assets')}
      />
      <View borderTop style={styled.container}>
        <WalletDetailBalance />
        <WalletDetailHistory />
        <WalletDetailTradeButtons />
      </View>
    </>
  )
}

export default withLayout_2(WalletDetailScreen)
