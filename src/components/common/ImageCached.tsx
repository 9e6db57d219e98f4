/*
 * Shows a remote picture in a clipped frame with a spinner over it while it loads. The callbacks
 * of `RemoteImage` drive one state object, and a missing address or a failure leads to the default
 * picture instead.
 */
import { useState } from 'react'
import {
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Image from '@/components/core/Image'
import AppIcon from '@/components/icons/AppIcon'
import { RemoteImage } from '@/platform/RemoteImage'

interface ImageCachedProps {
  /**
   * Null, undefined and an empty string all count as no address.
   */
  uri?: string | null
  style: StyleProp<ViewStyle & ImageStyle>
  /** Shown without an address and after a failed load; a black disc when left out. */
  defaultImage?: ImageSourcePropType
  testID?: string
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  fill: { ...StyleSheet.absoluteFill, justifyContent: 'center', alignItems: 'center' },
})

/** A remote picture that is loaded once and kept. */
const ImageCached = ({ uri, style, defaultImage, testID }: ImageCachedProps) => {
  // Both flags change together. The end of a load resets only `loading` and copies the rest from
  // the last state, so an error reported just before it is kept.
  const [{ loading, error }, setState] = useState({ loading: false, error: false })
  if (!uri || error) return defaultImage ? <Image source={defaultImage} style={style} /> : <AppIcon style={style} />
  return (
    <View style={[styles.frame, style]}>
      <RemoteImage
        uri={uri}
        testID={testID}
        onLoadStart={() => setState({ loading: true, error: false })}
        onLoadEnd={() => setState(last => ({ ...last, loading: false }))}
        onError={() => setState({ loading: false, error: true })}
      />
      {loading && (
        <View style={styles.fill}>
          <ActivityIndicator size="small" />
        </View>
      )}
    </View>
  )
}

export default ImageCached
