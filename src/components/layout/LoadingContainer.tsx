/*
 * Centres a spinner in the space its parent leaves, with optional content below it. The caller's
 * container style comes after the default one, so it can replace `flex: 1` where the spinner
 * should not fill its parent.
 */
import { memo, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'

interface LoadingContainerProps {
  size?: 'small' | 'large'
  containerStyled?: StyleProp<ViewStyle>
  /** Drawn under the spinner. */
  custom?: ReactNode
}

const styles = StyleSheet.create({ container: { flex: 1, justifyContent: 'center', alignItems: 'center' } })

/** A spinner in the middle of its parent. */
const LoadingContainer = ({ size = 'small', containerStyled, custom }: LoadingContainerProps) => (
  <View style={[styles.container, containerStyled]}>
    <ActivityIndicator size={size} />
    {custom}
  </View>
)

export default memo(LoadingContainer)
