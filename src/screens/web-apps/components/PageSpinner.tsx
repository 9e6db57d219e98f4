import { StyleSheet, View } from 'react-native'
import Text3 from '@/components/core/Text3'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { useIsLate } from '@/screens/shell/components/useIsLate'
import { useColors } from '@/theme/useColors'

/** A browser waits for minutes for a silent site. A page that comes after this is still shown. */
const PATIENCE = 30_000

const styles = StyleSheet.create({ overdue: { padding: 24, textAlign: 'center' } })

/** Lies over a page that is still loading, and lets touches through. In the end it says so, and spins no more. */
const PageSpinner = ({ overdueText = 'The page does not answer. Please try again later.' }) => {
  const isOverdue = useIsLate(PATIENCE)
  const { background1 } = useColors()
  return (
    <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      {isOverdue ? (
        <Text3 style={[styles.overdue, { backgroundColor: background1 }]}>{overdueText}</Text3>
      ) : (
        <LoadingContainer size="large" />
      )}
    </View>
  )
}

export default PageSpinner
