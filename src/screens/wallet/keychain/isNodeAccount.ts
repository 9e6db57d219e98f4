import type { Device, NodeAccount } from '@/services/node/Device'
import { findAccountFromListAccounts } from '@/services/node/storedDevice'

/** The node device, if any, that an account runs. By address: each master key may have an account of the same name. */
export const isNodeAccount = (account: NodeAccount, devices: readonly Device[]): Device | undefined =>
  devices.find(
    ({ IsShadeNode, PaymentAddress }) =>
      IsShadeNode && findAccountFromListAccounts({ accounts: [account], address: PaymentAddress }),
  )
