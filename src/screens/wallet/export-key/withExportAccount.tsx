/*
 * Wraps a view of an account's keys into a screen. The account comes from the route's parameters
 * and the token from a request made once after mounting; both go to the view with a title. Without
 * a usable account a hint takes the view's place.
 */
import { useEffect, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { analyticsService } from '@/services/analyticsService'
import { useParam } from '@/utils/navigation/useNavigation'
import type { ListedAccount } from '../state/account/accountSelectors'

/**
 * Merges this screen's parameters into the shared interface, which types what useParam returns.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    ExportAccount: { account: ListedAccount }
  }
}

export interface ExportAccountProps {
  title: string
  account: ListedAccount
  /** The device's at the push service; empty until it is known. */
  token: string
}

const NoKeychain = () => (
  <>
    <Header title="Your keys" />
    <ScrollViewBorder>
      <Text>No keychain was chosen. Open Keychain under More to see the keys of one.</Text>
    </ScrollViewBorder>
  </>
)

export const withExportAccount = (View: ComponentType<ExportAccountProps>) => {
  const ExportAccount = () => {
    const account = useParam('ExportAccount', 'account')
    const [token, setToken] = useState('')

    // Stays above the early return below, because hooks must run in the same order on each render.
    // The view is drawn with an empty token first and again when the token arrives.
    useEffect(() => {
      void analyticsService.getToken().then(setToken)
    }, [])

    // A push message opens the screen without an account, or with a text in its place.
    if (!account || typeof account !== 'object') return <NoKeychain />
    return (
      <HocWrapper>
        <View title={account.name ? `${account.name}'s keys` : 'Your keys'} account={account} token={token} />
      </HocWrapper>
    )
  }
  return ExportAccount
}
