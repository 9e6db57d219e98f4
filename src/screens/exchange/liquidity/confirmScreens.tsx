/*
 * Builds the confirmation screens for adding to a pool, creating one and removing a share. Each
 * draws its amounts through subscribed selectors, but works out the request from the store only
 * when the button is pressed. The request then goes to a sending function that withLiquidity
 * passes in, and the outcome comes back through the same props: `error` as a text, and `visible`,
 * which ConfirmPage receives as `isSent`.
 */
import { useStore } from 'react-redux'
import { useAppSelector, type RootState } from '@/utils/store/state'
import { withLiquidity, type LiquidityProps } from '../components/liquidity/withLiquidity'
import { contributeSelector } from '../state/liquidity/contributeSelectors'
import { createPoolSelector } from '../state/liquidity/createPoolSelectors'
import {
  formConfigsContribute,
  formConfigsCreatePool,
  formConfigsRemovePool,
  SUCCESS_MODAL,
} from '../state/liquidity/liquidityConstants'
import { removePoolSelector } from '../state/liquidity/removePoolSelectors'
import { contributionSelector, newPoolSelector, removalSelector } from '../state/liquidity/requestSelectors'
import ConfirmPage from './ConfirmPage'
import Extra from './Extra'
import { LIQUIDITY_MESSAGES } from './liquidityMessages'

// Each shows the form of the screen below it once more. The form's rules hold; the client checks the rest.

const Contribute = ({ onCreateContributes, error, visible }: LiquidityProps) => {
  // The store itself rather than a subscription, so that the press reads the state of that moment
  // and a change in the request alone redraws nothing.
  const store = useStore<RootState>()
  const amounts = useAppSelector(contributeSelector.amountsSelector)
  // This nftId is written after the spread request, so it replaces an nftID that
  // contributionSelector may return. It dates from the last render, unlike the rest of the
  // request.
  const { hookFactories, nftId } = useAppSelector(contributeSelector.mappingDataSelector)
  return (
    <ConfirmPage
      title={LIQUIDITY_MESSAGES.addLiquidity}
      verb="Add"
      amounts={amounts}
      extra={<Extra rows={hookFactories} />}
      formName={formConfigsContribute.formName}
      error={error}
      success={SUCCESS_MODAL.CREATE_POOL}
      isSent={visible}
      onPress={() => void onCreateContributes({ ...contributionSelector(store.getState()), nftID: nftId })}
    />
  )
}

const CreatePool = ({ onCreateNewPool, error, visible }: LiquidityProps) => {
  const store = useStore<RootState>()
  const amounts = useAppSelector(createPoolSelector.amountsSelector)
  const rows = useAppSelector(createPoolSelector.hookFactoriesSelector)
  return (
    <ConfirmPage
      title={LIQUIDITY_MESSAGES.createPool}
      verb="Add"
      amounts={amounts}
      extra={<Extra rows={rows} />}
      formName={formConfigsCreatePool.formName}
      error={error}
      success={SUCCESS_MODAL.ADD_POOL}
      isSent={visible}
      onPress={() => void onCreateNewPool(newPoolSelector(store.getState()))}
    />
  )
}

const RemovePool = ({ onRemoveContribute, error, visible }: LiquidityProps) => {
  const store = useStore<RootState>()
  const amounts = useAppSelector(removePoolSelector.amountsSelector)
  // The default covers a share without an nftId: the request then carries an empty string, not
  // undefined.
  const { nftId = '' } = useAppSelector(removePoolSelector.shareDataSelector)
  const onPress = () => {
    // Picked by name, so that nothing else removalSelector returns gets into the request.
    const { fee, poolTokenIDs, poolPairID, shareAmount } = removalSelector(store.getState())
    void onRemoveContribute({ fee, poolTokenIDs, poolPairID, shareAmount, nftID: nftId })
  }
  return (
    <ConfirmPage
      title={LIQUIDITY_MESSAGES.removePool}
      verb="Remove"
      amounts={amounts}
      formName={formConfigsRemovePool.formName}
      error={error}
      success={SUCCESS_MODAL.REMOVE_POOL}
      isSent={visible}
      onPress={onPress}
    />
  )
}

/**
 * Wrapped once, when the module loads. A component type made anew during a render would be
 * remounted by React and lose its state.
 */
export const ContributeConfirmScreen = withLiquidity(Contribute)
export const CreatePoolConfirmScreen = withLiquidity(CreatePool)
export const RemovePoolConfirmScreen = withLiquidity(RemovePool)
