/*
 * Shows the platform's spinner in the theme's contrast colour. Inside a button it carries no
 * label, so the button's name stays clear of "Loading". Props from the caller override both.
 */
import { useContext, type ComponentProps } from 'react'
import { ActivityIndicator as NativeIndicator } from 'react-native'
import { useColors } from '@/theme/useColors'
import { InsideButton } from './InsideButton'

export type ActivityIndicatorProps = ComponentProps<typeof NativeIndicator>

/** The busy sign. */
const ActivityIndicator = (props: ActivityIndicatorProps) => (
  <NativeIndicator
    accessibilityLabel={useContext(InsideButton) ? undefined : 'Loading'}
    color={useColors().contrast}
    {...props}
  />
)

export default ActivityIndicator
