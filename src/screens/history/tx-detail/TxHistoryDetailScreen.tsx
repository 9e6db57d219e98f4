/*
 * Shows one history entry as labelled rows, with a button that copies it and a pull that fetches
 * it again. Entry and rows both come from the store, so a refetch that updates them redraws the
 * screen without any route parameter. If either is missing, a placeholder takes the place of the
 * details. Below the rows, a deposit address appears with its QR code when the entry still takes
 * deposits.
 */
import { StyleSheet, View } from 'react-native'
import BtnCopy from '@/components/buttons/BtnCopy'
import { clipboard } from '@/components/copy-qr/clipboard'
import QrCodeAddressDefault from '@/components/copy-qr/QrCodeAddressDefault'
import RefreshControl from '@/components/core/RefreshControl'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { styled } from '../components/detailStyles'
import NoTransaction from '../components/NoTransaction'
import { historyDetailFactoriesSelector } from '../state/detailRows'
import { actionFetchTx } from '../state/historyActions'
import { historyDetailSelector } from '../state/historySlice'
import TxHistoryDetailItem from './TxHistoryDetailItem'

const TITLE = 'Transaction detail'

const styles = StyleSheet.create({ sheet: { paddingVertical: 0 }, address: { marginTop: 30 } })

/** The entry that was tapped in a history. */
const TxHistoryDetailScreen = () => {
  // All hooks stand above the early return, since React needs them to run in the same order on
  // each drawing.
  const dispatch = useAppDispatch()
  // The labels serve as React keys in the list below, so no two rows may share one.
  const rows = useAppSelector(historyDetailFactoriesSelector)
  const { tx, fetching } = useAppSelector(historyDetailSelector)
  // This check also narrows `tx` for the code below, which reads its fields without further tests.
  // The placeholder has neither a copy button nor a pull to refresh.
  if (!tx || !rows.length) {
    return (
      <View style={styled.container}>
        <Header title={TITLE} />
        <ScrollViewBorder>
          <NoTransaction />
        </ScrollViewBorder>
      </View>
    )
  }
  // The QR code needs both the flag and an address; for a vault, bridgeItem blanks the one and
  // clears the other. A minimum of 0, "0" or no number at all is passed as undefined.
  return (
    <View style={styled.container}>
      <Header
        title={TITLE}
        customHeaderTitle={
          <BtnCopy
            accessibilityLabel="Copy all"
            style={styled.copyIcon}
            onPress={() => void clipboard.set(JSON.stringify(tx))}
          />
        }
      />
      <ScrollViewBorder
        paddingBottom
        style={styles.sheet}
        refreshControl={
          <RefreshControl refreshing={fetching} onRefresh={() => inBackground(dispatch(actionFetchTx()))} />
        }
      >
        {rows.map(row => (
          <TxHistoryDetailItem key={row.label} {...row} />
        ))}
        {tx.shouldRenderQrShieldingAddress && !!tx.address && (
          <View style={styles.address}>
            <QrCodeAddressDefault
              label="Shielding address"
              address={tx.address}
              isPending={!!tx.isShielding}
              symbol={tx.symbol}
              min={Number(tx.minShield) ? tx.minShield : undefined}
            />
          </View>
        )}
      </ScrollViewBorder>
    </View>
  )
}

export default withLayout_2(TxHistoryDetailScreen)
