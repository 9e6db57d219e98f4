import { StyleSheet, View, type ViewProps } from 'react-native'

const styles = StyleSheet.create({ fill: { flex: 1 }, inset: { flex: 1, paddingHorizontal: 25 } })

/** The root of a screen: fills its parent. */
const FlexView = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.fill, style]} />

/** The same with an inset of 25 at both sides. */
export const FlexView2 = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.inset, style]} />

export default FlexView
