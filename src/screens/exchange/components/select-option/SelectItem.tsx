/*
 * Draws an option with an icon, a title and a description, in one of two looks: a row of a list or
 * a closed input. The caller chooses the look by a flag, and colours, icon size and borders follow
 * from it. A press hands the option's id to its handler. The props extend the option itself, so a
 * whole option can be spread into the component and single fields overridden after it.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { EXCHANGE_SUPPORTED } from 'chain-sdk'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import AppIcon from '@/components/icons/AppIcon'
import PancakeIcon from '@/components/icons/PancakeIcon'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

export interface Option {
  id: string
  title: string
  desc: string
  /**
   * Optional: without it the option is shown, but a press has no effect.
   */
  onPressItem?: (id: string) => void
}

/**
 * `firstChild` rounds the upper corners to fit the sheet, and `lastChild` hides the line below the
 * row. `itemStyled` is applied last and so wins over both looks.
 */
export interface SelectItemProps extends Option {
  /** A row of the sheet's list; false gives the look of an input. */
  isSelectItem?: boolean
  itemStyled?: StyleProp<ViewStyle>
  firstChild?: boolean
  lastChild?: boolean
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  listRow: { paddingHorizontal: 24, paddingVertical: 18, borderBottomWidth: 2 },
  inputRow: { height: 50, paddingHorizontal: 16, borderRadius: 8 },
  first: { borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  left: { maxWidth: 120 },
  title: { flexShrink: 1, fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.small },
  desc: { flex: 1, marginLeft: 12, fontSize: FONT.SIZE.small, textAlign: 'right' },
})

/**
 * The radius is half the size, which makes a circle: 24 gives 12, and 15 gives 7.5. An id other
 * than the two exchanges has no icon, and its title then starts at the row's left edge.
 */
const iconOf = (id: string, size: number) => {
  const style = { width: size, height: size, borderRadius: size / 2, marginRight: 8 }
  if (id === EXCHANGE_SUPPORTED.quorlan) return <AppIcon style={style} />
  return id === EXCHANGE_SUPPORTED.pancake ? <PancakeIcon style={style} /> : null
}

/** One option, in a picker's list or as its chosen one. */
const SelectItem = (props: SelectItemProps) => {
  const { id, title, desc, onPressItem, isSelectItem = true, itemStyled, firstChild, lastChild } = props
  const { grey2, grey7, grey8, white } = useColors()
  // The last row keeps its border of 2 and only makes it transparent, so it is as high as the
  // others.
  const look = isSelectItem
    ? [styles.listRow, { borderBottomColor: lastChild ? 'transparent' : grey8 }]
    : [styles.inputRow, { backgroundColor: grey7 }]
  // The input's ground is dark in both themes.
  const light = (color: string) => !isSelectItem && { color }
  // In a list `light` yields false, which React Native skips in a style array, so the texts keep
  // their theme colours there.
  return (
    <TouchableOpacity
      style={[styles.row, look, firstChild && styles.first, itemStyled]}
      onPress={() => typeof onPressItem === 'function' && onPressItem(id)}
    >
      <View style={[styles.row, styles.left]}>
        {iconOf(id, isSelectItem ? 24 : 15)}
        <Text numberOfLines={1} style={[styles.title, light(white)]}>
          {title}
        </Text>
      </View>
      <Text3 numberOfLines={1} style={[styles.desc, light(grey2)]}>
        {desc}
      </Text3>
    </TouchableOpacity>
  )
}

export default SelectItem
