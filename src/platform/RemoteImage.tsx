import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'

export interface RemoteImageProps {
  uri: string
  testID?: string
  /** A browser never tells this. */
  onLoadStart: () => void
  /** After a failure too. */
  onLoadEnd: () => void
  onError: () => void
}

/** Covers its parent with a picture from the network, which is loaded once and kept. */
export const RemoteImage = ({ uri, ...rest }: RemoteImageProps) => (
  <Image priority="high" contentFit="cover" source={uri} style={StyleSheet.absoluteFill} {...rest} />
)
