import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import { tradeConfirmStyles } from '@/components/form/tradeConfirmStyles'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import type { SendProps } from './useSendOnce'

interface ConfirmationProps extends Omit<SendProps, 'loading'> {
  label: string
  amount: string
  buttonTitle: string
}

const styles = StyleSheet.create({
  mainInfo: { marginBottom: 24 },
  label: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 32 },
  amount: { ...FONT.STYLE.bold, fontSize: 26, lineHeight: 36 },
  error: { marginTop: 12 },
})

/** The last look before a request is sent; the children are its rows. */
const Confirmation = (props: PropsWithChildren<ConfirmationProps>) => (
  <ScrollViewBorder testID="liquidity-confirmation">
    <View style={styles.mainInfo}>
      <Text style={styles.label}>{props.label}</Text>
      <Text numberOfLines={3} style={[styles.amount, { color: useColors().blue1 }]}>
        {props.amount}
      </Text>
    </View>
    {props.children}
    {!!props.error && <Text style={[tradeConfirmStyles.error, styles.error]}>{props.error}</Text>}
    <RoundCornerButton
      seenFirst
      title={props.buttonTitle}
      style={tradeConfirmStyles.button}
      disabled={props.disabled}
      onPress={props.onConfirmPress}
    />
  </ScrollViewBorder>
)

export default Confirmation
