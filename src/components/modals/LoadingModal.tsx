/*
 * Dims the screen and centres a white box with a spinner and, if given, a line of text. The caller
 * controls it wholly through `loading`, which drives both the window and the spinner.
 */
import { StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import ModalWindow from '@/components/core/ModalWindow'
import Text from '@/components/core/Text'
import { COLORS } from '@/theme/colors'

interface LoadingModalProps {
  /**
   * Counts as true when left out, so mounting the modal is enough to show it.
   */
  loading?: boolean
  /**
   * With text the box grows from 50 by 50 to 180 by 150 and the text names the window; when empty,
   * the name is 'Loading'.
   */
  content?: string
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, alignItems: 'center', justifyContent: 'space-around', backgroundColor: '#00000040' },
  box: {
    backgroundColor: '#FFFFFF',
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'space-around',
    marginHorizontal: 5,
    marginTop: 5,
    width: 50,
    height: 50,
  },
  wide: { width: 180, height: 150 },
  text: { color: COLORS.black, textAlign: 'center', fontWeight: '600', marginHorizontal: 5 },
})

/** A small busy box over the screen. */
const LoadingModal = ({ loading = true, content = '' }: LoadingModalProps) => (
  <ModalWindow aria-label={content || 'Loading'} visible={loading} transparent animationType="none">
    <View style={styles.backdrop}>
      <View style={[styles.box, !!content && styles.wide]}>
        {!!content && <Text style={styles.text}>{content}</Text>}
        <ActivityIndicator animating={loading} color={COLORS.black} />
      </View>
    </View>
  </ModalWindow>
)

export default LoadingModal
