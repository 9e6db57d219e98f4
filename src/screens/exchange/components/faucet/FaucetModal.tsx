import { StyleSheet } from 'react-native'
import ButtonTrade from '@/components/buttons/ButtonTrade'
import Image from '@/components/core/Image'
import Text from '@/components/core/Text'
import { actionToggleModal } from '@/components/global-modal/modalSlice'
import { PureModalContent } from '@/components/modals/PureModal'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useAppDispatch } from '@/utils/store/state'
import { useFaucet } from './useFaucet'

const picture = require('@/assets/images/icons/faucet_icon.png')

const styles = StyleSheet.create({
  card: { alignItems: 'center' },
  picture: { width: 39, height: 34.8 },
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.medium, textAlign: 'center', marginTop: 16 },
  text: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.small, lineHeight: 21, textAlign: 'center', marginTop: 8 },
  button: { marginTop: 24, width: '100%', backgroundColor: COLORS.black },
})

/** Shown in the global modal to who can't pay a network fee. */
const FaucetModal = () => {
  const dispatch = useAppDispatch()
  const [openFaucet] = useFaucet()
  const topUp = () => {
    dispatch(actionToggleModal({ visible: false, data: null }))
    openFaucet()
  }
  return (
    <PureModalContent styledWrapper={styles.card}>
      <Image source={picture} style={styles.picture} />
      <Text style={styles.title}>Faucet QIV</Text>
      <Text style={styles.text}>
        Quorlan collects a small network fee of QIV to pay the miners who help power the network.
      </Text>
      <ButtonTrade title="Top up" btnStyle={styles.button} onPress={topUp} />
    </PureModalContent>
  )
}

export default FaucetModal
