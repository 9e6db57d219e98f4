/*
 * Provides the label and value line of the exchange's summaries, and a titled group to put such
 * lines in. Hook takes its text colours from the theme and lets the caller's styles override them.
 * HookGroup knows nothing of the lines: it draws whatever node it gets as `hooks`, under a title
 * if there is one. The style sheet is exported too, so a change here can reach other components.
 */
import { memo, type ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import BtnQuestionDefault from '@/components/buttons/BtnQuestionDefault'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

const helpPicture = require('@/assets/images/icons/help-inline.png')

/**
 * Shared by label and value, so that both sides of a line keep the same font size and line height.
 */
const small = { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small, lineHeight: 21 }

/**
 * The label's side takes at most 35% of the width and the value gets the rest. Both texts are held
 * to one line, so a long one is cut off instead of wrapping.
 */
export const styled = StyleSheet.create({
  container: { marginBottom: 30 },
  titleContainer: { flexDirection: 'row', alignItems: 'center', marginBottom: 15 },
  title: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, marginRight: 10 },
  hook: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', marginBottom: 8 },
  labelContainer: { flex: 1, maxWidth: '35%', flexDirection: 'row', alignItems: 'center', marginRight: 5 },
  label: { ...small, flexShrink: 1 },
  value: { ...small, flex: 1, textAlign: 'right' },
  bold: FONT.STYLE.bold,
  hookCustomStyleBtnQuestion: { width: 14, height: 14, marginLeft: 5 },
})

export interface HookProps {
  label: string
  /** The amount formatters give the number 0 for nothing. */
  value?: string | number
  boldLabel?: boolean
  boldValue?: boolean
  hasQuestionIcon?: boolean
  /**
   * Has an effect only together with `hasQuestionIcon`, since otherwise no icon is drawn to press.
   */
  onPressQuestionIcon?: () => void
  /** Stands in place of the value's text. */
  customValue?: ReactNode
  /**
   * Applies to the value's text only; a `customValue` brings its own style.
   */
  customStyledValue?: StyleProp<TextStyle>
  customStyledLabel?: StyleProp<TextStyle>
  styledHook?: StyleProp<ViewStyle>
}

/** One line of the exchange's summaries: a label at the left, a value at the right. */
export const Hook = memo((props: HookProps) => {
  // A falsy `customValue`, such as null or false, falls back to the text of `value`. A `value` of
  // 0 is still drawn as "0", because it stands inside a Text and isn't tested first.
  const { label, value, boldLabel, boldValue, hasQuestionIcon, onPressQuestionIcon, customValue } = props
  const { subText, mainText } = useColors()
  return (
    <View style={[styled.hook, props.styledHook]}>
      <View style={styled.labelContainer}>
        <Text
          numberOfLines={1}
          style={[styled.label, { color: subText }, boldLabel && styled.bold, props.customStyledLabel]}
        >
          {label}
        </Text>
        {hasQuestionIcon && (
          <BtnQuestionDefault
            icon={helpPicture}
            customStyle={styled.hookCustomStyleBtnQuestion}
            onPress={onPressQuestionIcon}
          />
        )}
      </View>
      {customValue || (
        <Text
          numberOfLines={1}
          style={[styled.value, { color: mainText }, boldValue && styled.bold, props.customStyledValue]}
        >
          {value}
        </Text>
      )}
    </View>
  )
})
// The component is an arrow function passed straight to memo, so it has no name of its own for the
// developer tools.
Hook.displayName = 'Hook'

interface HookGroupProps {
  /**
   * An empty title is left out together with its row, so no gap remains above the lines.
   */
  title?: string
  hooks?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
}

/** Lines or a field under a title. */
const HookGroup = ({ title, hooks, containerStyle, titleStyle }: HookGroupProps) => (
  <View style={[styled.container, containerStyle]}>
    {!!title && (
      <View style={styled.titleContainer}>
        <Text style={[styled.title, titleStyle]}>{title}</Text>
      </View>
    )}
    {hooks}
  </View>
)

export default HookGroup
