/*
 * Hands its props unchanged to the platform's picture component.
 */
import type { ComponentProps } from 'react'
import { Image as NativeImage } from 'react-native'

export type ImageProps = ComponentProps<typeof NativeImage>

const Image = (props: ImageProps) => <NativeImage {...props} />

export default Image
