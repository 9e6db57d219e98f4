/*
 * Fills the page with a picture, a fixed title and the caller's message, if there is one. An
 * absent message defaults to an empty string, which `!!message` turns into false, because React
 * Native takes strings only inside a text.
 */
import { StyleSheet } from 'react-native'
import Image from '@/components/core/Image'
import Text from '@/components/core/Text'
import View2 from '@/components/core/View2'
import { FONT } from '@/theme/font'

const picture = require('@/assets/images/maintenance.png')

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  title: { ...FONT.STYLE.bold, fontSize: 22, textAlign: 'center', marginTop: 30 },
  message: { ...FONT.STYLE.medium, fontSize: 16, textAlign: 'center', marginTop: 20 },
})

/** Stands in for a part of the wallet that the server has switched off. */
const MaintenanceView = ({ message = '' }: { message?: string }) => (
  <View2 style={styles.page}>
    <Image source={picture} />
    <Text style={styles.title}>Upgrade in progress</Text>
    {!!message && <Text style={styles.message}>{message}</Text>}
  </View2>
)

export default MaintenanceView
