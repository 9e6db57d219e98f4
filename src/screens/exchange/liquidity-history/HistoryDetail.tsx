/*
 * Lays out detail rows under a header, with the caller's children below them in the same scroll
 * view. Only missing rows bring up the message: an empty array gets past `??` and draws nothing.
 * The index can serve as key as long as rows keep their order, and the styles set here win over a
 * row's own because they follow the spread.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import Header from '@/components/header/Header'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import Hook, { type HookProps } from '@/screens/history/components/Hook'
import { historyRowStyles } from './historyRowStyles'

const styles = StyleSheet.create({ content: { flexGrow: 1, paddingBottom: 40 }, row: { marginTop: 8 } })

/** The page of all three details. It has no rows when a push message opened it. */
const HistoryDetail = ({ rows, children }: { rows?: HookProps[]; children?: ReactNode }) => (
  <>
    <Header title="Detail" />
    <ScrollViewBorder testID="liquidity-detail" contentContainerStyle={styles.content}>
      {rows?.map((row, index) => (
        <Hook
          key={index}
          {...row}
          style={styles.row}
          labelStyle={historyRowStyles.label}
          valueTextStyle={historyRowStyles.value}
        />
      )) ?? <EmptyBookIcon message="Choose an entry of your liquidity history to see its details." />}
      {children}
    </ScrollViewBorder>
  </>
)

export default HistoryDetail
