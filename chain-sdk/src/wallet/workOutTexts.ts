import type { AccountWallet } from '../account/AccountWallet'
import type { AccountKeyTexts } from '../keys/accountKeys'
import { bls12381 } from '../keys/curves'
import { pauseIfDue } from './slices'

/** The key texts of a new account. They need the second curve: its set-up and its first key each get a slice. */
export const workOutTexts = async (account: AccountWallet): Promise<AccountKeyTexts> => {
  await pauseIfDue()
  bls12381()
  await pauseIfDue()
  return account.texts
}
