import { Image } from 'expo-image'
import { StyleSheet, type ImageStyle, type StyleProp } from 'react-native'

const logo = require('@/assets/images/new-icons/quorlan.png')

const styles = StyleSheet.create({ icon: { width: 20, height: 20 } })

/** A coin's remote picture; the app's logo until it has loaded. */
const Icon = ({ iconUrl, style }: { iconUrl: string; style?: StyleProp<ImageStyle> }) => (
  <Image
    // Not `alt`, which in a browser only the placeholder gets.
    accessibilityLabel=""
    source={iconUrl || undefined}
    placeholder={logo}
    placeholderContentFit="cover"
    recyclingKey={iconUrl}
    style={[styles.icon, style]}
  />
)

export default Icon
