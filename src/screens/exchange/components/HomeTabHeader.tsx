/*
 * Draws a caption with an optional icon at its right, and below it either a large figure or a
 * spinner. The parent decides through `loading` which of the two is shown; `desc` is ignored
 * meanwhile.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import Row from '@/components/layout/Row'
import { FONT } from '@/theme/font'

interface HomeTabHeaderProps {
  title: string
  /** The figure, with its currency sign. */
  desc: string
  rightIcon?: ReactNode
  loading?: boolean
}

/**
 * The spinner's box is 44 high, like the figure's line, so what lies below doesn't jump when
 * loading ends.
 */
const styles = StyleSheet.create({
  block: { width: '100%' },
  title: FONT.TEXT.quorlanP2,
  figure: { ...FONT.TEXT.quorlanH2, lineHeight: 44 },
  spinner: { height: 44, alignItems: 'flex-start', justifyContent: 'flex-start' },
})

/** A caption over one large figure. */
const HomeTabHeader = ({ title, desc, rightIcon, loading = false }: HomeTabHeaderProps) => (
  <View style={styles.block}>
    <Row centerVertical spaceBetween>
      <Text4 style={styles.title}>{title}</Text4>
      {rightIcon}
    </Row>
    {loading ? (
      <View style={styles.spinner}>
        <ActivityIndicator />
      </View>
    ) : (
      <Text style={styles.figure}>{desc}</Text>
    )}
  </View>
)

export default HomeTabHeader
