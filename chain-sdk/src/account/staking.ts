import { STAKING_ADDRESS } from '../chain/addresses'
import { noAnswer } from '../chain/http'
import { MetadataType, STAKE_AMOUNT } from '../chain/requests'
import { RpcClient } from '../chain/RpcClient'
import { QIVIDSTR } from '../constants'
import type { AccountWallet } from './AccountWallet'
import { transact } from './transact'
import type * as t from './types'

/** Locks the stake of a node and asks the chain to make its account a validator. */
export const createAndSendStakingTx = (account: AccountWallet, { transfer }: t.StakingRequest): Promise<t.TxResult> =>
  transact(account, {
    outputs: [{ address: STAKING_ADDRESS, tokenID: QIVIDSTR, amount: STAKE_AMOUNT }],
    fee: transfer.fee,
    metadata: { Type: MetadataType.STAKE, ValidatorKey: account.texts.BLSPublicKey },
  })

/** Asks for the stake back at the end of the validator's term. */
export const createAndSendStopAutoStakingTx = (
  account: AccountWallet,
  { transfer }: t.StakingRequest,
): Promise<t.TxResult> =>
  transact(account, {
    outputs: [],
    fee: transfer.fee,
    metadata: { Type: MetadataType.STOP_AUTO_STAKE, ValidatorKey: account.texts.BLSPublicKey },
  })

/** Asks for the rewards that the account's node has earned in one token. */
export const createAndSendWithdrawRewardTx = (
  account: AccountWallet,
  { transfer }: t.WithdrawRewardRequest,
): Promise<t.TxResult> =>
  transact(account, {
    outputs: [],
    fee: transfer.fee,
    metadata: { Type: MetadataType.WITHDRAW_REWARD, TokenID: transfer.tokenID ?? QIVIDSTR },
  })

export const stakerStatus = (account: AccountWallet) => account.rpc.getPublicKeyRole(account.texts.BLSPublicKey)

/**
 * What the nodes of an address have earned and not withdrawn, by token id: in all coins, or else in `tokenID` alone,
 * which is QIV unless it is given. It belongs to no account, so it asks the shared client.
 */
export const getRewardAmount = async (
  paymentAddress: string,
  isGetAll?: boolean,
  tokenID?: unknown,
): Promise<Record<string, number>> => {
  if (!RpcClient.shared) throw noAnswer('The full node', 'No client is set')
  const rewards = await RpcClient.shared.getRewardAmount(paymentAddress)
  const id = typeof tokenID === 'string' && tokenID ? tokenID : QIVIDSTR
  return isGetAll ? rewards : { [id]: rewards[id] ?? 0 }
}
