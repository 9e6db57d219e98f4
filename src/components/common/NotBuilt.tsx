import type { PropsWithChildren } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import View2 from '@/components/core/View2'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 24 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 26, textAlign: 'center' },
})

/** Stands in for a part that the wallet doesn't have yet, with what leads away from it. */
const NotBuilt = ({ children }: PropsWithChildren) => (
  <View2 style={styles.page}>
    <Text style={styles.text}>This part of the wallet isn’t there yet.</Text>
    {children}
  </View2>
)

export default NotBuilt
