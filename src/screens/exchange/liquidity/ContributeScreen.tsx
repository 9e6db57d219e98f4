/*
 * Lets the user add both coins of an already chosen pool to it. Typed text goes through the
 * CHANGES actions into the store, and the amounts, fee and rows shown are selected from there. The
 * handlers that load the pool, find a ticket and send the request come in as props. A press reads
 * the store itself instead of rendered values, since the state can change while a ticket is being
 * looked for.
 */
import { useEffect } from 'react'
import { useStore } from 'react-redux'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { withLiquidity, type LiquidityProps } from '../components/liquidity/withLiquidity'
import { actionChangeInputContribute, actionChangeOutputContribute } from '../state/liquidity/contributeActions'
import { contributeSelector } from '../state/liquidity/contributeSelectors'
import { formConfigsContribute, SUCCESS_MODAL } from '../state/liquidity/liquidityConstants'
import { contributionSelector } from '../state/liquidity/requestSelectors'
import AmountsForm from './AmountsForm'
import Extra from './Extra'
import { LIQUIDITY_MESSAGES } from './liquidityMessages'
import LiquidityPage from './LiquidityPage'
import { actionCheckAmounts } from './pressChecks'
import { useLateCoins } from './useLateCoins'
import { withInitLiquidity, type InitLiquidityProps } from './withInitLiquidity'

const { formName } = formConfigsContribute
const CHANGES = { inputToken: actionChangeInputContribute, outputToken: actionChangeOutputContribute }

const Contribute = (props: InitLiquidityProps & LiquidityProps) => {
  const { onInitContribute, onCreateContributes, onFindTicket, onCloseModal, visible, error } = props
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const amounts = useAppSelector(contributeSelector.amountsSelector)
  const fee = useAppSelector(contributeSelector.feeAmountSelector)
  const isFetching = useAppSelector(contributeSelector.statusSelector)
  const poolId = useAppSelector(contributeSelector.poolIDSelector)
  const { hookFactories } = useAppSelector(contributeSelector.mappingDataSelector)

  // A coin can arrive after an amount was typed. The other amount is then brought up to date
  // through the same actions that typing uses.
  useLateCoins(formName, useAppSelector(contributeSelector.tokenSelector), CHANGES)
  useEffect(() => {
    onInitContribute()
  }, [onInitContribute])

  const onPress = async () => {
    // A function and not a value, so that the state is judged anew after the wait for a ticket.
    const check = () => contributeSelector.disableContribute(store.getState())
    // The amounts come first, so no ticket is looked for on behalf of a form that can't be sent.
    // The search is skipped when a ticket is at hand, and one that finds nothing ends the press.
    if (!dispatch(actionCheckAmounts(formName)) || !(check().nftTokenAvailable || (await onFindTicket()))) return
    if (!check().isDisabled) void onCreateContributes(contributionSelector(store.getState()))
  }

  return (
    <LiquidityPage
      formName={formName}
      refreshing={isFetching}
      onRefresh={onInitContribute}
      lacks={!poolId ? 'choice' : !hookFactories ? 'coins' : undefined}
      error={error}
      buttonTitle={LIQUIDITY_MESSAGES.addLiquidity}
      onPress={() => void onPress()}
      fee={fee}
      extra={<Extra rows={hookFactories} />}
      success={SUCCESS_MODAL.CREATE_POOL}
      isSuccessShown={visible}
      onCloseSuccess={() => {
        // The screen stays open after a success, so it loads its data again.
        onCloseModal()
        onInitContribute()
      }}
    >
      <AmountsForm
        formName={formName}
        amounts={amounts}
        propsOf={field => ({
          onChange: text => dispatch(CHANGES[field](text)),
          onPressInfinityIcon: () => {
            // Without a known maximum the typed amount stays as it is.
            const most = amounts[field].maxOriginalAmountText
            if (most) dispatch(CHANGES[field](most))
          },
        })}
      />
    </LiquidityPage>
  )
}

/**
 * The init handlers come from the outermost wrapper and pass through the inner two to reach the
 * page.
 */
export default withInitLiquidity(withLayout_2(withLiquidity<InitLiquidityProps>(Contribute)))
