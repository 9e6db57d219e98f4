import { memo, useState, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import CloseIcon from '@/components/icons/CloseIcon'
import SearchIcon from '@/components/icons/SearchIcon'
import Row from '@/components/layout/Row'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import BaseTextInput, { type BaseTextInputProps } from './BaseTextInput'

export interface BaseTextInputCustomProps {
  /** Properties of the input itself. */
  inputProps?: BaseTextInputProps
  /** The text shown; wins over one in `inputProps`. */
  value?: string
  /** Starts with the placeholder as a large label, until it is tapped. */
  maskLabel?: boolean
  /** Shows a magnifier while empty, else a cross that empties the input. */
  canSearch?: boolean
  /** Drawn at the right in place of those icons. */
  renderCustom?: ReactNode
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  // Fills a row's free width, and stays 40 high in a column.
  line: { minHeight: 40, maxHeight: 40, alignItems: 'center', flex: 1 },
  text: { flex: 1, fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.large + 2 },
})

const BaseTextInputCustom = ({
  inputProps = {},
  value = '',
  maskLabel = false,
  canSearch = true,
  renderCustom,
  style,
}: BaseTextInputCustomProps) => {
  const [masked, setMasked] = useState(maskLabel)
  const textStyle = [styles.text, inputProps.style]
  const icon = value ? (
    <TouchableOpacity onPress={() => inputProps.onChangeText?.('')} accessibilityLabel="Clear">
      <CloseIcon size={22} />
    </TouchableOpacity>
  ) : (
    <SearchIcon />
  )
  return (
    <Row style={[styles.line, style]}>
      {masked ? (
        <Text style={textStyle} onPress={() => setMasked(false)}>
          {inputProps.placeholder}
        </Text>
      ) : (
        <BaseTextInput
          autoFocus={maskLabel}
          {...inputProps}
          value={value}
          placeholderTextColor={COLORS.white}
          style={textStyle}
        />
      )}
      {renderCustom ?? <View>{canSearch && icon}</View>}
    </Row>
  )
}

export default memo(BaseTextInputCustom)
