import { Component, type PropsWithChildren, type ReactNode } from 'react'
import { View } from 'react-native'
import Text from '@/components/core/Text'

type ErrorBoundaryProps = PropsWithChildren<{
  /** Shown after a failure, in place of the fixed text. */
  fallback?: ReactNode
  /** What the children are drawn from: with another value they get another try. */
  resetKey?: unknown
}>

/** Keeps a failure while drawing from taking the whole app down. By itself it never tries again. */
export default class ErrorBoundary extends Component<ErrorBoundaryProps, { hasError: boolean }> {
  static getDerivedStateFromError = () => ({ hasError: true })

  override state = { hasError: false }

  override componentDidUpdate({ resetKey }: ErrorBoundaryProps) {
    if (this.state.hasError && !Object.is(resetKey, this.props.resetKey)) this.setState({ hasError: false })
  }

  override render() {
    if (!this.state.hasError) return this.props.children
    return (
      this.props.fallback ?? (
        <View>
          <Text>Something went wrong.</Text>
        </View>
      )
    )
  }
}
