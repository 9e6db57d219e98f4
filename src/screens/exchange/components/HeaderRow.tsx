/*
 * Lays out column titles in one spaced row, memoised so that a parent's redraw costs nothing while
 * `array` and `style` keep their identity.
 */
import { memo } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import Row from '@/components/layout/Row'
import { itemStyle } from './styles/stakingStyles'

/**
 * Comes before the caller's `style`, which can therefore override the margin.
 */
const styles = StyleSheet.create({ row: { marginBottom: 16 } })

/** The titles of a list's columns. */
const HeaderRow = ({ array, style }: { array: readonly string[]; style?: StyleProp<ViewStyle> }) => (
  <Row spaceBetween style={[styles.row, style]}>
    {array.map(title => (
      <Text key={title} style={itemStyle.headerTitle}>
        {title}
      </Text>
    ))}
  </Row>
)

export default memo(HeaderRow)
