/*
 * Lets the user take a share, whole or in part, out of a chosen pool. Both fields write through
 * the CHANGES actions, and the amounts, fee and errors come back from the store or the wrappers. A
 * press needs no ticket search, so its checks and the request happen in one go. After a success
 * the screen closes its dialog, loads again and goes back.
 */
import { useEffect } from 'react'
import { useStore } from 'react-redux'
import { selectIsFormValid } from '@/components/form/state/formSelectors'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { withLiquidity, type LiquidityProps } from '../components/liquidity/withLiquidity'
import { formConfigsRemovePool, SUCCESS_MODAL } from '../state/liquidity/liquidityConstants'
import {
  actionChangeInputRemovePool,
  actionChangeOutputRemovePool,
  actionMaxRemovePool,
} from '../state/liquidity/removePoolActions'
import { removePoolSelector } from '../state/liquidity/removePoolSelectors'
import { removalSelector } from '../state/liquidity/requestSelectors'
import AmountsForm from './AmountsForm'
import { LIQUIDITY_MESSAGES } from './liquidityMessages'
import LiquidityPage from './LiquidityPage'
import { useLateCoins } from './useLateCoins'
import { withInitLiquidity, type InitLiquidityProps } from './withInitLiquidity'

const { formName } = formConfigsRemovePool
const CHANGES = { inputToken: actionChangeInputRemovePool, outputToken: actionChangeOutputRemovePool }

const RemovePool = (props: InitLiquidityProps & LiquidityProps) => {
  const { onInitRemovePool, onRemoveContribute, onCloseModal, visible, error } = props
  const dispatch = useAppDispatch()
  const store = useStore<RootState>()
  const { goBack } = useNavigation()
  const amounts = useAppSelector(removePoolSelector.amountsSelector)
  const fee = useAppSelector(removePoolSelector.feeAmountSelector)
  // Without an id the page asks for a pool to be chosen, except while the success dialog is shown,
  // when that notice would only appear behind it.
  const poolId = useAppSelector(removePoolSelector.poolIDSelector)
  const isFetching = useAppSelector(removePoolSelector.isFetchingSelector)

  // An amount typed before both coins were loaded is worked through again once they are, by the
  // same actions as typing.
  useLateCoins(formName, useAppSelector(removePoolSelector.tokenSelector), CHANGES)
  useEffect(() => {
    onInitRemovePool()
  }, [onInitRemovePool])

  const onPress = () => {
    // One snapshot serves both checks and the request, so exactly what was checked is sent.
    const state = store.getState()
    // The rules count too: the amounts alone would let "-1" pass.
    if (removePoolSelector.disableRemovePool(state).disabled || !selectIsFormValid(state, formName)) return
    void onRemoveContribute(removalSelector(state))
  }

  return (
    <LiquidityPage
      formName={formName}
      refreshing={isFetching}
      onRefresh={onInitRemovePool}
      lacks={poolId || visible ? undefined : 'choice'}
      error={error}
      buttonTitle={LIQUIDITY_MESSAGES.removePool}
      onPress={onPress}
      fee={fee}
      success={SUCCESS_MODAL.REMOVE_POOL}
      isSuccessShown={visible}
      onCloseSuccess={() => {
        // The dialog is closed before the screen goes, and the reload is started first, since the
        // amounts shown date from before the removal.
        onCloseModal()
        onInitRemovePool()
        goBack()
      }}
    >
      <AmountsForm
        formName={formName}
        amounts={amounts}
        propsOf={field => ({
          onChange: text => dispatch(CHANGES[field](text)),
          // The action takes no field, so MAX does the same on either coin: it is the maximum of
          // the share and not of one amount.
          onPressInfinityIcon: () => dispatch(actionMaxRemovePool()),
        })}
      />
    </LiquidityPage>
  )
}

export default withInitLiquidity(withLayout_2(withLiquidity<InitLiquidityProps>(RemovePool)))
