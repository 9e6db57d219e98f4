import { useEffect, useState, type ComponentType } from 'react'
import { inBackground } from '@/utils/async/inBackground'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { getShadeTokenList, loadMissingLists } from '../state/tokenActions'
import { shadeTokens } from '../state/tokenSelectors'
import { AwaitsCoinsContext } from './NoMarketCoins'

/** For a screen that lists coins: opening it asks for missing ones. `NoMarketCoins` tells how that goes. */
export const withAwaitedCoins = <Props extends object>(Screen: ComponentType<Props>) => {
  const ScreenWithCoins = (props: Props) => {
    const dispatch = useAppDispatch()
    const [isAwaited, setAwaited] = useState(useAppSelector(state => !shadeTokens(state).length))
    useEffect(() => {
      // Coins minted here come from another service, which the first ones don't wait for.
      const load = dispatch(isAwaited ? getShadeTokenList() : loadMissingLists())
      inBackground(load.finally(() => setAwaited(false)))
    }, [dispatch, isAwaited])
    return (
      <AwaitsCoinsContext value={isAwaited}>
        <Screen {...props} />
      </AwaitsCoinsContext>
    )
  }
  return ScreenWithCoins
}
