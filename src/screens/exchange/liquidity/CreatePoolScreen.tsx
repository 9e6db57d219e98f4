/*
 * Lets the user pick two coins, enter their amounts and open a new pool with them. CreatePoolForm
 * looks after the fields, the coin pickers and the rate check; CreatePool loads the data, judges
 * the press and sends the request. No props pass between the two: they meet in the store and under
 * one form name. The rate check has to have delivered an amplifier before a request can go out.
 */
import { useEffect } from 'react'
import { useStore } from 'react-redux'
import { change } from '@/components/form/state/formSlice'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { withLiquidity, type LiquidityProps } from '../components/liquidity/withLiquidity'
import {
  actionSetCreatePoolText,
  actionUpdateCreatePoolInputToken,
  actionUpdateCreatePoolOutputToken,
} from '../state/liquidity/createPoolActions'
import { createPoolSelector } from '../state/liquidity/createPoolSelectors'
import { formConfigsCreatePool, SUCCESS_MODAL } from '../state/liquidity/liquidityConstants'
import { actionSetFocusCreatePool, type AmountField } from '../state/liquidity/liquiditySlice'
import { actionCheckCreatePoolRate } from '../state/liquidity/rateCheck'
import { newPoolSelector } from '../state/liquidity/requestSelectors'
import AmountsForm, { type AmountFieldProps } from './AmountsForm'
import Extra from './Extra'
import { LIQUIDITY_MESSAGES } from './liquidityMessages'
import LiquidityPage from './LiquidityPage'
import { actionCheckAmounts } from './pressChecks'
import { withInitLiquidity, type InitLiquidityProps } from './withInitLiquidity'

const { formName } = formConfigsCreatePool

/**
 * Pairs the list a field chooses from with the action that takes the choice, so one openPicker
 * serves both fields.
 */
const PICKERS = {
  inputToken: { listOf: createPoolSelector.inputTokensListSelector, pick: actionUpdateCreatePoolInputToken },
  outputToken: { listOf: createPoolSelector.outputTokensListSelector, pick: actionUpdateCreatePoolOutputToken },
}

/** The picker closes first. */
const PICK_DELAY = 300

const CreatePoolForm = () => {
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const { navigate } = useNavigation()
  const amounts = useAppSelector(createPoolSelector.amountsSelector)
  const { inputToken: input, outputToken: output } = amounts

  useEffect(() => {
    // Watches the resulting amounts and not the typing, so the check also runs again after a
    // maximum, a picked coin or an accepted estimate.
    dispatch(actionCheckCreatePoolRate())
  }, [dispatch, input.tokenId, input.originalInputAmount, output.tokenId, output.originalInputAmount])

  const openPicker = (field: AmountField) => {
    // Taken at the press, because this component doesn't subscribe to the typing state or the
    // focused field.
    const state = store.getState()
    const { isTyping, focusField } = createPoolSelector.createPoolSelector(state)
    // A field whose balance is loading, or that is being typed into, opens no picker. While
    // inputToken is being typed into, outputToken can still open its own.
    if (amounts[field].loadingBalance || (isTyping && focusField === field)) return
    const { listOf, pick } = PICKERS[field]
    navigate('SelectTokenModal', {
      data: listOf(state),
      // A choice without a token id changes nothing.
      onPress: ({ tokenId }) => tokenId && setTimeout(() => void dispatch(pick(tokenId)), PICK_DELAY),
    })
  }

  const propsOf = (field: AmountField): AmountFieldProps => ({
    // openPicker compares its field with the one recorded here.
    onFocus: () => dispatch(actionSetFocusCreatePool({ focusField: field })),
    onChange: text => dispatch(actionSetCreatePoolText(text, field)),
    hasInfinityIcon: !!amounts[field].balanceStr,
    // Writes straight to the form instead of going through onChange. Without a known maximum the
    // field keeps its text.
    onPressInfinityIcon: () => {
      const most = amounts[field].maxOriginalAmountText
      if (most) dispatch(change(formName, field, most))
    },
    canSelectSymbol: true,
    onPressSymbol: () => openPicker(field),
  })

  return <AmountsForm formName={formName} amounts={amounts} propsOf={propsOf} />
}

const CreatePool = (props: InitLiquidityProps & LiquidityProps) => {
  const { onInitCreatePool, onFreeCreatePool, onCreateNewPool, onFindTicket, onCloseModal, visible, error } = props
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const fee = useAppSelector(createPoolSelector.feeAmountSelector)
  const isFetching = useAppSelector(createPoolSelector.isFetchingSelector)
  const rows = useAppSelector(createPoolSelector.hookFactoriesSelector)
  // When this is not empty, the page shows a warning with a callback that writes the estimate into
  // the output field.
  const { estOutputStr } = useAppSelector(createPoolSelector.ampValueSelector)

  useEffect(() => {
    onInitCreatePool()
    // Returned as the cleanup, so the state is freed when the screen goes, and also before a new
    // run if a handler changes.
    return onFreeCreatePool
  }, [onFreeCreatePool, onInitCreatePool])

  const onPress = async () => {
    // Evaluated at each call: once before the ticket search and again after it, when the first
    // result may be out of date.
    const check = () => createPoolSelector.disableCreatePool(store.getState())
    // The form is checked before the search, so unfit amounts end the press at once. An available
    // ticket skips the search, and a failed search stops here.
    if (!dispatch(actionCheckAmounts(formName)) || !(check().nftTokenAvailable || (await onFindTicket()))) return
    if (check().disabled) return
    // Built only after the last check and with no wait in between, so the request holds the state
    // that has just passed.
    const request = newPoolSelector(store.getState())
    // Without an amplifier the check has failed; one lost answer must not leave the button dead.
    if (request.amp) void onCreateNewPool(request)
    else dispatch(actionCheckCreatePoolRate({ isRequired: true }))
  }

  return (
    <LiquidityPage
      formName={formName}
      refreshing={isFetching}
      onRefresh={onInitCreatePool}
      lacks={rows.length ? undefined : 'coins'}
      error={error}
      warning={
        !!estOutputStr && LIQUIDITY_MESSAGES.estRate(() => dispatch(change(formName, 'outputToken', estOutputStr)))
      }
      buttonTitle={LIQUIDITY_MESSAGES.createPool}
      onPress={() => void onPress()}
      fee={fee}
      extra={<Extra rows={rows} />}
      success={SUCCESS_MODAL.ADD_POOL}
      isSuccessShown={visible}
      onCloseSuccess={() => {
        // After a success the screen stays and is prepared anew, instead of leading back.
        onCloseModal()
        onInitCreatePool()
      }}
    >
      <CreatePoolForm />
    </LiquidityPage>
  )
}

export default withInitLiquidity(withLayout_2(withLiquidity<InitLiquidityProps>(CreatePool)))
