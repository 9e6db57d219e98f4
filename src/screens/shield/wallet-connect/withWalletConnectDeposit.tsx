/*
 * Gives a component the outside wallet's operations as plain props. Each handler awaits `load` at
 * the time of its call, so drawing the screen doesn't load the wallet. Connecting and reading a
 * balance turn failures into a value; the other handlers let them reach the caller.
 */
import { useMemo, type ComponentType } from 'react'
import { ExHandler } from '@/errors'
import type { AccountProps } from '@/screens/wallet/components/withAccount'
import { withWalletAndAccounts } from '@/screens/wallet/components/withWalletAndAccounts'
import type { DepositOperations } from './depositOperations'
import type { OutsideWallet } from './outsideWallet'
import { useWalletConnect } from './WalletConnectProvider'

export interface WalletConnectDepositProps extends DepositOperations {
  /** Whether a wallet is connected afterwards; never rejects. */
  handleConnect: () => Promise<boolean>
  /**
   * Rejects when loading the wallet or ending the session fails, unlike `handleConnect`.
   */
  handleDisconnect: () => Promise<void>
}

const operationsOf = (load: () => Promise<OutsideWallet>): WalletConnectDepositProps => {
  const operations = async () => (await load()).operations
  return {
    handleConnect: async () => {
      try {
        await (await load()).connector.connect()
        return true
      } catch (error) {
        console.debug('HANDLE CONNECT ERROR: ', error)
        return false
      }
    },
    handleDisconnect: async () => (await load()).connector.killSession(),
    handleGetBalance: async (...args) => {
      try {
        // The inner `await` keeps a rejection inside this `try`; a bare return of the promise
        // would skip the toast and the 0.
        return await (await operations()).handleGetBalance(...args)
      } catch (error) {
        new ExHandler(error).showErrorToast()
        return 0
      }
    },
    handleGetNonce: async (...args) => (await operations()).handleGetNonce(...args),
    isApprovedFunc: async (...args) => (await operations()).isApprovedFunc(...args),
    handleApproveERC20: async (...args) => (await operations()).handleApproveERC20(...args),
    handleDepositETH: async (...args) => (await operations()).handleDepositETH(...args),
    handleDepositERC20: async (...args) => (await operations()).handleDepositERC20(...args),
  }
}

/** Hands a screen the account in use and the operations of the outside wallet. Needs a `WalletConnectProvider`. */
export const withWalletConnectDeposit = <Props extends object>(
  WrappedComponent: ComponentType<Props & AccountProps & WalletConnectDepositProps>,
) =>
  withWalletAndAccounts<Props>(function WithWalletConnectDeposit(props) {
    const { load } = useWalletConnect()
    // `useOutsideBalance` has `handleGetBalance` among its effect's dependencies, so a new set of
    // handlers makes it read the balance again. They change only with `load`.
    const operations = useMemo(() => operationsOf(load), [load])
    // The operations come last and win over props of the same name.
    return <WrappedComponent {...props} {...operations} />
  })

export default withWalletConnectDeposit
