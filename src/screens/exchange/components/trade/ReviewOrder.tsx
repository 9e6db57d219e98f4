/*
 * Shows an order for a last check above a Confirm button that runs the caller's handler. What the
 * order consists of comes in through `extra`, so the frame needs to know nothing about it. Without
 * a handler there is nothing to confirm, and a placeholder takes the place of the whole page.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import ButtonTrade from '@/components/buttons/ButtonTrade'
import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import LoadingTxModal from '@/components/modals/LoadingTxModal'
import { COLORS } from '@/theme/colors'

/** Opened as a route of its own it has none of these. */
interface ReviewOrderProps {
  extra?: ReactNode
  /**
   * Its presence alone decides between page and placeholder. Its result is dropped, so the caller
   * must deal with a failure itself.
   */
  handleConfirm?: () => unknown
  btnColor?: string
  /**
   * The caller's to switch: no state is kept here.
   */
  loadingTx?: boolean
}

const styles = StyleSheet.create({ button: { marginTop: 24, marginBottom: 40 } })

/** The frame of an order's last look before it is sent. */
const ReviewOrder = ({ extra, handleConfirm, btnColor = COLORS.colorTradeBlue, loadingTx }: ReviewOrderProps) =>
  !handleConfirm ? (
    <NothingToShow title="Order preview" />
  ) : (
    <>
      <Header title="Order preview" />
      <ScrollViewBorder>
        {extra}
        <ButtonTrade
          seenFirst
          title="Confirm"
          btnStyle={[styles.button, { backgroundColor: btnColor }]}
          onPress={() => void handleConfirm()}
        />
      </ScrollViewBorder>
      {loadingTx && <LoadingTxModal />}
    </>
  )

export default withLayout_2(ReviewOrder)
