/*
 * Fills the errand card with the faucet's picture and words, and gives it the function that opens
 * the faucet page.
 */
import { StyleSheet } from 'react-native'
import Image from '@/components/core/Image'
import ErrandCard from '../ErrandCard'
import { useFaucet } from './useFaucet'

const picture = require('@/assets/images/icons/faucet_icon.png')

const styles = StyleSheet.create({ picture: { width: 39, height: 34.8, marginBottom: 16 } })

/** Shown in the global modal to who can't pay a network fee. */
const FaucetModal = () => {
  // The account is looked up at the press, so the card needn't redraw when the default account
  // changes while it is open.
  const [openFaucet] = useFaucet()
  return (
    <ErrandCard
      picture={<Image source={picture} style={styles.picture} />}
      title="Faucet QIV"
      text="Quorlan collects a small network fee of QIV to pay the miners who help power the network."
      action="Top up"
      onPress={openFaucet}
    />
  )
}

export default FaucetModal
