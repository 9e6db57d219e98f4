import type { AccountWallet } from '../account/AccountWallet'
import { ExchangeContext } from '../exchange/context'

/** Both exchanges keep the requests that they have sent in one list of the account. */
export const contextOf = (account: AccountWallet): ExchangeContext => {
  const context = new ExchangeContext()
  context.given = { account, storage: account.services.storage }
  return context
}
