/*
 * Keeps the history entries of one address and loads them in pages. Setting `page` in `list` is
 * what asks for a page: the effect sees the change and calls `loadSoon`, and the answer is merged
 * into the entries already there. Another address puts the list back to page 1 while rendering,
 * before the effect runs for it.
 */
import { useEffect, useState, type ComponentType } from 'react'
import { MESSAGES } from '@/constants/messages'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { useParam } from '@/utils/navigation/useNavigation'
import { getHistories } from '../api/provideApi'
import { useDebouncedLoad } from '../components/useDebouncedLoad'
import type { HistoryCoin, PoolHistory } from '../models/poolHistory'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolV2History: { coins?: readonly HistoryCoin[] }
  }
}

export const LIMIT = 20

export interface ProviderHistoriesProps {
  histories: PoolHistory[]
  /** The first page is on its way. */
  isLoadingHistories: boolean
  isLoadingMoreHistories: boolean
  /** Some page has come. */
  isLoaded: boolean
  /** Of the last load. */
  hasFailed: boolean
  /**
   * Like `onLoadMoreHistories`, does nothing while a load is running.
   */
  onReloadHistories: () => void
  onLoadMoreHistories: () => void
}

/** Newest first, each once: new entries shift the pages. Nothing for an answer about another address. */
const merge = (shown: PoolHistory[], page: PoolHistory[], address: string) => {
  // For a repeated id the later entry wins, so a fresh page updates what was shown: ids 7, 6 and a
  // page of 6, 5 give 7, 6, 5 with the new 6.
  const byId = new Map([...shown, ...page].map(entry => [entry.id, entry]))
  const merged = [...byId.values()].sort((a, b) => b.id - a.id)
  // Looks at the newest entry only. An empty merge has none, and gives an empty list too.
  return merged[0]?.paymentAddress === address ? merged : []
}

const NOTHING = { histories: [] as PoolHistory[], page: 1, isLoaded: false }

/** Loads the account's history page by page. */
export const withProviderHistories = <Props extends Pick<AccountProps, 'account'>>(Screen: ComponentType<Props>) =>
  function WithProviderHistories(props: Omit<Props, keyof ProviderHistoriesProps>) {
    const { account } = props as Props
    const address = account.PaymentAddress ?? ''
    const coins = useParam('PoolV2History', 'coins')
    const [list, setList] = useState({ ...NOTHING, address })
    // Setting state while rendering makes React render again before it draws children or runs
    // effects, so the former account's entries don't appear under the new address. The condition
    // is false the second time, which ends the repetition.
    if (list.address !== address) setList({ ...NOTHING, address })
    const { histories, page, isLoaded } = list

    const { loading, hasFailed, load, loadSoon } = useDebouncedLoad<number>(
      address,
      MESSAGES.CAN_NOT_GET_POOL_HISTORIES,
      async (asked, isWanted) => {
        const { items } = await getHistories(account, asked, LIMIT, Array.isArray(coins) ? coins : [])
        if (isWanted()) setList(last => ({ ...last, isLoaded: true, histories: merge(last.histories, items, address) }))
      },
    )
    // `loadSoon` is made once and keeps its identity, so after the first render only a new address
    // or page starts a load here.
    useEffect(() => loadSoon(page), [loadSoon, address, page])

    const turnTo = (next: number) => setList(last => ({ ...last, page: next }))
    const reload = () => {
      if (loading) return
      // On page 1, `turnTo(1)` would change nothing the effect depends on, so the load is started
      // directly. From page 3, turning to 1 starts it.
      if (page === 1) load(1)
      else turnTo(1)
    }
    // A page that isn't full leads to its own number again, and so ends the list.
    const loadMore = () => {
      // 40 entries lead to page 3. If that brings 5 more, 45 lead to 3 again, and the effect stays
      // still.
      if (!loading) turnTo(Math.floor(histories.length / LIMIT) + 1)
    }

    return (
      <Screen
        {...(props as Props)}
        histories={histories}
        isLoadingHistories={loading && page === 1}
        isLoadingMoreHistories={loading && page > 1}
        isLoaded={isLoaded}
        hasFailed={hasFailed}
        onReloadHistories={reload}
        onLoadMoreHistories={loadMore}
      />
    )
  }
