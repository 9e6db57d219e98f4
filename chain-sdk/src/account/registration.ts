import type { AccountWallet } from './AccountWallet'

/** The node finds an account's coins by its public key, so there is nothing to register. */
export const submitOTAKey = async (_account: AccountWallet): Promise<boolean> => true

/** Access tickets come with the exchange. */
export const requestAirdropNFT = async (_account: AccountWallet): Promise<boolean> => false
