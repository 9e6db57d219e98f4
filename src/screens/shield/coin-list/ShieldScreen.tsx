/*
 * Draws the searchable list of coins to shield, with a help button in the header. The component
 * holds no list state of its own: `enhanceShield` wraps it on export and supplies the handlers and
 * the token lists. A press on a row goes to `handleShield`, and the help button calls
 * `handleWhyShield`.
 */
import { useCallback } from 'react'
import { StyleSheet } from 'react-native'
import BtnQuestionDefault from '@/components/buttons/BtnQuestionDefault'
import Header from '@/components/header/Header'
import ListAllToken from '@/components/token/ListAllToken'
import NoMarketCoins from '@/screens/coins/components/NoMarketCoins'
import TokenFollow from '@/screens/coins/components/TokenFollow'
import { useCoinListPull } from '@/screens/coins/components/useCoinListPull'
import type { CoinView } from '@/screens/coins/state/coinLookup'
import { enhanceShield, type ShieldListProps } from './enhanceShield'

const styles = StyleSheet.create({ help: { marginLeft: 8 }, helpIcon: { width: 24, height: 24 } })

/** The coins of other chains that can be brought into the wallet. */
const ShieldScreen = ({ handleShield, handleWhyShield, ...list }: ShieldListProps) => {
  const refreshControl = useCoinListPull()
  // Keeps the same function between renders until `handleShield` changes, so the list isn't handed
  // a new row renderer each time this screen renders.
  const renderItem = useCallback(
    ({ item }: { item: CoinView }) => <TokenFollow item={item} hideStar onPress={handleShield} />,
    [handleShield],
  )
  return (
    <>
      <Header
        title="Search coins"
        canSearch
        rightHeader={<BtnQuestionDefault style={styles.help} customStyle={styles.helpIcon} onPress={handleWhyShield} />}
      />
      <ListAllToken
        tokensFactories={list.tokensFactories}
        toggleUnVerified={list.toggleUnVerified}
        onToggleUnVerifiedTokens={list.onToggleUnVerifiedTokens}
        renderItem={renderItem}
        refreshControl={refreshControl}
        header={<NoMarketCoins />}
      />
    </>
  )
}

export default enhanceShield(ShieldScreen)
