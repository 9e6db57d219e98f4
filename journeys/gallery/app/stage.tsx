/*
 * Gives a journey a handle on the running wallet, as the global `stage`, to read state, navigate
 * and dispatch actions by name. The tab bar's entry in the table of screens is replaced by a
 * wrapper that finds the store and publishes the handle once mounted. One more screen is added to
 * the same table.
 */
import { useEffect, type ComponentType } from 'react'
import { useStore } from 'react-redux'
import { screens } from '@/navigation/screens'
import { navigationService } from '@/services/navigationService'
import type { AppStore } from '@/store/configureStore'
import { uncheckedRoute } from '@/utils/navigation/routeParams'
import type { RootState } from '@/utils/store/state'

/** What a journey can dispatch, by name. */
const loadActions = async () => ({
  ...(await import('@/utils/store/selectedPrivacyActions')),
  ...(await import('@/screens/history/state/historySlice')),
  actionSetPoolSelected: (await import('@/screens/exchange/state/order-limit/orderFormActions')).actionSetPoolSelected,
  actionSetContributeID: (await import('@/screens/exchange/state/liquidity/liquiditySlice')).actionSetContributeID,
  ...(await import('@/screens/legacy-exchange/state/trade/tradeSlice')),
  ...(await import('@/screens/legacy-exchange/state/liquidity/amountActions')),
  ...(await import('@/screens/legacy-exchange/state/liquidity/filterActions')),
  ...(await import('@/screens/legacy-exchange/state/liquidity/liquiditySlice')),
})

const stageOf = (store: AppStore) => ({
  getState: (): RootState => store.getState(),
  navigate: (name: string, params?: object) => navigationService.navigate(...uncheckedRoute(name, params)),
  run: async (name: string, args: unknown[]) => {
    // The modules are spread into one object, so where two export the same name, the later one in
    // the list wins.
    const create = ((await loadActions()) as Record<string, unknown>)[name]
    if (typeof create !== 'function') throw new Error(`The stage has no action "${name}".`)
    // Awaiting the dispatch lets a journey wait for a thunk's promise; a plain action is done at
    // once.
    await store.dispatch((create as (...args: unknown[]) => never)(...args))
  },
})

declare global {
  /** There from the moment that the tab bar is. */
  var stage: ReturnType<typeof stageOf>
}

const withStage = (Screen: ComponentType) =>
  function WithStage() {
    // Taken from the surrounding Provider, so the stage works on the very store that the screens
    // use.
    const store = useStore() as AppStore
    useEffect(() => {
      globalThis.stage = stageOf(store)
    }, [store])
    return <Screen />
  }

/** Must run before the navigator is loaded, which reads the table of screens once. */
export const addStage = (): void => {
  // Kept before the entry is overwritten. Read inside the new loader instead, it would find that
  // loader and call itself without end.
  const loadTabBar = screens.MainTabBar!
  Object.assign(screens, {
    MainTabBar: async () => ({ default: withStage((await loadTabBar()).default) }),
    OlderTradeForm: () => import('@/screens/legacy-exchange/trade-form'),
  })
}
