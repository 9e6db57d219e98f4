import { useEffect, useState, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { analyticsService } from '@/services/analyticsService'
import { useParam } from '@/utils/navigation/useNavigation'
import type { ListedAccount } from '../state/account/accountSelectors'

export interface ExportAccountProps {
  title: string
  account: ListedAccount
  /** The device's at the push service; empty until it is known. */
  token: string
}

export const withExportAccount = (View: ComponentType<ExportAccountProps>) => {
  const ExportAccount = () => {
    const account = useParam<ListedAccount | undefined>('account')
    const [token, setToken] = useState('')

    useEffect(() => {
      void analyticsService.getToken().then(setToken)
    }, [])

    if (!account) return <LoadingContainer />
    return (
      <HocWrapper>
        <View title={account.name ? `${account.name}'s keys` : 'Your keys'} account={account} token={token} />
      </HocWrapper>
    )
  }
  return ExportAccount
}
