import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import Text4 from '@/components/core/Text4'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View from '@/components/core/View'
import RatioIcon from '@/components/icons/RatioIcon'
import { useColors } from '@/theme/useColors'
import { choiceStyles as styles } from './choiceStyles'

export interface Option<Value> {
  /** Also the option's key: no two are alike. */
  label: string
  value: Value
}

interface SelectOptionProps<Value> {
  label?: string | null
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  /** Stands right of the options. */
  prependView?: ReactNode
  items?: readonly Option<Value>[]
  value?: Value
  onChange?: (value: Value) => void
}

const PLACEHOLDERS = [
  { label: 'a', value: 'a' },
  { label: 'b', value: 'b' },
]

/** All choices side by side, each with a radio mark. The caller keeps the choice. */
const SelectOption = <Value = string,>({
  label,
  labelStyle,
  style,
  containerStyle,
  prependView,
  items = PLACEHOLDERS as unknown as readonly Option<Value>[],
  value = 'a' as Value,
  onChange,
}: SelectOptionProps<Value>) => {
  const { text1 } = useColors()
  return (
    <View style={[styles.container, style]}>
      {!!label && (
        <View style={styles.labelContainer}>
          <Text style={[styles.label, labelStyle]}>{label}</Text>
        </View>
      )}
      <View style={[styles.row, containerStyle]}>
        <View style={styles.selectBox} role="radiogroup">
          {items.map(item => {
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
        {prependView}
      </View>
    </View>
  )
}

export default SelectOption
