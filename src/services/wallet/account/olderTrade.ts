/*
 * Sends trades to the older exchange and reads back the account's trades and the exchange's pairs.
 * Each operation gives `accountOperation` its checks and a callback that calls the chain library
 * on the account's wallet. Only the trade resets shared state here: the progress kept on that
 * wallet, before it builds the transaction.
 */
import {
  PrivacyVersion,
  QIVIDSTR,
  type AmountLike,
  type Page,
  type SDXPairs,
  type SDXTradeHistories,
  type SDXTradeRow,
  type TxResult,
} from 'chain-sdk'
import { accountOperation, type AccountRequest } from '../accountOperation'

// Trades on the older exchange.

export interface TradeRequest extends AccountRequest {
  fee: AmountLike
  /** Both sides are QIV when left out. */
  tokenIDToBuy?: string
  tokenIDToSell?: string
  sellAmount: AmountLike
  minAcceptableAmount: AmountLike
  tradingFee: AmountLike
  version?: number
}

/** The account's progress starts from 0 and ends at 100. */
export const createAndSendTradeRequestTx = accountOperation<TradeRequest, TxResult>(
  {
    label: 'createAndSendTradeRequestTx-',
    labels: { tradingFee: 'tradingFee', fee: 'fee' },
    checks: {
      wallet: 'required',
      account: 'required',
      tokenIDToBuy: 'required string',
      tokenIDToSell: 'required string',
      sellAmount: 'required amount',
      minAcceptableAmount: 'required amount',
      tradingFee: 'required amount',
      fee: 'required amount',
      version: 'required number',
    },
    defaults: { tokenIDToBuy: QIVIDSTR, tokenIDToSell: QIVIDSTR, version: PrivacyVersion.ver2 },
  },
  async (accountWallet, { fee, tokenIDToBuy, tokenIDToSell, sellAmount, minAcceptableAmount, tradingFee, version }) => {
    // Progress stays at 100 after the previous transaction until it is reset, so this has to
    // finish before the next one starts; otherwise a reader would see the old 100.
    await accountWallet.resetProgressTx()
    // The `!` only quiets the compiler: both ids are optional in the type, while the defaults fill
    // them with `QIVIDSTR`. `fee` pays for the transaction and stays apart from `tradingFee`.
    return accountWallet.createAndSendTradeRequestTx({
      transfer: { fee },
      extra: {
        tokenIDToBuy: tokenIDToBuy!,
        tokenIDToSell: tokenIDToSell!,
        sellAmount,
        minAcceptableAmount,
        tradingFee,
        version,
      },
    })
  },
)

/** One page of the account's trades; `oldHistories` are the entries that the caller has already. */
export const getShadeDexHistories = accountOperation<
  AccountRequest & Page & { oldHistories: readonly SDXTradeRow[] },
  SDXTradeHistories
>(
  {
    checks: {
      wallet: 'required',
      account: 'required',
      offset: 'required number',
      limit: 'required number',
      oldHistories: 'required array',
    },
  },
  (accountWallet, { offset, limit, oldHistories }) =>
    accountWallet.getShadeDexHistories({ offset, limit, oldHistories }),
)

export const getPairs = accountOperation<AccountRequest, SDXPairs>(
  { checks: { account: 'required', wallet: 'required' } },
  accountWallet => accountWallet.getPairs(),
)
