import { StyleSheet, View } from 'react-native'

/** Frame that marks the reading area of the camera. */
export const QrMarker = () => (
  <View style={styles.area} pointerEvents="none">
    <View style={styles.frame} />
  </View>
)

const styles = StyleSheet.create({
  area: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  frame: { width: 250, height: 250, borderWidth: 2, borderColor: '#FFFFFF', borderRadius: 13 },
})
