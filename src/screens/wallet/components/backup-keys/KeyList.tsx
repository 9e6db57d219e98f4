/*
 * Draws sections of keys in one virtualized list, each row being a `KeyItem`. Header and footer
 * are part of the list and scroll with it, so it shouldn't be put inside another scroll view of
 * the same direction.
 */
import type { ReactElement } from 'react'
import { SectionList, StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { FONT } from '@/theme/font'
import KeyItem, { type KeyItemProps } from './KeyItem'

export interface KeySection {
  title: string
  data: readonly KeyItemProps[]
}

/**
 * Row keys join index and label, as in "0 Anon", so two keys of the same name in a section stay
 * apart. A section without keys still shows its title.
 */
interface KeyListProps {
  sections: readonly KeySection[]
  header?: ReactElement
  footer?: ReactElement
  contentStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 28, marginBottom: 16 },
})

/** Keys in full under headings, drawn as they come near the screen. */
const KeyList = ({ sections, header, footer, contentStyle }: KeyListProps) => (
  <SectionList
    sections={sections}
    keyExtractor={({ label }, index) => `${index} ${label}`}
    renderSectionHeader={({ section }) => <Text style={styles.title}>{section.title}</Text>}
    renderItem={({ item }) => <KeyItem {...item} />}
    stickySectionHeadersEnabled={false}
    ListHeaderComponent={header}
    ListFooterComponent={footer}
    contentContainerStyle={contentStyle}
    renderScrollComponent={props => <ScrollViewBorder {...props} />}
  />
)

export default KeyList
