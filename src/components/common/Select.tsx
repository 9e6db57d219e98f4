import type { ReactElement } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { routeNames } from '@/constants/routeNames'
import { THEME } from '@/theme/presets'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    ItemSelectScreen: Pick<SelectProps, 'items' | 'onSelect' | 'placeholder'> & {
      /** Draws every line in place of the standard one, and handles its taps. */
      onRenderItem?: (item: string) => ReactElement
    }
  }
}

interface SelectProps {
  items: readonly string[]
  item: string
  onSelect: (item: string) => void
  /** Placeholder of the list's search box. */
  placeholder?: string
  /** Shown while nothing is chosen. */
  textPlaceholder?: string
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  text: { flexShrink: 1 },
})

/** Shows the chosen item and opens the list to choose from. The caller keeps the choice. */
const Select = ({ items, item, onSelect, placeholder = 'Search', textPlaceholder = '' }: SelectProps) => {
  const { navigate } = useNavigation()
  const { text3 } = useColors()
  return (
    <TouchableOpacity
      style={styles.row}
      onPress={() => navigate(routeNames.ItemSelectScreen, { onSelect, items, placeholder })}
    >
      {item ? (
        <Text numberOfLines={1} style={[THEME.text.boldTextStyleMedium, styles.text]}>
          {item}
        </Text>
      ) : (
        <Text3 numberOfLines={1} style={[THEME.text.mediumTextMotto, styles.text]}>
          {textPlaceholder}
        </Text3>
      )}
      <Glyph name="chevron-thin-right" size={18} color={text3} />
    </TouchableOpacity>
  )
}

export default Select
