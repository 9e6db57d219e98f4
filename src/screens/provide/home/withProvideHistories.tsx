/*
 * Looks up whether the current account has a history and passes the result down with a loading
 * flag. Gaining focus empties the slot of the current address and asks for a debounced look-up;
 * the wrapped screen can ask again through `onReloadHistories`.
 */
import { useState, type ComponentType } from 'react'
import { MESSAGES } from '@/constants/messages'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { useFocus } from '@/utils/navigation/useNavigation'
import { getHistories } from '../api/provideApi'
import { useDebouncedLoad } from '../components/useDebouncedLoad'
import type { PoolHistory } from '../models/poolHistory'

export interface ProvideHistoriesProps {
  /** The newest entry, if there is one. */
  histories: PoolHistory[]
  isLoadingHistories: boolean
  /** For the account that is chosen by then. */
  onReloadHistories: () => void
}

/** Tells the home whether the account has a history at all. */
export const withProvideHistories = <Props extends Pick<AccountProps, 'account'>>(Screen: ComponentType<Props>) =>
  function WithProvideHistories(props: Omit<Props, keyof ProvideHistoriesProps>) {
    const { account } = props as Props
    const address = account.PaymentAddress ?? ''
    // Kept by address, so after a switch of account the screen reads the slot of the new one, or
    // an empty list, rather than the entry of the account before.
    const [found, setFound] = useState<Record<string, PoolHistory[]>>({})
    const keep = (items: PoolHistory[]) => setFound(last => ({ ...last, [address]: items }))

    const { loading, loadSoon } = useDebouncedLoad<void>(
      address,
      MESSAGES.CAN_NOT_GET_POOL_HISTORIES,
      async (_, isWanted) => {
        const { items } = await getHistories(account, 1, 1, [])
        // Asked after the await, so an answer that is no longer wanted by then is dropped instead
        // of stored.
        if (isWanted()) keep(items)
      },
    )

    useFocus(() => {
      keep([])
      loadSoon()
    }, address)

    return (
      <Screen
        {...(props as Props)}
        histories={found[address] ?? []}
        isLoadingHistories={loading}
        onReloadHistories={loadSoon}
      />
    )
  }
