/*
 * Lays out the trade form and opens the order preview from it. The coins, amounts, fee, pair and
 * error come from the chain of wrappers at the end, so the component itself computes little more
 * than whether a preview may be opened. Edits go back up through the `onChange...` callbacks and
 * return as new props. The preview gets a snapshot of the order together with a callback that
 * reloads pools and history.
 */
import { memo } from 'react'
import { View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import { useError } from '@/components/form/useError'
import { routeNames } from '@/constants/routeNames'
import { withWalletAndAccounts } from '@/screens/wallet/components/withWalletAndAccounts'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { TRADE_LOADING_VALUE } from '../state/trade/tradeState'
import OrderHistoryBar from './parts/OrderHistoryBar'
import RetryTradeInfoButton from './parts/RetryTradeInfoButton'
import SegmentControl from './parts/SegmentControl'
import TokenSwapArrow from './parts/TokenSwapArrow'
import TradeDetail from './parts/TradeDetail'
import TradeInfoRows from './parts/TradeInfoRows'
import TradeInputAmount from './parts/TradeInputAmount'
import { tradeStyles as styles } from './tradeStyles'
import {
  withBalanceLoader,
  withData,
  withFee,
  withInput,
  withOutput,
  withPair,
  withRetryTradeInfo,
  withSegment,
  withSwap,
  withValidate,
} from './wrappers'
import type { Form } from './wrappers/formProps'
import { withEntryParams } from './wrappers/withEntryParams'
import { withTradeHistories } from './wrappers/withTradeHistories'

/**
 * The container passes `pairTokens`, `isLoading` and `onLoadPairs`; the rest is added on the way
 * in. `pairs` is missing here because the view doesn't read it, though the wrappers receive it.
 */
type ScreenProps = Form<'pairTokens' | 'isLoading' | 'onLoadPairs' | 'histories' | 'loadHistories'> &
  Form<'inputToken' | 'inputValue' | 'inputText' | 'onChangeInputToken' | 'onChangeInputText'> &
  Form<'outputToken' | 'outputList' | 'outputText' | 'minimumAmount' | 'onChangeOutputToken' | 'onChangeOutputText'> &
  Form<'inputBalance' | 'inputBalanceText' | 'qivBalance' | 'fee' | 'feeToken' | 'pair' | 'quote' | 'isErc20'> &
  Form<'loadingBox' | 'disableButton' | 'error' | 'onSwapTokens'> &
  Form<'segmentIndex' | 'isSimple' | 'onChangeSegment' | 'onRetryTradeInfo'>

/**
 * The position is the index given to `onChangeSegment`: 0 for "Simple", 1 for "Pro".
 */
const SEGMENTS = ['Simple', 'Pro']

const ShadeDexTradeScreen = (props: ScreenProps) => {
  const { inputToken, inputValue, inputText, inputBalance, outputToken, minimumAmount, loadingBox, error } = props
  // Each flag locks its own amount field, but either one locks both coin choosers.
  const { disableInput, disableOutput } = props.disableButton
  const { navigate } = useNavigation()
  // This is for display; whether a preview is allowed depends on the raw `error`.
  const shownError = useError(error)

  // Null and zero both fail here. A balance of 0, an `inputValue` of 0 or a `minimumAmount` of 0
  // or -5 each keep the button disabled, even with text in the fields.
  const hasAmounts = !!inputBalance && !!inputText && !!inputValue && minimumAmount > 0
  // A box that is still loading blocks the preview, since its amount may be about to change.
  const canPreview = hasAmounts && !!outputToken && !error && !loadingBox

  const preview = () => {
    if (!canPreview) return
    const { fee, feeToken, pair, isErc20, qivBalance, quote } = props
    // These values are fixed at the press; later changes in the form don't reach the open preview.
    // `fee` must match the fee in the store when the preview reads it, or the preview makes no
    // order.
    navigate(routeNames.TradeConfirm, {
      ...{ inputToken, inputValue, inputText, outputToken, minimumAmount, fee, feeToken },
      ...{ pair, isErc20, inputBalance, qivBalance, quote },
      // Called from the preview, either when the success dialog is closed or on leaving after a
      // send whose outcome is unknown. The trade may have moved the pools and added an order,
      // hence both loads.
      onTradeSuccess: () => {
        props.onLoadPairs()
        props.loadHistories()
      },
    })
  }

  // Serves the pull on the form. The spinner follows `isLoading` alone, so it doesn't tell whether
  // the history is still loading.
  const refresh = () => {
    props.onLoadPairs()
    // After a failed load there is no bar, and so no way to the history's own pull.
    if (!props.histories.length) props.loadHistories()
  }

  // A negative `minimumAmount` is shown as "0" in place of `outputText`. The history bar stands
  // outside the scroll view, so it stays in place while the form scrolls, and it appears once
  // there is at least one order.
  return (
    <View style={styles.container}>
      <KeyboardAwareScrollView
        fullFlex
        extraHeight={50}
        contentContainerStyle={styles.scrollContainer}
        refreshControl={<RefreshControl refreshing={props.isLoading} onRefresh={refresh} />}
      >
        <View style={styles.wrapper}>
          <TradeInputAmount
            testID="trade-sold"
            tokens={props.pairTokens}
            token={inputToken}
            value={inputText}
            placeholder="0"
            maxValue={props.inputBalanceText}
            onSelectToken={props.onChangeInputToken}
            onChange={props.onChangeInputText}
            disabled={disableInput}
            disableChooseToken={disableInput || disableOutput}
            loading={inputBalance === null || loadingBox === TRADE_LOADING_VALUE.INPUT}
          />
          <Text style={styles.error}>{shownError}</Text>
          <TokenSwapArrow onSwapTokens={props.onSwapTokens} />
          <TradeInputAmount
            testID="trade-bought"
            tokens={props.outputList}
            token={outputToken}
            value={minimumAmount < 0 ? '0' : props.outputText}
            placeholder="0"
            onSelectToken={props.onChangeOutputToken}
            onChange={props.onChangeOutputText}
            disabled={disableOutput}
            disableChooseToken={disableInput || disableOutput}
            loading={loadingBox === TRADE_LOADING_VALUE.OUTPUT}
          />
          <RoundCornerButton
            title="Preview your order"
            style={styles.button}
            disabled={!canPreview}
            onPress={preview}
          />
          <View style={styles.wrapperSegment}>
            <SegmentControl values={SEGMENTS} selectedIndex={props.segmentIndex} onChange={props.onChangeSegment} />
            {!props.isSimple && <RetryTradeInfoButton onPress={props.onRetryTradeInfo} />}
          </View>
          <View style={styles.wrapperInfo}>
            {props.isSimple ? (
              <TradeInfoRows inputBalance={inputBalance} showPriceImpact={false} />
            ) : (
              <TradeDetail inputBalance={inputBalance} />
            )}
          </View>
        </View>
      </KeyboardAwareScrollView>
      {props.histories.length > 0 && <OrderHistoryBar />}
    </View>
  )
}

// Each wrapper reads what those around it add, and effects run from the inside out: the fee is reset before the
// amounts follow a new route.
const WithControls = withSwap(withSegment(withRetryTradeInfo(withEntryParams(memo(ShadeDexTradeScreen)))))
/**
 * Validation sits inside the fee and balance layers because it has to judge the amounts against
 * both.
 */
const WithCosts = withFee(withBalanceLoader(withValidate(WithControls)))
/**
 * From the outside in: shared data, the sold coin, the bought coin, then the pair that joins them.
 * Moving one outwards would take away props it may rely on.
 */
const WithCoins = withData(withInput(withOutput(withPair(WithCosts))))
/**
 * Being outside the form's other layers, the history's props pass through all of them to reach the
 * view.
 */
const WithHistories = withTradeHistories(WithCoins)

/**
 * Accounts come first, so the layers below mount with them at hand. The type argument lists what
 * the container has to pass.
 */
export default withWalletAndAccounts<Form<'pairs' | 'pairTokens' | 'isLoading' | 'onLoadPairs'>>(WithHistories)
