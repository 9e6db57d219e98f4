import { accountOperation, type AccountRequest } from '../accountOperation'

/** Names the account to the services that check its signatures. */
export const getSignPublicKeyEncode = accountOperation<AccountRequest, string>(
  { label: 'getSignPublicKeyEncode-', checks: { account: 'required', wallet: 'required' } },
  accountWallet => accountWallet.getSignPublicKeyEncode(),
)

/** Signs a withdrawal from the Provide service; rewards are withdrawn with the amount 0. */
export const signPoolWithdraw = accountOperation<AccountRequest & { amount: number | string }, string>(
  { checks: { account: 'required', wallet: 'required', amount: 'required' } },
  (accountWallet, { amount }) => accountWallet.signPoolWithdraw({ amount: String(amount) }),
)
