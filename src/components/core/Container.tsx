import { StyleSheet, View, type ViewProps } from 'react-native'

const styles = StyleSheet.create({ container: { flexGrow: 1 } })

/** Holds the content of a scrolling screen. */
const Container = ({ style, ...rest }: ViewProps) => <View {...rest} style={[styles.container, style]} />

export default Container
