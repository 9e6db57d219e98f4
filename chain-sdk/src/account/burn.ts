import { BURNER_ADDRESS } from '../chain/addresses'
import { toAmount, type AmountLike } from '../chain/amounts'
import { QIVIDSTR } from '../constants'
import { ErrorNumber, SdkError } from '../errors'
import type { AccountWallet } from './AccountWallet'
import { outputsOf } from './payments'
import { transact } from './transact'
import type * as t from './types'

// Coins leave for another chain by being destroyed here: the bridge or the portal sees the burn and pays the
// address that its metadata names.

/** Burns a shielded coin. Also takes the older exchange's list of arguments. */
export const createAndSendBurningRequestTx = (
  account: AccountWallet,
  ...request: [t.BurningRequest] | t.PositionalBurn
): Promise<t.TxResult> => {
  if (request.length === 1) return burnFor(account, request[0], request[0].extra.burnAmount)
  const [qivPayments, token, fee, tokenFee, remoteAddress, burningType] = request
  if (toAmount(tokenFee || 0, 'tokenFee')) {
    return Promise.reject(new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The network takes its fee in QIV only.'))
  }
  const transfer = { fee, tokenID: token.TokenID, qivPayments }
  return burnFor(account, { transfer, extra: { remoteAddress, burningType } }, token.Amount)
}

/** Burns QIV, which is paid out in its form on the other chain. */
export const createAndSendBurningPegQIVRequestTx = (
  account: AccountWallet,
  request: t.BurningRequest,
): Promise<t.TxResult> => burnFor(account, request, request.extra.burnAmount)

/** By their first signs: SegWit, pay-to-key and pay-to-script. */
const BITCOIN_TEST_ADDRESS = /^(tb1|TB1|[mn2])/

/** Burns a portal coin, such as BTC. */
export const createAndSendUnshieldPortalV4RequestTx = async (
  account: AccountWallet,
  request: t.PortalUnshieldRequest,
): Promise<t.TxResult> => {
  if (account.network === 'mainnet' && BITCOIN_TEST_ADDRESS.test(request.extra.remoteAddress))
    throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'This address belongs to the Bitcoin test network.')
  return burnFor(account, request, request.extra.unshieldAmount)
}

type Burn = Pick<t.BurningRequest, 'transfer'> & { extra: Omit<t.BurningRequest['extra'], 'burnAmount'> }

const burnFor = async (account: AccountWallet, { transfer, extra }: Burn, value: AmountLike): Promise<t.TxResult> => {
  const { tokenID, fee, info, qivPayments } = transfer
  const { remoteAddress, burningType, txHandler, txHashHandler } = extra
  const amount = toAmount(value, 'burnAmount')
  // Once burnt, a coin without a complete order is lost.
  if (!amount) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The amount must be above 0.')
  if (!remoteAddress) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The outside address is missing.')
  if (!Number.isInteger(burningType)) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The burning type is missing.')
  return transact(account, {
    outputs: [{ address: BURNER_ADDRESS, tokenID, amount }, ...outputsOf(account, qivPayments, { tokenID: QIVIDSTR })],
    fee,
    info,
    metadata: { Type: burningType, TokenID: tokenID, BurningAmount: amount.toString(), RemoteAddress: remoteAddress },
    txHandler,
    txHashHandler,
  })
}
