import {
  constants,
  PrivacyVersion,
  Wallet,
  type SentTx,
  type SpentCoin,
  type TxResult,
  type UnspentCoin,
} from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { Decimal } from '@/utils/numbers/decimal'
import { accountOperation, type AccountRequest } from '../accountOperation'
import type { MaybeAccount, MaybeWallet } from '../accountRecord'
import { getAccount } from '../accountWallet'

export const NO_OF_INPUT_PER_DEFRAGMENT_TX = 10
export const MAX_DEFRAGMENT_TXS = 3
/** Most coins that one run joins. */
export const NO_OF_INPUT_PER_DEFRAGMENT = NO_OF_INPUT_PER_DEFRAGMENT_TX * MAX_DEFRAGMENT_TXS

const findAccount = (account: MaybeAccount, wallet: MaybeWallet) => {
  if (!wallet) throw new Error('Missing wallet')
  if (!account) throw new Error('Missing account')
  return getAccount(account, wallet)
}

/** Number of unspent coins of a token. */
export const getUTXOs = async (wallet: MaybeWallet, account: MaybeAccount, tokenID?: string): Promise<number> => {
  if (!wallet || !account) return 0
  return (await getAccount(account, wallet)).coinUTXOs?.[tokenID || QIV_ID] ?? 0
}

/** Most coins that one transaction may spend. */
export const getMaxInputPerTx = (): number => constants.MAX_INPUT_PER_TX

export const hasExceededMaxInput = async (
  wallet: MaybeWallet,
  account: MaybeAccount,
  tokenID?: string,
): Promise<boolean> => (await getUTXOs(wallet, account, tokenID)) > getMaxInputPerTx()

/** Joins many small QIV coins into few. The first two arguments go to the chain library as they are. */
export const defragmentNativeCoin = async (
  first: unknown,
  second: unknown,
  account: MaybeAccount,
  wallet: MaybeWallet,
  maxTxs: number = MAX_DEFRAGMENT_TXS,
): Promise<TxResult[]> => {
  const accountWallet = await findAccount(account, wallet)
  const result = await accountWallet.defragmentNativeCoin(first, second, NO_OF_INPUT_PER_DEFRAGMENT_TX, maxTxs)
  Wallet.resetProgressTx()
  return result
}

/** Their serial numbers tell which received transactions the account made itself. */
export const getListAccountSpentCoins = async (
  account: MaybeAccount,
  wallet: MaybeWallet,
  tokenID?: string,
): Promise<SpentCoin[]> =>
  (await (await findAccount(account, wallet)).getListSpentCoinsStorage(tokenID || QIV_ID)) ?? []

/** Coins in the old format, which can only be converted. */
export const getUnspentCoinsV1 = accountOperation<AccountRequest, (UnspentCoin & { balance: number })[]>(
  { checks: { wallet: 'required', account: 'required' } },
  async accountWallet => {
    const { default: cloneDeepWith } = await import('lodash/cloneDeepWith')
    // The read leaves its traces in the object that it is asked on. The storage stays the same one: its writes queue up.
    const { storage } = accountWallet.services
    const copy = cloneDeepWith(accountWallet, part => (part === storage ? part : undefined)) as typeof accountWallet
    const coins = await copy.getUnspentCoinsV1()
    return (coins ?? []).map(coin => ({ ...coin, balance: new Decimal(coin.balance as number).toNumber() || 0 }))
  },
)

interface TokenRequest extends AccountRequest {
  tokenID: string
}

const tokenChecks = { account: 'required object', wallet: 'required object', tokenID: 'required string' } as const

/** Transactions that the account made with the token, as the chain has them now. */
export const getTxsTransactor = accountOperation<TokenRequest, SentTx[]>(
  { checks: tokenChecks },
  (accountWallet, { tokenID }) => accountWallet.getTxsTransactor({ tokenID }),
)

/** The same as they were last read. */
export const getTxsTransactorFromStorage = accountOperation<TokenRequest, SentTx[]>(
  { checks: tokenChecks },
  (accountWallet, { tokenID }) => accountWallet.getTxsTransactorFromStorage({ tokenID }),
)

interface RemoveTxsRequest extends AccountRequest {
  txIDs: string[]
  /** The id of one token. */
  tokenIDs: string
  version?: number
}

export const removeTxHistoryByTxIDs = accountOperation<RemoveTxsRequest, void>(
  {
    label: 'removeTxHistoryByTxIDs-',
    checks: { account: 'required', txIDs: 'required', tokenIDs: 'required string', version: 'required number' },
    defaults: { version: PrivacyVersion.ver2 },
  },
  (accountWallet, { txIDs, tokenIDs, version }) => accountWallet.removeTxHistoryByTxIDs({ txIDs, tokenIDs, version }),
)
