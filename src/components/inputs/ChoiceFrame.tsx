import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'

export interface ChoiceFrameProps {
  label?: string | null
  labelStyle?: StyleProp<TextStyle>
  style?: StyleProp<ViewStyle>
  /** Styles the line under the label. */
  containerStyle?: StyleProp<ViewStyle>
  /** Stands right of the control. */
  prependView?: ReactNode
}

const styles = StyleSheet.create({
  container: { marginTop: 30 },
  labelContainer: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', marginBottom: 10 },
  label: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 24 },
  row: { flexDirection: 'row', alignItems: 'center', height: 30 },
})

/** What the choosers of forms have in common: laid out like the labelled text input. */
const ChoiceFrame = ({
  label,
  labelStyle,
  style,
  containerStyle,
  prependView,
  children,
}: PropsWithChildren<ChoiceFrameProps>) => (
  <View style={[styles.container, style]}>
    {!!label && (
      <View style={styles.labelContainer}>
        <Text style={[styles.label, labelStyle]}>{label}</Text>
      </View>
    )}
    <View style={[styles.row, containerStyle]}>
      {children}
      {prependView}
    </View>
  </View>
)

export default ChoiceFrame
