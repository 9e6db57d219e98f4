/*
 * Lists an account's shields and unshields from the API service as history rows, looks up one of
 * them again by id, and asks the service to retry a shield. Both reads go through readBridge, and
 * bridgeRow turns each record that they use into a row. Only the list goes through orLastList,
 * which also tells whether it is stale; the lookup and the retry pass a failure on to their
 * caller.
 */
import { callService } from '../chain/service'
import {
  STATUS_CODE_SHIELD_CENTRALIZED as CENTRAL,
  STATUS_CODE_SHIELD_DECENTRALIZED as DECENTRAL,
  QIVIDSTR,
  TX_TYPE,
} from '../constants'
import type { AccountWallet } from './AccountWallet'
import type { BridgeTx } from './historyTypes'
import { orLastList } from './lastLists'
import { sentence } from './rows'

// Shields and unshields through the bridge, as the API service lists them.

const callApi = <T>({ services }: AccountWallet, path: string, body: object): Promise<T> =>
  callService<T>(services.apiService, path, { body, token: services.authToken })

interface BridgeRecord {
  ID: number
  CreatedAt: string
  ExpiredAt?: string
  /** 1 shield, 2 unshield */
  AddressType: number
  Status: number
  StatusMessage: string
  StatusDetail?: string
  Decentralized: number
  CurrencyType: number
  UserPaymentAddress?: string
  Erc20TokenAddress?: string
  QuorlanAmount?: number | string
  ReceivedAmount?: number | string
  TokenFee?: number | string
  BurnPrivacyFee?: number | string
  OutChainPrivacyFee?: number | string
  QuorlanTx?: string
  InChainTx?: string
  OutChainTx?: string
  TxReceive?: string
  Memo?: string
  Info?: string
  Address?: string
  MinShield?: number | string
}

const SHIELD = 1
const BTC = 2

/**
 * A status code in the constants may be one number or a list; wrapping and flattening makes both a
 * plain list, so 5 becomes [5] and [5, 6] stays [5, 6].
 */
const includes = (codes: number | readonly number[], status: number) => [codes].flat().includes(status)

/**
 * Date.parse gives NaN for text that it can't read, and the || turns that into undefined. Such a
 * CreatedAt ends as time 0 in the row, such an ExpiredAt as undefined.
 */
const timeOf = (text: string | undefined) => (text ? Date.parse(text) || undefined : undefined)

/**
 * Absent amounts become 0 and absent texts empty, but minShield and expiredAt stay undefined, so
 * callers must allow for that. The memo falls back to Info even when Memo is an empty string.
 */
const bridgeRow = (record: BridgeRecord, tokenID: string): BridgeTx => {
  const { Status: status, Decentralized: decentralized } = record
  const isShieldTx = record.AddressType === SHIELD
  // Expiry, cancelling and the retry of a refused amount hang on this flag: an unshield or a
  // decentralized shield has all of them false, whatever its status number.
  const isCentralShield = isShieldTx && decentralized === 0
  const isExpired = isCentralShield && includes(CENTRAL.EXPIRED, status)
  const codes = decentralized ? DECENTRAL : CENTRAL
  return {
    id: record.ID,
    tokenID,
    txType: isShieldTx ? TX_TYPE.SHIELD : TX_TYPE.UNSHIELD,
    txTypeStr: isShieldTx ? 'Shield' : 'Unshield',
    isShieldTx,
    decentralized,
    currencyType: record.CurrencyType,
    status,
    statusMessage: sentence(record.StatusMessage),
    statusDetail: record.StatusDetail ?? '',
    time: timeOf(record.CreatedAt) ?? 0,
    expiredAt: timeOf(record.ExpiredAt),
    quorlanAmount: record.QuorlanAmount ?? 0,
    receivedAmount: record.ReceivedAmount ?? 0,
    tokenFee: record.TokenFee ?? 0,
    inchainFee: record.BurnPrivacyFee ?? 0,
    outchainFee: record.OutChainPrivacyFee ?? 0,
    isShielding: isShieldTx && (includes(codes.PENDING, status) || includes(codes.PROCESSING, status)),
    isExpiredShieldCentralized: isExpired,
    canResumeExpiredShield: isExpired,
    canRetryInvalidAmountShield:
      isCentralShield && includes(CENTRAL.INVALID_AMOUNT, status) && record.CurrencyType === BTC,
    cancelable: isCentralShield && (includes(CENTRAL.PENDING, status) || isExpired),
    userPaymentAddress: record.UserPaymentAddress ?? '',
    erc20TokenAddress: record.Erc20TokenAddress ?? '',
    inChainTx: record.InChainTx ?? '',
    outChainTx: record.OutChainTx ?? '',
    txReceive: record.TxReceive ?? '',
    memo: record.Memo || record.Info || '',
    address: record.Address ?? '',
    minShield: record.MinShield,
  }
}

const readBridge = (account: AccountWallet, tokenID: string) =>
  callApi<BridgeRecord[]>(account, 'eta/history', {
    WalletAddress: account.PaymentAddress,
    PrivacyTokenAddress: tokenID,
    SignPublicKeyEncode: account.getSignPublicKeyEncode(),
  })

/** The bridge's requests for a shielded coin or QIV, and the users' transactions behind them, on either chain. */
export const bridgeHistory = async (account: AccountWallet, tokenID: string, isShadeToken = false) => {
  if (!isShadeToken && tokenID !== QIVIDSTR) return { rows: [], txIds: [], isStale: false }
  // Service, account and token are all in the key, so that a list kept for one can't be shown for
  // another.
  const key = `${account.services.apiService} ${account.texts.PublicKey} ${tokenID}`
  // Rows are made within the read, so that an answer that makes no sense counts as none.
  const { list, isStale } = await orLastList(key, async () =>
    (await readBridge(account, tokenID)).map(record => ({ row: bridgeRow(record, tokenID), txId: record.QuorlanTx })),
  )
  // Records without a transaction id drop out of txIds, as flatMap removes the empty list: ids
  // 'x', undefined and 'y' give two entries beside three rows. The two lists can't be matched by
  // index.
  return { rows: list.map(({ row }) => row), txIds: list.flatMap(({ txId }) => txId || []), isStale }
}

/** The request as the bridge sees it now. */
export const handleGetShadeTokenHistoryById = async (
  account: AccountWallet,
  { history }: { history: { id: number; [field: string]: unknown } },
): Promise<BridgeTx | undefined> => {
  const tokenID = String(history.tokenID ?? QIVIDSTR)
  // The service is asked for the token's whole list and the id is compared strictly, so an id
  // given as text finds nothing and the result is undefined.
  const record = (await readBridge(account, tokenID)).find(({ ID }) => ID === history.id)
  return record && bridgeRow(record, tokenID)
}

/** Takes up a shield whose address expired or whose amount was refused. */
export const handleRetryExpiredShield = async (
  account: AccountWallet,
  { history }: { history: { id: number; [field: string]: unknown } },
): Promise<boolean> => Boolean(await callApi(account, 'eta/retry', { ID: history.id }))
