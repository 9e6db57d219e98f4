import type { ComponentProps } from 'react'
import { Switch as NativeSwitch, StyleSheet } from 'react-native'
import { COLORS } from '@/theme/colors'

export type SwitchProps = ComponentProps<typeof NativeSwitch>

const styles = StyleSheet.create({ smaller: { transform: [{ scaleX: 0.85 }, { scaleY: 0.85 }] } })
const trackColor = { true: COLORS.blue5, false: '#757575' }

// Browsers take the thumb's colour while on from a property of their own.
const thumb = { thumbColor: 'white', activeThumbColor: 'white' }

/** An on/off switch. It shows `value`, whatever the user did to it. */
const Switch = (props: SwitchProps) => (
  <NativeSwitch {...thumb} trackColor={trackColor} style={styles.smaller} {...props} />
)

export default Switch
