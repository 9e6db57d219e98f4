import * as accounts from './account/accounts'
import * as balances from './account/balances'
import * as chainErrors from './account/chainErrors'
import * as defaultAccountName from './account/defaultAccountName'
import * as followedTokens from './account/followedTokens'
import * as keyChecks from './account/keyChecks'
import * as lookups from './account/lookups'
import * as nodeStaking from './account/nodeStaking'
import * as olderLiquidity from './account/olderLiquidity'
import * as olderTrade from './account/olderTrade'
import * as progress from './account/progress'
import * as signatures from './account/signatures'
import * as storedCoins from './account/storedCoins'
import * as transfers from './account/transfers'
import * as unshieldRequests from './account/unshieldRequests'
import { getAccountNameByAccount, getPaymentAddress, parseShard } from './accountRecord'
import { getAccount } from './accountWallet'
import { checkOldPaymentAddress, checkPaymentAddress } from './paymentAddress'

/**
 * Everything the app does for one account. An operation takes a record that names the account, and the wallet that
 * holds it; it checks its arguments before any work and rejects with the chain library's errors as they are.
 */
export const accountServices = {
  getAccount,
  getAccountName: getAccountNameByAccount,
  getPaymentAddress,
  parseShard,
  checkPaymentAddress,
  checkOldPaymentAddress,
  ...accounts,
  ...balances,
  ...chainErrors,
  ...defaultAccountName,
  ...followedTokens,
  ...keyChecks,
  ...lookups,
  ...nodeStaking,
  ...olderLiquidity,
  ...olderTrade,
  ...progress,
  ...signatures,
  ...storedCoins,
  ...transfers,
  ...unshieldRequests,
}

export default accountServices
