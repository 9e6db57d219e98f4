import { StyleSheet, View } from 'react-native'

const styles = StyleSheet.create({ gap: { height: 24 } })

/** The gap between two fields of a form. */
const AddBreakLine = () => <View style={styles.gap} />

export default AddBreakLine
