/*
 * Turns values given by position into the metadata of a contribution or a removal, and sends it as
 * one request. The values arrive as `unknown`, so `halfOf`, `removalOf` and `toAmount` check them
 * before `sendRequest` is called. An `info` that is no text is sent as an empty one.
 */
import type { AccountWallet } from '../account/AccountWallet'
import type { TxResult } from '../account/types'
import { toAmount } from '../chain/amounts'
import { QIVIDSTR } from '../constants'
import { invalid } from '../exchange/context'
import { sendRequest } from '../exchange/sentRequests'
import { contextOf } from './context'
import { halfOf, removalOf } from './requests'
import type { OlderMetadata } from './wire'

// The three oldest calls take their values in order. Each contribution is one half, the first or the second.

const send = (account: AccountWallet, metadata: OlderMetadata, fee: unknown, info: unknown = '') =>
  sendRequest(contextOf(account), { metadata, fee: toAmount(fee, 'fee'), info: typeof info === 'string' ? info : '' })

/**
 * The coin is fixed as QIV, so `fee` comes first here; in the call for other coins it follows
 * `token`.
 */
export const createAndSendTxWithNativeTokenContribution = async (
  account: AccountWallet,
  ...[fee, pairID, amount, info]: unknown[]
): Promise<TxResult> => send(account, halfOf(pairID, QIVIDSTR, amount), fee, info)

/** `token` is a record with the coin's `TokenID`. */
export const createAndSendShadeTokenContributionTx = async (
  account: AccountWallet,
  ...[token, fee, tokenFee, pairID, amount]: unknown[]
): Promise<TxResult> => {
  if (toAmount(tokenFee || 0, 'tokenFee')) invalid('The network takes its fee in QIV only.')
  return send(account, halfOf(pairID, (token as { TokenID?: unknown } | undefined)?.TokenID, amount), fee)
}

export const createAndSendWithdrawDexTx = async (
  account: AccountWallet,
  ...[fee, withdrawalToken1IDStr, withdrawalToken2IDStr, withdrawalShareAmt, info]: unknown[]
): Promise<TxResult> => {
  // This call has no values for the two amounts, which `removalOf` requires. Both go out as 0, and
  // a stored row of the history shows 0 for them.
  const request = { withdrawalToken1IDStr, withdrawalToken2IDStr, withdrawalShareAmt }
  return send(account, removalOf({ ...request, withdrawalAmount1: 0, withdrawalAmount2: 0 }), fee, info)
}
