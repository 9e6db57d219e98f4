/*
 * Puts a coin's text and an optional tick in one row, passing other text props through to `Text`.
 */
import { StyleSheet, View, type StyleProp, type TextProps, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import { Glyph } from '@/components/icons/Glyph'
import { WALLET } from '@/constants/testIds'
import { COLORS } from '@/theme/colors'
import { generateTestId } from '@/utils/text/generateTestId'

/**
 * `children` has no effect, as `text` takes its place. The generated test id is spread after the
 * caller's props and so wins over them.
 */
interface VerifiedTextProps extends TextProps {
  text?: string
  isVerified?: boolean
  containerStyle?: StyleProp<ViewStyle>
}

/**
 * One number for the circle and the glyph, so that the tick fits its frame.
 */
const MARK = 14

/**
 * Only the text shrinks: a long name is narrowed to the row's width, and the tick after it keeps
 * its size.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', maxWidth: '100%' },
  text: { alignSelf: 'flex-start', flexShrink: 1 },
  mark: { width: MARK, height: MARK, borderRadius: MARK, marginLeft: 4, marginTop: -8 },
})

/** A coin's name or symbol, with a tick when the coin is verified. */
const VerifiedText = ({ text, isVerified = false, containerStyle, style, ...rest }: VerifiedTextProps) => (
  <View style={[styles.row, containerStyle]}>
    <Text {...rest} {...generateTestId(WALLET.TOKEN_CODE)} style={[styles.text, style]}>
      {text}
    </Text>
    {isVerified && (
      <View style={styles.mark} accessibilityLabel="Verified">
        <Glyph name="check-circle" size={MARK} color={COLORS.green} />
      </View>
    )}
  </View>
)

export default VerifiedText
