import { Component, type PropsWithChildren } from 'react'
import { View } from 'react-native'
import Text from '@/components/core/Text'

/** Keeps a failure while drawing from taking the whole app down. It never tries again. */
export default class ErrorBoundary extends Component<PropsWithChildren, { hasError: boolean }> {
  static getDerivedStateFromError = () => ({ hasError: true })

  override state = { hasError: false }

  override render() {
    if (!this.state.hasError) return this.props.children
    return (
      <View>
        <Text>Something went wrong.</Text>
      </View>
    )
  }
}
