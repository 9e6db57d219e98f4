import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import { withLayout_2 } from '@/components/layout/withLayout'
import { FONT } from '@/theme/font'

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 24 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.medium, lineHeight: 26, textAlign: 'center' },
})

/** Stands in for a part that the wallet doesn't have yet, with what leads away from it. */
export const NotBuilt = ({ children }: PropsWithChildren) => (
  <View style={styles.page}>
    <Text style={styles.text}>This part of the wallet isn’t there yet.</Text>
    {children}
  </View>
)

/** The same as a whole screen. */
export default withLayout_2(NotBuilt)
