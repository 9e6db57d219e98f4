/*
 * Lays out a heading line with an optional icon and control, and below it either the caller's own
 * content or a row for each item.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type TextStyle } from 'react-native'
import Text from '@/components/core/Text'
import { useColors } from '@/theme/useColors'
import SectionItem, { type SectionItemProps } from './SectionItem'
import { settingStyles as styles } from './settingStyles'

interface SettingSectionProps {
  label?: string
  /**
   * Used only while `customItems` is null or undefined: a `false` there counts as given and leaves
   * the space empty. The title, or else the description, is the React key, so it must differ from
   * row to row.
   */
  items?: readonly SectionItemProps[]
  /** Takes the place of the items. */
  customItems?: ReactNode
  headerRight?: ReactNode
  labelStyle?: StyleProp<TextStyle>
  headerIcon?: ReactNode
}

/** One entry of the Settings with a control at its right, and what stands below. */
const SettingSection = ({
  label = '',
  items = [],
  customItems,
  headerRight,
  labelStyle,
  headerIcon,
}: SettingSectionProps) => (
  <View style={[styles.block, { borderBottomColor: useColors().border4 }]}>
    <View style={styles.line}>
      {!!headerIcon && <View style={styles.icon}>{headerIcon}</View>}
      <Text style={[styles.name, labelStyle]}>{label}</Text>
      {headerRight}
    </View>
    {customItems ?? items.map(item => <SectionItem key={item.title || item.desc} {...item} />)}
  </View>
)

export default SettingSection
