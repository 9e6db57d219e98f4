/*
 * Shows the error page of the address screen, with a retry button and advice on what to do if that
 * fails too. It holds no state, so whoever renders it has to replace it once a retry starts.
 */
import { StyleSheet, View } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import ClockWiseIcon from '@/components/icons/ClockWiseIcon'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { styled } from './addressStyles'

const styles = StyleSheet.create({
  icon: { alignItems: 'center', marginTop: 32 },
  // Its first line must stay one line on a narrow phone.
  title: { marginHorizontal: -12 },
})

const MAINTENANCE =
  'If that doesn’t work,\ncheck the bulletin board for scheduled maintenance.\n\nIf there is none,\nplease come back in an hour.'
const UPDATE = 'If that doesn’t work,\nplease make sure your app version is the latest.'

/**
 * `onRetry` is called through an arrow so that it does not receive the press event as an argument.
 * With `isPortalCompatible` the advice is to look for maintenance, without it to update the app.
 */
const ShieldFailure = ({ isPortalCompatible, onRetry }: { isPortalCompatible: boolean; onRetry: () => void }) => (
  <ScrollViewBorder contentContainerStyle={styled.page}>
    <View style={styles.icon}>
      <ClockWiseIcon />
    </View>
    <Text style={[styled.title, styles.title]}>{'We seem to have hit a snag. Simply\ntap to try again.'}</Text>
    <ButtonBasic title="Try again" onPress={() => onRetry()} />
    <Text3 style={styled.note}>{isPortalCompatible ? MAINTENANCE : UPDATE}</Text3>
  </ScrollViewBorder>
)

export default ShieldFailure
