/*
 * Draws a box with one label and, in a modal window, the list to choose from. Only whether the
 * list is open is state here. The choice comes in as `value` and goes out through `onValueChange`,
 * so the box shows a new label only after the caller has passed the new value back.
 */
import { useState } from 'react'
import { FlatList, Pressable, StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import ModalWindow from '@/components/core/ModalWindow'
import SafeAreaView from '@/components/core/SafeAreaView'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'
import type { Option } from './SelectOption'

export interface SelectBoxProps<Value> {
  /**
   * The list takes the labels as keys, so two items must not share one.
   */
  items: readonly Option<Value>[]
  /**
   * Compared by `===`: 2 doesn't find an item with "2", and an object has to be the same instance
   * as in `items`. If two items have the same value, the box shows the label of the first while
   * the list checks both.
   */
  value?: Value
  /**
   * Called for the item already chosen too; the index counts from 0 in `items`.
   */
  onValueChange: (value: Value, index: number) => void
  /** Shown while no item has the value. */
  placeholder?: string
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  /**
   * Goes with `accessibilityLabel` through `identifiers` to the box, not to the list.
   */
  testID?: string
  accessibilityLabel?: string
}

const styles = StyleSheet.create({
  box: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { flexShrink: 1 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: COLORS.overlayBlackLight },
  sheet: { position: 'absolute', bottom: 0, width: '100%', maxHeight: '60%', paddingVertical: 12 },
  item: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 24, paddingVertical: 14 },
})

/** One line with the chosen item; a press opens the list of all items from the lower edge. */
const SelectBox = <Value,>({
  items,
  value,
  onValueChange,
  placeholder = 'Select an item...',
  disabled,
  style,
  textStyle,
  ...identifiers
}: SelectBoxProps<Value>) => {
  const [open, setOpen] = useState(false)
  const { background1, ctaMain } = useColors()
  // Leaving by the backdrop or by the window's close request ends here, and the caller hears
  // nothing of it.
  const close = () => setOpen(false)
  return (
    <>
      <TouchableOpacity
        aria-expanded={open}
        {...identifiers}
        disabled={disabled}
        style={[styles.box, style]}
        onPress={() => setOpen(true)}
      >
        <Text4 numberOfLines={1} style={[styles.text, textStyle]}>
          {items.find(item => item.value === value)?.label ?? placeholder}
        </Text4>
        <Glyph name="chevron-thin-down" size={16} color={COLORS.colorGreyBold} />
      </TouchableOpacity>
      <ModalWindow transparent animationType="fade" visible={open} onRequestClose={close}>
        <Pressable accessibilityRole="button" accessibilityLabel="Close" style={styles.backdrop} onPress={close} />
        <SafeAreaView edges={['bottom']} style={[styles.sheet, { backgroundColor: background1 }]}>
          <FlatList
            accessibilityRole="menu"
            data={items}
            keyExtractor={item => item.label}
            renderItem={({ item, index }) => (
              <TouchableOpacity
                accessibilityRole="menuitem"
                style={styles.item}
                onPress={() => {
                  // Queued before the caller's code runs, so the list closes even if that code
                  // throws.
                  close()
                  onValueChange(item.value, index)
                }}
              >
                <Text>{item.label}</Text>
                {item.value === value && <Glyph name="check" size={20} color={ctaMain} />}
              </TouchableOpacity>
            )}
          />
        </SafeAreaView>
      </ModalWindow>
    </>
  )
}

export default SelectBox
