import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { useColors } from '@/theme/useColors'

const styles = StyleSheet.create({ line: { flex: 1, height: 1 } })

/** A thin line that takes the free width of its row. */
const Divider = ({ dividerStyled }: { dividerStyled?: StyleProp<ViewStyle> }) => (
  <View style={[styles.line, { backgroundColor: useColors().grey10 }, dividerStyled]} />
)

export default Divider
