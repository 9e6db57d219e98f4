import type { MasterKeyAccount } from '@/screens/wallet/models/MasterKeyModel'
import { Device } from '@/services/node/Device'

/** The account of a node that can sign. A record as it is stored has one without its wallet. */
export const signingAccount = (node: Device): MasterKeyAccount | undefined => {
  const account = node.Account as MasterKeyAccount | undefined
  return account?.Wallet ? account : undefined
}

/** A push message opens a route without its node, or with a text in its place. */
export const nodeIn = (param: unknown): Device | undefined => (param instanceof Device ? param : undefined)
