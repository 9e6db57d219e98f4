import { STAKING_ADDRESS } from '../chain/addresses'
import { MetadataType, STAKE_AMOUNT } from '../chain/requests'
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

// The local chain has no validators yet: nobody stakes and nobody earns.

export const stakerStatus = async (_account: AccountWallet): Promise<null> => null

/** Amounts by token id. */
export const getRewardAmount = async (
  _paymentAddress: string,
  _isGetAll?: boolean,
  _first?: unknown,
): Promise<Record<string, number>> => ({})
