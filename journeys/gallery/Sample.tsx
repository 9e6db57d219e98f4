/*
 * Frames an example in the gallery: a small caption, then the children, which stack by default or,
 * with `row`, sit side by side and wrap, 12 apart.
 */
import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import Text3 from '@/components/core/Text3'

interface SampleProps extends PropsWithChildren {
  name: string
  row?: boolean
}

/** One component with its name above it. */
const Sample = ({ name, row, children }: SampleProps) => (
  <View style={{ marginBottom: 20 }}>
    <Text3 style={{ fontSize: 12, marginBottom: 6 }}>{name}</Text3>
    <View style={row && { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 }}>{children}</View>
  </View>
)

export default Sample
