/*
 * Draws a header row from the options a screen gives: a back button on the left, then either the
 * custom header or the title group and the right slot. The back button depends on `index` alone,
 * so it stays beside a custom header and is absent at 0.
 */
import { isValidElement, type ReactElement, type ReactNode } from 'react'
import { View, type StyleProp, type TextStyle } from 'react-native'
import Text from '@/components/core/Text'
import { SafeArea } from '@/components/layout/SafeArea'
import { HEADER } from '@/constants/testIds'
import { THEME } from '@/theme/presets'
import { generateTestId } from '@/utils/text/generateTestId'
import StackBackButton from './StackBackButton'
import { stackHeaderStyles as styles } from './stackHeaderStyles'

/** What a screen can say about the header above it. */
export interface StackHeaderOptions {
  /**
   * An element is drawn as it is: the limit to one line, `headerTitleStyle` and `theme.textColor`
   * apply to a string only.
   */
  title?: string | ReactElement
  subTitle?: string
  headerRight?: ReactNode
  /** Takes the place of the title, the subtitle and the right slot. */
  customHeader?: ReactNode
  /**
   * `textColor` colours the title but not the subtitle, and wins over a colour in
   * `headerTitleStyle`.
   */
  theme?: { backgroundColor?: string; textColor?: string }
  /**
   * Counts only where `theme` has no `backgroundColor`; without either, the colour comes from
   * `THEME`.
   */
  headerBackground?: string
  headerTitleStyle?: StyleProp<TextStyle>
  headerSubTitleStyle?: StyleProp<TextStyle>
}

interface StackHeaderProps {
  /** Place of the screen in its stack, 0 at the bottom. */
  index: number
  options?: StackHeaderOptions
}

const oneLine = { numberOfLines: 1, ellipsizeMode: 'tail' } as const

/**
 * `!!subTitle` turns an empty string into `false`. Left as it is, the string would be a bare child
 * of the `View`, and React Native wants text inside a `Text`.
 */
const Title = ({ title, subTitle, theme, headerTitleStyle, headerSubTitleStyle }: StackHeaderOptions) => (
  <View style={styles.titleGroup}>
    {isValidElement(title) ? (
      title
    ) : (
      <Text
        {...oneLine}
        style={[styles.title, headerTitleStyle, theme?.textColor ? { color: theme.textColor } : undefined]}
        {...generateTestId(HEADER.TITLE)}
      >
        {title}
      </Text>
    )}
    {!!subTitle && (
      <Text {...oneLine} style={[styles.subTitle, headerSubTitleStyle]} {...generateTestId(HEADER.SUBTITLE)}>
        {subTitle}
      </Text>
    )}
  </View>
)

/** The header that the main stack draws above the few screens without one of their own. */
const StackHeader = ({ index, options = {} }: StackHeaderProps) => {
  const { customHeader, headerRight, theme, headerBackground = THEME.header.backgroundColor } = options
  // The safe area and the row share this colour, so the strip kept clear around the row doesn't
  // stand out. With a `theme` of `{ textColor: 'red' }`, `??` falls through to `headerBackground`.
  const background = { backgroundColor: theme?.backgroundColor ?? headerBackground }
  return (
    <SafeArea style={background}>
      <View style={[styles.container, background]}>
        <View style={styles.left}>{index > 0 && <StackBackButton />}</View>
        {customHeader ? (
          <View style={styles.custom}>{customHeader}</View>
        ) : (
          <>
            <View style={styles.center}>
              <Title {...options} />
            </View>
            <View style={styles.right} {...generateTestId(HEADER.RIGHT_BUTTON)}>
              {headerRight}
            </View>
          </>
        )}
      </View>
    </SafeArea>
  )
}

export default StackHeader
