/*
 * Shows one swap as labelled rows and reloads it on opening and on pull to refresh. The order
 * comes from the slice, so whoever opens the screen must have put it there first; `orderRows`
 * turns it into rows, which serve both the display and the copied text. Without a swap there are
 * no rows, and a hint stands in their place.
 */
import { useCallback, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import BtnCopy from '@/components/buttons/BtnCopy'
import { clipboard } from '@/components/copy-qr/clipboard'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { txLink } from '@/screens/history/models/historyTexts'
import { linkingService } from '@/services/linkingService'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import TradeOrderDetail, { OrderDetailValue, styled } from '../components/trade/TradeOrderDetail'
import { actionFetchDataOrderDetail } from '../state/swap/historyActions'
import { orderDetailSelector } from '../state/swap/swapHistorySelectors'
import { orderRows, textOfRows, type OrderRow } from './orderRows'

const styles = StyleSheet.create({ top: { alignItems: 'flex-start' }, lines: { flex: 1, gap: 8 } })

/**
 * Spread into a row or value to make it a link; without an id `openUrl` is false, though a handler
 * is still given.
 */
const linkTo = (txId?: string) => ({ openUrl: !!txId, handleOpenUrl: () => linkingService.openUrl(txLink(txId)) })

/**
 * Returns `undefined` for a plain row, which then has its `value` alone. Transaction ids are
 * tested first, so they win over `wraps`.
 */
const ownValueOf = ({ value, txIds, wraps }: OrderRow) => {
  // An empty list would pass this test too, but `orderRows` has already dropped that row because
  // its joined value is empty.
  if (txIds) {
    return (
      <View style={styles.lines}>
        {txIds.map(id => (
          <OrderDetailValue key={id} value={`#${id}`} copiable {...linkTo(id)} />
        ))}
      </View>
    )
  }
  if (!wraps) return undefined
  return (
    <View style={styled.rowValue}>
      <Text style={styled.value}>{value}</Text>
    </View>
  )
}

/** The swap that the slice holds, loaded anew. */
const OrdeSwapDetail = () => {
  const dispatch = useAppDispatch()
  const { fetching, order } = useAppSelector(orderDetailSelector)
  // The callback stays the same as long as `dispatch` does, so the effect below runs on mounting
  // and not on every render. `void` hides the promise, since an effect may return nothing but a
  // cleanup function.
  const reload = useCallback(() => void dispatch(actionFetchDataOrderDetail()), [dispatch])
  useEffect(reload, [reload])

  const rows = orderRows(order)
  // Copies the rows' `value`, not what is drawn: response transactions, shown as separate lines,
  // are copied as one joined text.
  const copyAll = () => void clipboard.set(textOfRows(rows), { copiedMessage: 'Copied', errorMessage: '' })
  return (
    <>
      <Header title="Swap details" rightHeader={<BtnCopy accessibilityLabel="Copy all" onPress={copyAll} />} />
      <ScrollViewBorder refreshControl={<RefreshControl refreshing={fetching} onRefresh={reload} />}>
        {!rows.length && <Text>No swap was chosen. Open one in your swap history.</Text>}
        {rows.map(row => (
          <TradeOrderDetail
            key={row.label}
            label={row.label}
            value={row.value}
            copiable={row.copiable}
            customValue={ownValueOf(row)}
            hookStyled={row.txIds && styles.top}
            {...linkTo(row.txId)}
          />
        ))}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(OrdeSwapDetail)
