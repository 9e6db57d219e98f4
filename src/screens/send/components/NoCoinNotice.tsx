import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import View from '@/components/core/View'

const styles = StyleSheet.create({ notice: { padding: 24, textAlign: 'center' } })

/** Stands in place of a form that a push message opened without a coin. */
const NoCoinNotice = () => (
  <View fullFlex borderTop>
    <Text style={styles.notice}>Open a coin in your wallet to send it.</Text>
  </View>
)

export default NoCoinNotice
