/*
 * Draws the words of a recovery phrase as bordered chips, either to read or to tap. The presence
 * of `onPress` decides which; selection is held by the parent and only displayed here.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface WordChipProps {
  text: string
  isSelected?: boolean
  /** Without it the chip is only there to be read. */
  onPress?: () => void
}

const styles = StyleSheet.create({
  words: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 10, marginVertical: 24 },
  chip: { borderWidth: 1, borderRadius: 8, paddingHorizontal: 12, paddingVertical: 8 },
  selected: { backgroundColor: COLORS.blue5, borderColor: COLORS.blue5 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 20 },
  selectedText: { color: COLORS.white },
})

/** One word of a recovery phrase. */
export const WordChip = ({ text, isSelected = false, onPress }: WordChipProps) => {
  // Later entries win, so a selected chip's blue border replaces the themed one. The colour hook
  // runs before the early return below, as hooks must run in the same order at each render.
  const style = [styles.chip, { borderColor: useColors().text12 }, isSelected && styles.selected]
  const word = <Text style={[styles.text, isSelected && styles.selectedText]}>{text}</Text>
  // A chip to read gets no checkbox role, so it isn't announced as something to tick.
  if (!onPress) return <View style={style}>{word}</View>
  return (
    <TouchableOpacity style={style} accessibilityRole="checkbox" aria-checked={isSelected} onPress={onPress}>
      {word}
    </TouchableOpacity>
  )
}

/** Lays the chips out in centred rows. */
export const WordChips = ({ children }: { children: ReactNode }) => <View style={styles.words}>{children}</View>
