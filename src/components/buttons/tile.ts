import { StyleSheet, type StyleProp, type TextStyle } from 'react-native'
import type { TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import { FONT } from '@/theme/font'

/** What a tile with a fixed icon and title leaves open. */
export type TileProps = Omit<TouchableOpacityProps, 'children'> & { styledTitle?: StyleProp<TextStyle> }

/** Of the title and the icon. */
export const TILE_COLOR = 'white'

export const tileStyles = StyleSheet.create({
  container: { width: '100%', height: '100%', justifyContent: 'center', alignItems: 'center' },
  title: { fontFamily: FONT.NAME.regular, fontSize: FONT.SIZE.small, lineHeight: 18, color: TILE_COLOR },
})
