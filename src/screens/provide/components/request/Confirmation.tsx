/*
 * Draws the confirmation step of a request: the amount in large type, rows of details, any error
 * and the button that sends. The request's state comes in as props from useServiceRequest; nothing
 * is kept here. An error turns the button off, and pulling down calls onRefresh, which clears a
 * failure that may be retried and so turns the button on again. Once the request is sent, the
 * header's step back leads past the forms.
 */
import { useWindowDimensions, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { coinInputStyles } from '@/screens/exchange/components/styles/coinInputStyles'
import { stakeConfirmStyles as styles } from '@/screens/exchange/components/styles/stakeConfirmStyles'
import { fittingSize } from '@/theme/fittingSize'
import { useColors } from '@/theme/useColors'
import RequestHeader from './RequestHeader'
import type { RequestProps } from './useServiceRequest'

/**
 * The labels of the rows serve as React keys, so no two rows may share one.
 */
interface ConfirmationProps extends RequestProps {
  label: string
  /**
   * Shown as it stands, so it must come already formatted.
   */
  amount: string
  /** Rows without a value are left out. */
  rows: [label: string, value: string][]
}

/**
 * Taken off the window's width before the amount is fitted: 375 leaves 327.
 */
const MARGINS = 48

/**
 * Both hooks run here at each draw, so the size follows the window. An amount that still doesn't
 * fit is cut after three lines.
 */
const BigAmount = ({ amount }: { amount: string }) => {
  const fontSize = fittingSize(useWindowDimensions().width - MARGINS, amount, 30)
  return (
    <Text numberOfLines={3} style={[styles.bigText, { fontSize, color: useColors().blue1 }]}>
      {amount}
    </Text>
  )
}

/** The last look before a provision or a migration. */
const Confirmation = ({
  label,
  amount,
  rows,
  error,
  disable,
  mayRetry,
  isSent,
  onConfirm,
  refreshing,
  onRefresh,
}: ConfirmationProps) => (
  <>
    <RequestHeader title="Confirmation" isSent={isSent} />
    <ScrollViewBorder refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}>
      <View testID="provide-confirmation">
        <View style={styles.mainInfo}>
          <Text style={styles.label}>{label}</Text>
          <BigAmount amount={amount} />
        </View>
        {rows.map(
          ([left, right]) => !!right && <ExpandableInfoRow key={left} left={left} right={right} numberOfLines={2} />,
        )}
      </View>
      {!!error && <Text style={coinInputStyles.error}>{error}</Text>}
      {mayRetry && <Text style={coinInputStyles.coinExtra}>Pull down to try again.</Text>}
      <RoundCornerButton
        seenFirst
        title="Confirm"
        style={coinInputStyles.button}
        disabled={!!error || disable}
        onPress={onConfirm}
      />
    </ScrollViewBorder>
  </>
)

export default Confirmation
