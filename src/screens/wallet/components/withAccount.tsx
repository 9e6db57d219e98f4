import type { ComponentType } from 'react'
import type { Wallet } from 'chain-sdk'
import { useAppSelector } from '@/utils/store/state'
import { defaultAccountSelector, listAccountSelector, type ListedAccount } from '../state/account/accountSelectors'
import { walletSelector } from '../state/walletSlice'

export interface AccountProps {
  /** The account in use; an empty record while there is none. */
  account: ListedAccount
  accounts: readonly ListedAccount[]
  wallet: Wallet | null
}

/** Hands a screen the account in use, all accounts of its keychain, and their wallet. */
export const withAccount = <Props extends object>(WrappedComponent: ComponentType<Props & AccountProps>) =>
  function WithAccount(props: Omit<Props, keyof AccountProps>) {
    const account = useAppSelector(defaultAccountSelector)
    const accounts = useAppSelector(listAccountSelector)
    const wallet = useAppSelector(walletSelector)
    return <WrappedComponent {...(props as Props)} account={account} accounts={accounts} wallet={wallet} />
  }

export default withAccount
