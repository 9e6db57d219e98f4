import {
  AccountWallet,
  PrivacyVersion,
  QIVIDSTR,
  RpcClient,
  Validator,
  Wallet,
  type AmountLike,
  type TxResult,
} from 'chain-sdk'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { accountOperation, type AccountRequest } from '../accountOperation'
import type { MaybeAccount, MaybeWallet } from '../accountRecord'
import { getAccount } from '../accountWallet'
import { Server } from '../Server'

export interface StakingRequest extends AccountRequest {
  /** Base units of QIV. */
  fee: AmountLike
  version?: number
}

const checks = { account: 'required', wallet: 'required', fee: 'required amount', version: 'required number' } as const
const defaults = { version: PrivacyVersion.ver2 }

/** Stakes for the account's node. */
export const createAndSendStakingTx = accountOperation<StakingRequest, TxResult>(
  { label: 'createAndSendStakingTx-', checks, defaults },
  (accountWallet, { fee, version }) => accountWallet.createAndSendStakingTx({ transfer: { fee }, extra: { version } }),
)

/** Asks for the stake back. */
export const createAndSendStopAutoStakingTx = accountOperation<StakingRequest, TxResult>(
  { label: 'createAndSendStopAutoStakingTx-', checks, defaults },
  (accountWallet, { fee, version }) =>
    accountWallet.createAndSendStopAutoStakingTx({ transfer: { fee }, extra: { version } }),
)

export interface WithdrawRewardRequest extends StakingRequest {
  /** QIV when left out. */
  tokenID?: string
}

/** Withdraws the rewards that the account's node has earned in one coin. */
export const createAndSendWithdrawRewardTx = accountOperation<WithdrawRewardRequest, TxResult>(
  {
    label: 'createAndSendWithdrawRewardTx-',
    labels: { account: 'createAndSendWithdrawRewardTx-defaultAccount' },
    checks: { account: 'required', wallet: 'required', fee: 'required amount', tokenID: 'required string' },
    defaults: { ...defaults, tokenID: QIVIDSTR },
  },
  (accountWallet, { fee, tokenID, version }) =>
    accountWallet.createAndSendWithdrawRewardTx({ transfer: { fee, tokenID }, extra: { version } }),
)

/** How much a node has to stake; `type` selects one of the chain's amounts. */
export const getStakingAmount = async (account: MaybeAccount, wallet: MaybeWallet, type: number) => {
  new Validator('defaultAccount', account).required()
  new Validator('wallet', wallet).required()
  new Validator('type', type).required().number()
  return (await getAccount(account, wallet)).rpc.getStakingAmount(type)
}

/** Rewards of a payment address by token id. The first argument goes to the chain library as it is. */
export const getRewardAmount = async (first: unknown, paymentAddress: string, isGetAll = false) => {
  if (!paymentAddress) throw new CustomError(ErrorCode.payment_address_empty, { name: 'payment address is empty' })
  Wallet.RpcClient ??= new RpcClient((await Server.getDefault()).address)
  return AccountWallet.getRewardAmount(paymentAddress, isGetAll, first)
}

export const stakerStatus = async (account: MaybeAccount, wallet: MaybeWallet) =>
  (await getAccount(account, wallet)).stakerStatus()
