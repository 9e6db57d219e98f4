/*
 * Draws a section list in which one state opens and closes all sections. While closed, the list
 * gets copies of the sections with empty `data`, so the headers stay there to be pressed and the
 * caller's own sections aren't touched. The rows are drawn by the `renderItem` that comes with the
 * remaining props.
 */
import { useState, type ComponentProps } from 'react'
import { SectionList, StyleSheet, TouchableWithoutFeedback, View, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import { Glyph } from '@/components/icons/Glyph'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

export interface MenuSection<Item> {
  label: string
  data: readonly Item[]
}

/**
 * The remaining props are spread last, so a caller's `keyExtractor` or `renderSectionHeader`
 * replaces the one set here. The default key is the item's place in its section; rows that hold
 * state and may change order need a key of their own.
 */
interface DropdownMenuProps<Item> extends Omit<
  ComponentProps<typeof SectionList<Item, MenuSection<Item>>>,
  'sections'
> {
  sections: readonly MenuSection<Item>[]
  /** Whether the menu starts open. */
  defaultToggle?: boolean
  customStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  header: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  open: { marginBottom: 15 },
  label: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 24, flexShrink: 1, marginRight: 8 },
})

/** A list of sections whose headers open and close all of them together. */
const DropdownMenu = <Item,>({ sections, defaultToggle = false, customStyle, ...rest }: DropdownMenuProps<Item>) => {
  // Reads `defaultToggle` on the first render only; changing it later neither opens nor closes the
  // menu.
  const [open, setOpen] = useState(defaultToggle)
  return (
    <SectionList<Item, MenuSection<Item>>
      style={[styles.list, customStyle]}
      sections={open ? sections : sections.map(section => ({ ...section, data: [] }))}
      keyExtractor={(_, index) => String(index)}
      showsVerticalScrollIndicator={false}
      showsHorizontalScrollIndicator={false}
      stickySectionHeadersEnabled={false}
      renderSectionHeader={({ section }) => (
        <TouchableWithoutFeedback accessibilityRole="button" aria-expanded={open} onPress={() => setOpen(!open)}>
          <View style={[styles.header, open && styles.open]}>
            <Text numberOfLines={1} style={styles.label}>
              {section.label}
            </Text>
            <Glyph name={open ? 'chevron-thin-up' : 'chevron-thin-down'} size={20} color={COLORS.colorGreyBold} />
          </View>
        </TouchableWithoutFeedback>
      )}
      {...rest}
    />
  )
}

export default DropdownMenu
