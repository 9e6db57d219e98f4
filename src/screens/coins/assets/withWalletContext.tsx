/*
 * Gives a screen the wallet from the store and a way to refresh it. The same three values go to
 * the wrapped screen as props and, through a context, to components further down. A refresh
 * dispatches several loads under one flag, and an error it throws ends up as a toast. Gaining
 * focus starts a smaller round of updates of its own, which leaves that flag alone.
 */
import { createContext, useCallback, useMemo, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { ExHandler } from '@/errors/ExHandler'
import { actionFree } from '@/screens/history/state/historySlice'
import { actionRetryUnshieldReports } from '@/screens/shield/state/unshieldReports'
import { actionReloadFollowingToken } from '@/screens/wallet/state/account/followedCoins'
import { walletSelector, type WalletState } from '@/screens/wallet/state/walletSlice'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector, type Thunk } from '@/utils/store/state'
import { updateSettlingBalances } from '../state/loadBalance'
import { getInternalTokenList, getShadeTokenList } from '../state/tokenActions'

export interface WalletProps {
  /**
   * The state as the store holds it, not a copy made for this screen.
   */
  wallet: WalletState
  /** Only while a refresh is being started: each balance has a spinner of its own. */
  isReloading: boolean
  /**
   * Catches what the refresh throws, so a caller needs no error handling of its own.
   */
  onRefresh: () => Promise<void>
}

/**
 * The default is an empty object, so a reader outside the provider finds walletProps undefined and
 * has to allow for that.
 */
export const WalletContext = createContext<{ walletProps?: WalletProps }>({})

/**
 * All four loads are dispatched in the same turn, so none can count on the result of another.
 */
const startRefresh = (): Thunk<Promise<void>> => async dispatch =>
  inBackground(
    dispatch(getShadeTokenList()),
    dispatch(getInternalTokenList()),
    dispatch(actionReloadFollowingToken()),
    dispatch(actionRetryUnshieldReports()),
  )

/** Owns the refresh of the Assets screen: coin lists, balances, and unshields that the bridge hasn't heard of yet. */
export const withWalletContext = <Props extends object>(Screen: ComponentType<Props & WalletProps>) => {
  const ScreenWithWallet = (props: Omit<Props, keyof WalletProps>) => {
    const dispatch = useAppDispatch()
    const wallet = useAppSelector(walletSelector)
    const [isReloading, setReloading] = useState(false)

    const onRefresh = useCallback(async () => {
      // Set before the first await, so that the flag is up as soon as the refresh is asked for;
      // the finally block lowers it after a failure too.
      setReloading(true)
      try {
        await dispatch(startRefresh())
      } catch (error) {
        new ExHandler(error).showErrorToast()
      } finally {
        setReloading(false)
      }
    }, [dispatch])

    // Does less than a refresh: the coin lists are not loaded again, but waiting unshield reports
    // are retried here as well as there.
    useFocus(() => {
      dispatch(actionFree())
      inBackground(dispatch(actionRetryUnshieldReports()))
      dispatch(updateSettlingBalances())
    })

    // Without the memo each render would make a new object and draw all readers of the context
    // again.
    const context = useMemo(
      () => ({ walletProps: { wallet, isReloading, onRefresh } }),
      [wallet, isReloading, onRefresh],
    )
    return (
      <HocWrapper>
        <WalletContext value={context}>
          <Screen {...(props as Props)} {...context.walletProps} />
        </WalletContext>
      </HocWrapper>
    )
  }
  return ScreenWithWallet
}
