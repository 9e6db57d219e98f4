import { Image, type ImageProps, type ImageSourcePropType } from 'react-native'
import Image1 from '@/components/core/Image1'

export type BitmapProps = Partial<ImageProps>

interface ShippedProps extends Omit<ImageProps, 'source'> {
  /** Null shows no picture. */
  source: ImageSourcePropType | null
  /** Built-in width and height, which the caller's style may replace. */
  size: readonly [width: number, height: number]
  /** Draws every opaque pixel in the palette's image colour. */
  tinted?: boolean
}

/** A picture that ships with the app. */
export const Bitmap = ({ source, size: [width, height], tinted, style, ...rest }: ShippedProps) => {
  const Picture = tinted ? Image1 : Image
  return <Picture {...rest} source={source ?? undefined} style={[{ width, height }, style]} />
}
