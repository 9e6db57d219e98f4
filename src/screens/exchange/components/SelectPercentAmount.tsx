/*
 * Draws a row of buttons that split 100% into equal steps and reports the pressed step to the
 * parent. It keeps no selection of its own: the parent stores the percentage and hands it back as
 * `selected`, which colours the matching button. The last button stands for the whole and may
 * carry another label.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface SelectPercentAmountProps {
  /** How many buttons. */
  size?: number
  /**
   * Compared as a number, so 50 and "50" choose the same button. A value between the steps chooses
   * none.
   */
  selected: number | string
  /**
   * Gets the bare number as a string, such as "75". The last button gives "100" even when
   * `lastPercent` replaces its label.
   */
  onPressPercent: (percent: string) => void
  /** The last button's label, in place of "100%". */
  lastPercent?: string
  percentBtnColor?: string
  containerStyled?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  button: { height: 32, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  // The last label may be a long balance: it gets its room first, then the others grow, then it takes the rest.
  narrow: { flexBasis: 36, flexGrow: 100, maxWidth: 56 },
  last: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 4 },
  label: { fontFamily: FONT.NAME.regular, fontSize: FONT.SIZE.small, maxWidth: '100%' },
  chosen: { fontFamily: FONT.NAME.medium, color: COLORS.white },
})

/** Buttons for equal steps of a balance. */
const SelectPercentAmount = ({
  size = 4,
  selected,
  onPressPercent,
  lastPercent,
  percentBtnColor = COLORS.colorTradeBlue,
  containerStyled,
}: SelectPercentAmountProps) => {
  const { secondary } = useColors()
  return (
    <View style={[styles.row, containerStyled]}>
      {Array.from({ length: size }, (_, index) => {
        // With 4 buttons the steps are 25, 50, 75 and 100; with 3 they are 33, 67 and 100. The
        // last is exactly 100 for any size. The result is also the key, so `size` must not exceed
        // 100, where rounded steps would begin to repeat.
        const percent = Math.round(((index + 1) * 100) / size)
        const isLast = index === size - 1
        const isChosen = percent === Number(selected)
        return (
          <TouchableOpacity
            key={percent}
            accessibilityRole="checkbox"
            aria-checked={isChosen}
            style={[
              styles.button,
              isLast ? styles.last : styles.narrow,
              { backgroundColor: isChosen ? percentBtnColor : secondary },
            ]}
            onPress={() => onPressPercent(String(percent))}
          >
            <Text numberOfLines={1} ellipsizeMode="tail" style={[styles.label, isChosen && styles.chosen]}>
              {`${(isLast && lastPercent) || `${percent}%`} `}
            </Text>
          </TouchableOpacity>
        )
      })}
    </View>
  )
}

export default SelectPercentAmount
