import { ACCOUNT_CONSTANT, PrivacyVersion, QIVIDSTR } from '../constants'
import type { RpcClient } from './RpcClient'

// Every transaction costs the same small fee in QIV, so the estimates need nothing of their arguments. These
// have the order in which the app's chain service hands them over.

/** Base units of QIV. */
export const getEstimateFee = async (
  _from: unknown,
  _to: unknown,
  _amount: unknown,
  _account: unknown,
  _isPrivacy?: boolean,
  _isToken?: boolean,
  _rpcClient?: RpcClient,
): Promise<number> => ACCOUNT_CONSTANT.MAX_FEE_PER_TX

/** Base units of QIV. */
export const getEstimateFeeForShadeToken = async (
  _from: unknown,
  _to: unknown,
  _amount: unknown,
  _token: unknown,
  _account: unknown,
  _rpcClient?: RpcClient,
  ..._flags: unknown[]
): Promise<number> => ACCOUNT_CONSTANT.MAX_FEE_PER_TX

interface Holder {
  getBalance: (request: { tokenID: string; version: number }) => Promise<unknown>
}

/** The most QIV that the account can send in one go: its balance less the fee. */
export const getMaxWithdrawAmount = async (
  _from: unknown,
  _to: unknown,
  _token: unknown,
  account: Holder,
  _rpcClient?: RpcClient,
  ..._flags: unknown[]
): Promise<{ maxWithdrawAmount: number; feeCreateTx: number }> => {
  const balance = Number(await account.getBalance({ tokenID: QIVIDSTR, version: PrivacyVersion.ver2 }))
  const feeCreateTx = ACCOUNT_CONSTANT.MAX_FEE_PER_TX
  return { maxWithdrawAmount: Math.max(0, balance - feeCreateTx), feeCreateTx }
}
