import {
  PrivacyVersion,
  type AmountLike,
  type Payment,
  type TxHandler,
  type TxHashHandler,
  type TxResult,
} from 'chain-sdk'
import { accountOperation, type AccountRequest } from '../accountOperation'

/** Coins that leave the chain are destroyed here and paid out on the other chain. */
interface UnshieldRequest extends AccountRequest {
  fee: AmountLike
  tokenId: string
  /** Fees of services. */
  qivPayments: Payment[]
  /** Address on the other chain. */
  remoteAddress: string
  info?: string
  /** One of the chain library's request kinds, such as `BurningRequestMeta`. */
  burningType: number
  /** Gets the transaction's id once it is accepted, before the operation ends. */
  txHashHandler?: TxHashHandler
  version?: number
}

export interface BurningRequest extends UnshieldRequest {
  burnAmount: AmountLike
  /** Gets the signed transaction before it leaves; if it throws, nothing is sent. */
  txHandler?: TxHandler
}

export interface PortalUnshieldRequest extends UnshieldRequest {
  unshieldAmount: AmountLike
}

const before = { account: 'required', wallet: 'required', fee: 'required amount', tokenId: 'required string' } as const
const after = {
  qivPayments: 'required array',
  remoteAddress: 'required string',
  info: 'string',
  burningType: 'required number',
} as const
const defaults = { version: PrivacyVersion.ver2 }

const burning = { checks: { ...before, burnAmount: 'required amount', ...after }, defaults } as const

const transferOf = ({ fee, tokenId, qivPayments, info }: UnshieldRequest) => ({
  fee,
  tokenID: tokenId,
  qivPayments,
  info,
})

const burnOf = (request: BurningRequest) => {
  const { remoteAddress, burnAmount, txHandler, txHashHandler, burningType, version } = request
  return {
    transfer: transferOf(request),
    extra: { remoteAddress, burnAmount, txHandler, txHashHandler, burningType, version },
  }
}

/** Burns a shielded coin for its original on Ethereum or Binance Smart Chain. */
export const createBurningRequest = accountOperation<BurningRequest, TxResult>(burning, (accountWallet, request) =>
  accountWallet.createAndSendBurningRequestTx(burnOf(request)),
)

/** Burns QIV for its pegged form on one of these chains. */
export const createBurningPegQIVRequest = accountOperation<BurningRequest, TxResult>(
  burning,
  (accountWallet, request) => accountWallet.createAndSendBurningPegQIVRequestTx(burnOf(request)),
)

/** Unshields a coin through the portal. */
export const createPortalUnshieldRequest = accountOperation<PortalUnshieldRequest, TxResult>(
  { checks: { ...before, unshieldAmount: 'required amount', ...after }, defaults },
  (accountWallet, request) => {
    const { remoteAddress, unshieldAmount, txHashHandler, burningType, version } = request
    return accountWallet.createAndSendUnshieldPortalV4RequestTx({
      transfer: transferOf(request),
      extra: { remoteAddress, unshieldAmount, txHashHandler, burningType, version },
    })
  },
)
