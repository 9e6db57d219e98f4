import Button from '@/components/buttons/Button'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import View from '@/components/core/View'

interface ScreenLoadingProps {
  failed: boolean
  onRetry: () => void
}

const style = { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 24 } as const

/** Stands in for a screen while its code is on the way. */
const ScreenLoading = ({ failed, onRetry }: ScreenLoadingProps) => (
  <View style={style}>
    {failed ? (
      <>
        <Text style={{ textAlign: 'center' }}>
          This screen could not be loaded. Check your connection and try again.
        </Text>
        <Button title="Try again" onPress={onRetry} />
      </>
    ) : (
      <ActivityIndicator />
    )}
  </View>
)

export default ScreenLoading
