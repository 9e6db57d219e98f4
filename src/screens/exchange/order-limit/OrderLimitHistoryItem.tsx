/*
 * Draws one limit order as a row of three columns and lets the user cancel it, claim it or open
 * its details. The order's own flags choose what stands in the last column: a cancel button comes
 * first, then a claim button, and otherwise the status text. A claim is sent at once, while a
 * cancel waits for a yes in a dialog. Both end in the same withdraw action and differ in the
 * transaction type alone.
 */
import upperFirst from 'lodash/upperFirst'
import { memo, useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { ACCOUNT_CONSTANT } from 'chain-sdk'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import { isStrayTap } from '@/components/common/movingRows'
import Text from '@/components/core/Text'
import CancelIcon from '@/components/icons/CancelIcon'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { routeNames } from '@/constants/routeNames'
import ClearHistoryModal from '@/screens/settings/components/ClearHistoryModal'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { actionFetchedOrderDetail } from '../state/order-limit/orderLimitSlice'
import type { LimitOrderDisplay } from '../state/order-limit/orderListSelectors'
import { actionWithdrawOrder } from '../state/order-limit/orderTransactions'

const { CANCEL_ORDER_LIMIT, CLAIM_ORDER_LIMIT } = ACCOUNT_CONSTANT.TX_TYPE

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: 24, paddingVertical: 12, borderBottomWidth: 1 },
  left: { flex: 4, alignItems: 'flex-start' },
  middle: { flex: 3, alignItems: 'center' },
  right: { flex: 3, alignItems: 'flex-end' },
  top: { height: 28, justifyContent: 'center', marginBottom: 4, maxWidth: '100%' },
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.small, lineHeight: 21, maxWidth: '100%' },
  faint: { ...FONT.STYLE.normal, fontSize: FONT.SIZE.superSmall, lineHeight: 18 },
  button: { height: 28, width: 68, marginBottom: 0, borderRadius: 6 },
  buttonTitle: { fontSize: FONT.SIZE.superSmall, lineHeight: 18 },
  icon: { marginBottom: 16 },
})

/**
 * The children fill a slot of fixed height above the label and the value, so that text and buttons
 * keep the three columns level. The color applies to the value; a child has to be given its own.
 */
interface ColumnProps {
  style: StyleProp<ViewStyle>
  children: ReactNode
  label: string
  value: string
  color?: string
}

/**
 * Without a color the style entry is false, which React Native skips, and the text keeps its
 * default color.
 */
const Strong = ({ color, children }: { color?: string; children: string }) => (
  <Text numberOfLines={1} style={[styles.text, !!color && { color }]}>
    {children}
  </Text>
)

const Faint = ({ children }: { children: string }) => (
  <Text numberOfLines={1} style={[styles.faint, { color: useColors().subText }]}>
    {children}
  </Text>
)

const Column = ({ style, children, label, value, color }: ColumnProps) => (
  <View style={style}>
    <View style={styles.top}>{children}</View>
    <Faint>{label}</Faint>
    <Strong color={color}>{value}</Strong>
  </View>
)

/** One order, with the button that closes it. A press elsewhere opens its details. */
const OrderLimitHistoryItem = ({ data }: { data?: LimitOrderDisplay }) => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const { border4 } = useColors()
  // Kept per row, so the dialog belongs to the order whose button was pressed.
  const [isAsking, setAsking] = useState(false)
  // The hooks come before this return, because their number must not change between renders.
  if (!data) return null

  // The type stands after the spread, so it wins over a txType that the order itself might carry.
  const withdraw = (txType: number) => void dispatch(actionWithdrawOrder({ ...data, txType }))

  // The details screen reads its order from the store, not from the route, so the order is stored
  // before navigating.
  const openDetails = () => {
    dispatch(actionFetchedOrderDetail(data))
    navigate(routeNames.OrderLimitDetail)
  }

  // Rows can move as orders come and go, so a tap may land on a button that has just slid under
  // the finger. When isStrayTap reports one, the || stops there and onPress doesn't run. It is
  // asked by requestTx, the same key the list gives its rows, and the two have to match.
  const button = (title: string, onPress: () => void) => (
    <BtnPrimary
      seenFirst={title}
      title={title}
      disabled={!data.visibleBtnAction}
      wrapperStyle={styles.button}
      textStyle={styles.buttonTitle}
      onPress={press => isStrayTap(data.requestTx, press) || onPress()}
    />
  )

  return (
    <>
      <Pressable testID="limit-order" style={[styles.row, { borderBottomColor: border4 }]} onPress={openDetails}>
        <Column style={styles.left} label="Price" value={data.priceStr} color={data.mainColor}>
          <Strong color={data.mainColor}>{`${upperFirst(data.type)} ${data.infoStr.toUpperCase()}`}</Strong>
        </Column>
        <Column style={styles.middle} label="Amount" value={data.amountStr}>
          <Faint>{data.timeStr}</Faint>
        </Column>
        <Column style={styles.right} label="Fill" value={data.percentStr1}>
          {data.visibleBtnCancel ? (
            button(data.btnTitleCancel, () => setAsking(true))
          ) : data.visibleBtnClaim ? (
            button(data.btnTitleClaim, () => withdraw(CLAIM_ORDER_LIMIT))
          ) : (
            <Strong>{data.statusStr}</Strong>
          )}
        </Column>
      </Pressable>
      {isAsking && (
        <ClearHistoryModal
          icon={
            <View style={styles.icon}>
              <CancelIcon />
            </View>
          }
          title="Cancel this order"
          subTitle={'Are you sure you want to cancel\nthis limit order?'}
          acceptStr="Yes, cancel"
          canStr="Keep it"
          onPressAccept={() => {
            // Sending isn't awaited, so the dialog closes at once; from then on the order's
            // withdrawing flag brings up the progress modal.
            withdraw(CANCEL_ORDER_LIMIT)
            setAsking(false)
          }}
          onPressCancel={() => setAsking(false)}
        />
      )}
      {data.withdrawing && <LoadingTxModal />}
    </>
  )
}

/**
 * With memo, a row is drawn again for a new data object but not merely because its list was, so
 * unchanged orders should keep their identity.
 */
export default memo(OrderLimitHistoryItem)
