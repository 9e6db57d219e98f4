import type { ComponentType } from 'react'
import Header from '@/components/header/Header'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { useAppSelector } from '@/utils/store/state'
import { isLoadingAllMasterKeyAccountSelector } from '../state/master-key/masterKeySelectors'
import { withAccount, type AccountProps } from './withAccount'

/** As `withAccount`; until the accounts of all keychains are loaded it shows a loading screen in place of the screen. */
export const withWalletAndAccounts = <Props extends object>(WrappedComponent: ComponentType<Props & AccountProps>) => {
  const Screen = withAccount(WrappedComponent)
  return function WithWalletAndAccounts(props: Omit<Props, keyof AccountProps>) {
    if (!useAppSelector(isLoadingAllMasterKeyAccountSelector)) return <Screen {...props} />
    return (
      <>
        <Header title="Node" />
        <LoadingContainer />
      </>
    )
  }
}

export default withWalletAndAccounts
