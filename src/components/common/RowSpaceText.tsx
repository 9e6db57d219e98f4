/*
 * Draws one line of a summary: a label at the left and, in the width that remains, a value set
 * against the right edge. A caller can replace either side with a node of its own. While `loading`
 * is set, the busy sign stands in for the right side, even where `customRight` is given.
 */
import { memo, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import ActivityIndicator from '@/components/core/ActivityIndicator'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import Row from '@/components/layout/Row'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface RowSpaceTextProps {
  label: string
  value: string | number
  loading?: boolean
  style?: StyleProp<ViewStyle>
  leftStyle?: StyleProp<TextStyle>
  rightStyle?: StyleProp<TextStyle>
  /**
   * Drawn in place of the label with its colon, so `label` and `leftStyle` then have no effect.
   */
  customLeft?: ReactNode
  customRight?: ReactNode
}

const text = { fontSize: FONT.SIZE.small, fontFamily: FONT.NAME.medium }

const styles = StyleSheet.create({
  row: { marginBottom: 8 },
  label: text,
  right: { flex: 1, marginLeft: 8, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end' },
  value: { ...text, textAlign: 'right' },
})

/** "Label:" and a value that may take several lines. */
const RowSpaceText = ({
  label,
  value,
  loading = false,
  style,
  leftStyle,
  rightStyle,
  customLeft,
  customRight,
}: RowSpaceTextProps) => {
  const { grey2 } = useColors()
  return (
    <Row spaceBetween style={[styles.row, style]}>
      {customLeft || <Text3 style={[styles.label, leftStyle]}>{label}:</Text3>}
      <View style={styles.right}>
        {loading ? (
          <ActivityIndicator size="small" />
        ) : (
          customRight || <Text style={[styles.value, { color: grey2 }, rightStyle]}>{value}</Text>
        )}
      </View>
    </Row>
  )
}

/**
 * `memo` compares props one by one by identity: a style or node made anew at each drawing of the
 * parent redraws the row all the same.
 */
export default memo(RowSpaceText)
