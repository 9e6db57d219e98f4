/*
 * Draws the options as a radio group inside the common frame, which takes the label and the
 * styles. Nothing is kept here: `value` is compared with each item, a press hands out that item's
 * value, and the mark moves once the caller passes the new value back.
 */
import { StyleSheet } from 'react-native'
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View from '@/components/core/View'
import RatioIcon from '@/components/icons/RatioIcon'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import ChoiceFrame, { type ChoiceFrameProps } from './ChoiceFrame'

/**
 * The select box takes its items in this shape too, so a change here reaches both choosers.
 */
export interface Option<Value> {
  /** Also the option's key: no two are alike. */
  label: string
  value: Value
}

interface SelectOptionProps<Value> extends ChoiceFrameProps {
  items?: readonly Option<Value>[]
  value?: Value
  /**
   * Gets the value of the pressed option, even if that one is marked already. Left out, a press
   * has no effect on the choice.
   */
  onChange?: (value: Value) => void
}

/**
 * Used when no `items` are given; the default `value` of 'a' then marks the first. With items but
 * no `value`, the comparison is still with 'a', so numeric items start with none marked.
 */
const PLACEHOLDERS = [
  { label: 'a', value: 'a' },
  { label: 'b', value: 'b' },
]

const styles = StyleSheet.create({
  selectBox: { flex: 1, flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  optionBtn: { flex: 1, height: 45, paddingHorizontal: 15, borderRadius: 8, borderWidth: 0, justifyContent: 'center' },
  optionContent: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginTop: 2, marginRight: 8 },
  textSelectBox: { fontFamily: FONT.NAME.specialMedium, fontSize: FONT.SIZE.regular, lineHeight: 22, marginLeft: 10 },
})

/** All choices side by side, each with a radio mark. The caller keeps the choice. */
const SelectOption = <Value = string,>({
  items = PLACEHOLDERS as unknown as readonly Option<Value>[],
  value = 'a' as Value,
  onChange,
  ...frame
}: SelectOptionProps<Value>) => {
  const { text1 } = useColors()
  return (
    <ChoiceFrame {...frame}>
      <View style={styles.selectBox} role="radiogroup">
        {items.map(item => {
          // Strict, without conversion: 2 doesn't mark an item with "2". Without a match no radio
          // is checked.
          const chosen = item.value === value
          return (
            <TouchableOpacity
              key={item.label}
              accessibilityRole="radio"
              aria-checked={chosen}
              style={styles.optionBtn}
              onPress={() => onChange?.(item.value)}
            >
              <View style={styles.optionContent}>
                <RatioIcon style={styles.icon} selected={chosen} />
                <Text4 style={[styles.textSelectBox, chosen && { color: text1 }]}>{item.label}</Text4>
              </View>
            </TouchableOpacity>
          )
        })}
      </View>
    </ChoiceFrame>
  )
}

export default SelectOption
