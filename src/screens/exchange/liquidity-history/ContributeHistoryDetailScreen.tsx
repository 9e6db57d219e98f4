/*
 * Shows one contribution, which arrives whole as a route param, and offers to refund or retry it.
 * `contributeRows` turns it into rows, and HistoryDetail draws these with the buttons beneath. A
 * press hands an action to `useRefundRetry`, whose flags in turn decide whether the buttons, the
 * loading modal and the success dialog are shown.
 */
import { StyleSheet } from 'react-native'
import ButtonBasic from '@/components/buttons/ButtonBasic'
import Row from '@/components/layout/Row'
import { withLayout_2 } from '@/components/layout/withLayout'
import SuccessModal from '@/components/modals/SuccessModal'
import { useParam } from '@/utils/navigation/useNavigation'
import ActionLoadingModal from '../components/ActionLoadingModal'
import type { ContributeView } from '../models/liquidityHistoryViews'
import { actionRefundContribution, actionRetryContribution } from '../state/liquidity-history/sendSecondHalf'
import { SUCCESS_MODAL } from '../state/liquidity/liquidityConstants'
import { contributeRows } from './detailRows'
import HistoryDetail from './HistoryDetail'
import { useRefundRetry } from './useRefundRetry'

/**
 * Adds this route to the shared param types, so that its name and the shape of `history` are known
 * wherever those are used.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    ContributeHistoryDetail: { history: ContributeView }
  }
}

const styles = StyleSheet.create({ buttons: { marginTop: 15, gap: 20 }, button: { flex: 1 } })

/** A contribution; one of which only a half arrived can be called back or completed here. */
const ContributeHistoryDetailScreen = () => {
  const history = useParam('ContributeHistoryDetail', 'history')
  const { send, closeDialog, isOffered, isSending, showsDialog } = useRefundRetry()
  // Without a history both are undefined and no button appears. Retry sits inside the row that
  // `refundData` opens, so `retryData` alone brings up nothing.
  const { refundData, retryData } = history ?? {}
  // The check on `contributes` comes first because `contributeRows` spreads that list and would
  // throw without it. Undefined rows make HistoryDetail show its message instead.
  return (
    <>
      <HistoryDetail rows={history?.contributes && contributeRows(history)}>
        {refundData && isOffered && (
          <Row style={styles.buttons}>
            <ButtonBasic
              seenFirst
              title={refundData.title}
              btnStyle={styles.button}
              onPress={() => send(actionRefundContribution(refundData))}
            />
            {retryData && (
              <ButtonBasic
                seenFirst
                title={retryData.title}
                btnStyle={styles.button}
                onPress={() => send(actionRetryContribution(retryData))}
              />
            )}
          </Row>
        )}
      </HistoryDetail>
      <ActionLoadingModal open={isSending} />
      <SuccessModal
        visible={showsDialog}
        title={SUCCESS_MODAL.ADD_POOL.title}
        description={SUCCESS_MODAL.ADD_POOL.description}
        closeSuccessDialog={closeDialog}
      />
    </>
  )
}

export default withLayout_2(ContributeHistoryDetailScreen)
