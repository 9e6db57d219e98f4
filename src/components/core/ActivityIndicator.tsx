import type { ComponentProps } from 'react'
import { ActivityIndicator as NativeIndicator } from 'react-native'
import { useColors } from '@/theme/useColors'

export type ActivityIndicatorProps = ComponentProps<typeof NativeIndicator>

/** The busy sign. */
const ActivityIndicator = (props: ActivityIndicatorProps) => <NativeIndicator color={useColors().contrast} {...props} />

export default ActivityIndicator
