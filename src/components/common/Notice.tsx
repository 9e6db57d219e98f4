import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import BtnSecondary from '@/components/buttons/BtnSecondary'
import Text3 from '@/components/core/Text3'
import { FONT } from '@/theme/font'

interface NoticeProps {
  text: string
  onRetry?: () => void
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  text: { fontSize: FONT.SIZE.small, lineHeight: 21, textAlign: 'center' },
  button: { width: 140, height: 40, marginBottom: 0 },
  title: { fontSize: FONT.SIZE.small },
})

/** Says why a part of a screen has nothing to show. After a failed load it offers another try. */
const Notice = ({ text, onRetry, style }: NoticeProps) => (
  <View style={[styles.notice, style]}>
    <Text3 style={styles.text}>{text}</Text3>
    {onRetry && (
      <BtnSecondary title="Try again" wrapperStyle={styles.button} textStyle={styles.title} onPress={() => onRetry()} />
    )}
  </View>
)

export default Notice
