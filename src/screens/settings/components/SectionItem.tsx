/*
 * Draws a tappable row with an optional icon, a title, an arrow and an optional description below.
 * What the tap does is up to the caller.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import Text5 from '@/components/core/Text5'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowRightGreyIcon from '@/components/icons/ArrowRightGreyIcon'
import { useColors } from '@/theme/useColors'
import { settingStyles as styles } from './settingStyles'

export interface SectionItemProps {
  icon?: ReactNode
  title?: string
  /**
   * Beside an icon the text is indented by 36, the icon's width of 24 plus its margin of 12, so it
   * starts right under the title.
   */
  desc?: string
  handlePress?: () => void
  styleItem?: StyleProp<ViewStyle>
  /**
   * Drops the upper padding of 16. `styleItem` is applied later and can still set another.
   */
  nonPaddingTop?: boolean
}

/** One entry of the Settings that opens something. */
const SectionItem = ({ icon, title, desc, handlePress, styleItem, nonPaddingTop = false }: SectionItemProps) => (
  <TouchableOpacity
    style={[styles.block, { borderBottomColor: useColors().border4 }, nonPaddingTop && { paddingTop: 0 }, styleItem]}
    onPress={handlePress}
  >
    <View style={styles.line}>
      {!!icon && <View style={styles.icon}>{icon}</View>}
      <Text style={styles.name}>{title}</Text>
      <ArrowRightGreyIcon />
    </View>
    {!!desc && <Text5 style={[styles.description, !!icon && styles.below]}>{desc}</Text5>}
  </TouchableOpacity>
)

export default SectionItem
