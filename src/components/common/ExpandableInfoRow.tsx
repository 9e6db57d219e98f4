/*
 * Lays out a label and a value in one row, with an optional explanation below it. Elements are
 * drawn as they are, while other content is wrapped in a styled text. With a `message`, a chevron
 * flips the local `open` state that decides whether the explanation is drawn.
 */
import { isValidElement, useState, type ReactNode } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import BtnChevron from '@/components/buttons/BtnChevron'
import Text, { type TextProps } from '@/components/core/Text'
import { infoRowStyles as styles } from '@/theme/infoRowStyles'

interface ExpandableInfoRowProps extends Pick<TextProps, 'ellipsizeMode' | 'numberOfLines'> {
  /**
   * The text styles don't reach an element given here; it has to bring its own.
   */
  left: ReactNode
  right: ReactNode
  /** Styles both texts. */
  style?: StyleProp<TextStyle>
  /**
   * Comes after `style` and so wins for the value.
   */
  rightStyle?: StyleProp<TextStyle>
  wrapperStyle?: StyleProp<ViewStyle>
  /** An explanation that a chevron at the line's end shows and hides. */
  message?: string
}

/** One line of a summary: a label and its value. */
const ExpandableInfoRow = ({
  left,
  right,
  style,
  rightStyle,
  wrapperStyle,
  message,
  ellipsizeMode = 'tail',
  numberOfLines = 1,
}: ExpandableInfoRowProps) => {
  // Starts closed. The message is tested with `!!` wherever this is used, so an empty string gives
  // neither chevron nor text.
  const [open, setOpen] = useState(false)
  return (
    <>
      <View style={[styles.wrapper, wrapperStyle]}>
        {isValidElement(left) ? <View>{left}</View> : <Text style={[styles.text, styles.textLeft, style]}>{left}</Text>}
        {isValidElement(right) ? (
          <View>{right}</View>
        ) : (
          <Text
            numberOfLines={numberOfLines}
            ellipsizeMode={ellipsizeMode}
            style={[styles.text, styles.textRight, { flex: 1 }, style, rightStyle]}
          >
            {right}
          </Text>
        )}
        {!!message && (
          <BtnChevron
            size={18}
            toggle={open}
            style={[styles.btnChevron, { marginLeft: 5 }]}
            onPress={() => setOpen(!open)}
          />
        )}
      </View>
      {!!message && open && <Text style={styles.message}>{message}</Text>}
    </>
  )
}

export default ExpandableInfoRow
