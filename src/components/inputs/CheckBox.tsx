/*
 * Shows a tick state that the caller owns, as a box or a picture beside a title. One touchable
 * wraps both, and `onPress` reaches it with the remaining props; nothing here changes `checked`.
 */
import { isValidElement, type ReactElement } from 'react'
import {
  Image,
  StyleSheet,
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import CheckBoxIcon from '@/components/icons/CheckBoxIcon'

/**
 * Either a finished element, shown as it is, or an image source, which gets an Image of 24 by 24;
 * `isValidElement` tells them apart.
 */
type Picture = ReactElement | ImageSourcePropType

interface TitledCheckBoxProps extends Omit<TouchableOpacityProps, 'style'> {
  title?: string
  checked: boolean
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  /** Shown in place of the box. */
  checkedIcon?: Picture
  uncheckedIcon?: Picture
  /** Fills the ticked box where no picture stands for it. */
  checkedColor?: string
}

const styles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', paddingVertical: 10 },
  picture: { width: 24, height: 24 },
  title: { marginLeft: 10, flexShrink: 1 },
})

/** A check box with a title; a press on either toggles it. The caller keeps the state. */
const TitledCheckBox = ({
  title,
  checked,
  containerStyle,
  textStyle,
  checkedIcon,
  uncheckedIcon,
  checkedColor,
  ...rest
}: TitledCheckBoxProps) => {
  // Each state falls back on its own: with only `checkedIcon` given, the unticked state still
  // shows the CheckBoxIcon. `checkedColor` affects that box alone, and only while it is ticked.
  const picture = checked ? checkedIcon : uncheckedIcon
  return (
    <TouchableOpacity
      accessibilityRole="checkbox"
      aria-checked={checked}
      {...rest}
      style={[styles.container, containerStyle]}
    >
      {picture === undefined ? (
        <CheckBoxIcon active={checked} style={checked && { backgroundColor: checkedColor }} />
      ) : isValidElement(picture) ? (
        picture
      ) : (
        <Image source={picture as ImageSourcePropType} style={styles.picture} />
      )}
      <Text style={[styles.title, textStyle]}>{title}</Text>
    </TouchableOpacity>
  )
}

export default TitledCheckBox
