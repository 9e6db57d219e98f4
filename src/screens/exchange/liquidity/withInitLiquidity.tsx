/*
 * Wraps a liquidity screen so that mounting it refreshes the home data and leaving it clears the
 * liquidity state a little later. The wrapped screen gets handlers that start its loads. The
 * wrapped screens share one module-level count, which the delayed clearing checks before it acts.
 */
import debounce from 'lodash/debounce'
import { useEffect, useMemo, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { switchAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useAppDispatch, useAppSelector, type Thunk } from '@/utils/store/state'
import { actionRefresh } from '../state/home/homeActions'
import { actionInitContribute } from '../state/liquidity/contributeActions'
import { actionInitCreatePool } from '../state/liquidity/createPoolActions'
import { actionFeeCreatePool, actionFree, liquiditySelector } from '../state/liquidity/liquiditySlice'
import { actionInitRemovePool } from '../state/liquidity/removePoolActions'

/**
 * The three onInit handlers wait until 300 ms have passed without another call; onFreeCreatePool
 * dispatches at once. None of them reports a result.
 */
export interface InitLiquidityProps {
  onInitContribute: () => void
  onInitRemovePool: () => void
  onInitCreatePool: () => void
  onFreeCreatePool: () => void
}

const INIT_DELAY = 300
/**
 * Must stay longer than INIT_DELAY: a load asked for on leaving starts at 300 ms, 200 ms before
 * the clearing.
 */
const FREE_DELAY = 500

/**
 * How many wrapped screens are mounted. It lives outside the component because the screen that
 * closes and the one that opens are separate instances.
 */
let openScreens = 0

/** Late enough for a load that the closing screen has asked for. What the next screen needs by then stays. */
const actionFreeSoon = (): Thunk => (dispatch, getState) => {
  // Compared by identity. Choosing a pool changes it, even if it is the same pool again, and the
  // clearing is then skipped.
  const entries = () => liquiditySelector(getState()).entries
  const whenLeft = entries()
  setTimeout(() => {
    if (openScreens === 0 && entries() === whenLeft) dispatch(actionFree())
  }, FREE_DELAY)
}

/** Starts and clears a liquidity screen. Its timers outlive the screen: a removal reloads the portfolio on leaving. */
export const withInitLiquidity = <Props extends object = object>(Screen: ComponentType<Props & InitLiquidityProps>) => {
  const StartedScreen = (props: Omit<Props, keyof InitLiquidityProps>) => {
    const dispatch = useAppDispatch()
    const isSwitching = useAppSelector(switchAccountSelector)
    // Memoised because each debounced function owns its timer: made anew on a render, it would no
    // longer merge calls with the previous one.
    const { onRefresh, ...handlers } = useMemo(() => {
      const debounced = (action: () => Thunk<Promise<void>>) => debounce(() => void dispatch(action()), INIT_DELAY)
      return {
        onRefresh: debounced(actionRefresh),
        onInitContribute: debounced(actionInitContribute),
        onInitRemovePool: debounced(actionInitRemovePool),
        onInitCreatePool: debounced(actionInitCreatePool),
        onFreeCreatePool: () => void dispatch(actionFeeCreatePool()),
      }
    }, [dispatch])

    // Nothing is refreshed during an account switch; its end runs the effect again and refreshes
    // then.
    useEffect(() => {
      if (!isSwitching) onRefresh()
    }, [isSwitching, onRefresh])

    useEffect(() => {
      openScreens++
      return () => {
        openScreens--
        dispatch(actionFreeSoon())
      }
    }, [dispatch])

    return (
      <HocWrapper>
        <Screen {...(props as Props)} {...handlers} />
      </HocWrapper>
    )
  }
  return StartedScreen
}
