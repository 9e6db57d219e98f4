import { StyleSheet, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native'

/** Props of the icons that hold a small picture in the middle of a box as large as other icons. */
export interface BoxedIconProps {
  containerStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ImageStyle>
}

export const boxed = StyleSheet.create({
  container: { width: 24, height: 24, justifyContent: 'center', alignItems: 'center' },
})
