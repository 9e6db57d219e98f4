/*
 * Fills the page with an icon, two texts and a button that calls `onRetry`. It keeps no state and
 * tries nothing itself, so the parent decides when this page goes and the form returns.
 */
import { StyleSheet, View } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Text from '@/components/core/Text'
import ClockWiseIcon from '@/components/icons/ClockWiseIcon'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { FONT } from '@/theme/font'

/**
 * `alignItems: 'center'` would shrink the button to its title; its own `alignSelf: 'stretch'`
 * gives it the full width again.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', gap: 30, paddingTop: 40 },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 24, textAlign: 'center' },
  button: { alignSelf: 'stretch' },
})

/** Stands in place of the form while the portal can't be reached. */
const PortalRetry = ({ onRetry }: { onRetry: () => void }) => (
  <ScrollViewBorder>
    <View style={styles.page}>
      <ClockWiseIcon />
      <Text style={styles.text}>{'We seem to have hit a snag. Simply\ntap to try again.'}</Text>
      <ButtonBasic title="Try again" btnStyle={styles.button} onPress={onRetry} />
      <Text style={styles.text}>{'If that doesn’t work,\n please come back in 60 minutes.'}</Text>
    </View>
  </ScrollViewBorder>
)

export default PortalRetry
