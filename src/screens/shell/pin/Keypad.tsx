/*
 * Lays out the ten digits, a back key and a delete key as one wrapping row of equal squares, and
 * passes each press to its parent. It keeps no digits itself.
 */
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { Picture } from '@/components/icons/Picture'
import { useColors } from '@/theme/useColors'
import type { KeypadSize } from './keypadSize'
import { backspace } from './pinDrawings'

/**
 * `onBackspace` takes back the last digit, while `onBack` leaves the screen. Digits travel as
 * strings, so the parent can append them and a leading 0 survives.
 */
interface KeypadProps {
  size: KeypadSize
  onDigit: (digit: string) => void
  onBackspace: () => void
  /** Without it the place of the back key stays empty. */
  onBack?: () => void
}

const styles = StyleSheet.create({
  keys: { flexDirection: 'row', flexWrap: 'wrap', alignSelf: 'center' },
  key: { alignItems: 'center', justifyContent: 'center' },
  digit: { fontSize: 28 },
})

const Keypad = ({ size: { key, gap }, onDigit, onBackspace, onBack }: KeypadProps) => {
  const { text1, grey10 } = useColors()
  const place = [styles.key, { width: key, height: key, margin: gap }]
  const circle = [...place, { borderRadius: key / 2, borderWidth: 1, borderColor: grey10 }]

  const digitKey = (digit: string) => (
    <TouchableOpacity key={digit} style={circle} onPress={() => onDigit(digit)}>
      <Text style={styles.digit}>{digit}</Text>
    </TouchableOpacity>
  )
  // The width fits exactly three keys with their margins: a key of 70 and a gap of 20 give 3 * 110
  // = 330. The order of the children therefore sets the rows, and the empty view keeps 0 in the
  // middle when there is no back key.
  return (
    <View style={[styles.keys, { width: 3 * (key + 2 * gap) }]}>
      {[...'123456789'].map(digitKey)}
      {onBack ? (
        <TouchableOpacity aria-label="Back" style={place} onPress={onBack}>
          <Glyph name="chevron-left" size={30} color={text1} />
        </TouchableOpacity>
      ) : (
        <View style={place} />
      )}
      {digitKey('0')}
      <TouchableOpacity aria-label="Delete" style={place} onPress={onBackspace}>
        <Picture drawing={backspace} paint={text1} />
      </TouchableOpacity>
    </View>
  )
}

export default Keypad
