/*
 * Reads what two services know about coins crossing to and from other chains and turns their
 * records into history rows. The bridge gives shields and unshields in one list, while the portal
 * has a path for each direction. Both histories keep the last good answer in memory, by service,
 * account and token, and fall back to it when a read fails. Looking up a single entry reads its
 * list anew and lets a failure reach the caller. The rest asks the portal about a coin's limits,
 * the unshield fee and deposit addresses.
 */
import { callService } from '../chain/service'
import {
  ACCOUNT_CONSTANT,
  QIVIDSTR,
  STATUS_CODE_SHIELD_CENTRALIZED as CENTRAL,
  STATUS_CODE_SHIELD_DECENTRALIZED as DECENTRAL,
  STATUS_CODE_SHIELD_PORTAL,
  STATUS_CODE_UNSHIELD_PORTAL,
  TX_TYPE,
} from '../constants'
import type { AccountWallet } from './AccountWallet'
import type * as t from './types'

// Shields and unshields: the bridge's list comes from the API service, the portal's from the portal service.

const callApi = <T>({ services }: AccountWallet, path: string, body: object): Promise<T> =>
  callService<T>(services.apiService, path, { body, token: services.authToken })

/**
 * Unlike `callApi` it passes no `authToken`, and the body is optional because most portal calls
 * put their arguments into the path.
 */
const callPortal = <T>({ services }: AccountWallet, path: string, options?: { body?: object; timeout?: number }): Promise<T> =>
  callService<T>(services.portalService, path, options)

/**
 * A bridge request as the service sends it. `bridgeRow` fills optional fields with 0 or an empty
 * text, but leaves `ExpiredAt` and `MinShield` undefined when they are missing.
 */
interface BridgeRecord {
  ID: number
  CreatedAt: string
  ExpiredAt?: string
  /** 1 shield, 2 unshield */
  AddressType: number
  /**
   * A number that means nothing alone: `Decentralized` decides which table of codes it belongs to.
   */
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
  /**
   * `bridgeHistory` collects this from shields as `requests`; a record without it adds nothing
   * there.
   */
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
/**
 * Compared with `CurrencyType`, not with `AddressType`, where 2 stands for an unshield.
 */
const BTC = 2

/**
 * A state may have one code or several. Wrapping and flattening makes both a list: 5 becomes [5],
 * and [5, 6] stays [5, 6].
 */
const includes = (codes: number | readonly number[], status: number) => [codes].flat().includes(status)

/**
 * `Date.parse` gives NaN for a text it can't read, and `||` turns that into undefined, so no NaN
 * gets into a row, where it would upset sorting by time.
 */
const timeOf = (text: string | undefined) => (text ? Date.parse(text) || undefined : undefined)

/** "INVALID AMOUNT" as the history shows it. */
const sentence = (text: string) => text.charAt(0) + text.slice(1).toLowerCase()

/**
 * Derives from the status what a user may do with a request. For example, a record with
 * `AddressType` 1, `Decentralized` 0 and an expired status can be resumed and cancelled; the same
 * record with `AddressType` 2 can be neither, whatever its status.
 */
const bridgeRow = (record: BridgeRecord, tokenID: string): t.BridgeTx => {
  const { Status: status, Decentralized: decentralized } = record
  const isShieldTx = record.AddressType === SHIELD
  const isCentralShield = isShieldTx && decentralized === 0
  // The central codes are tested only on central shields, since the same number may mean something
  // else in the decentralized table.
  const isExpired = isCentralShield && includes(CENTRAL.EXPIRED, status)
  // Any `Decentralized` other than 0 takes the decentralized table. Only `isShielding` reads
  // `codes`; the other flags already require a central shield.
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
    canRetryInvalidAmountShield: isCentralShield && includes(CENTRAL.INVALID_AMOUNT, status) && record.CurrencyType === BTC,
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

/** The last lists that the services gave: a service that is down must not hide what the chain knows. */
const lastBridge = new Map<string, { rows: t.BridgeTx[]; requests: string[] }>()
/**
 * Holds shields and unshields together in one list, as `portalHistory` returns them.
 */
const lastPortal = new Map<string, t.PortalTx[]>()
/**
 * The key names the service too, so that an account used with another API service doesn't get rows
 * remembered from the first. Both maps use it, the portal's included.
 */
const keyOf = (account: AccountWallet, tokenID: string) => `${account.services.apiService} ${account.texts.PublicKey} ${tokenID}`

/** The bridge's requests for a shielded coin or QIV, and the outside transactions that they answered. */
export const bridgeHistory = async (account: AccountWallet, tokenID: string, isShadeToken = false) => {
  const none = { rows: [], requests: [] }
  // Other coins have no bridge requests, so the service isn't asked. QIV passes even without
  // `isShadeToken`.
  if (!isShadeToken && tokenID !== QIVIDSTR) return none
  const key = keyOf(account, tokenID)
  try {
    // Everything is built before it is stored, so a record that can't be turned into a row also
    // leads to the remembered list and leaves that list whole.
    const records = await readBridge(account, tokenID)
    const list = {
      rows: records.map(record => bridgeRow(record, tokenID)),
      requests: records.filter(record => record.AddressType === SHIELD).flatMap(({ QuorlanTx }) => QuorlanTx ?? []),
    }
    lastBridge.set(key, list)
    return list
  } catch {
    // The caller can't tell a remembered list from a fresh one; with nothing remembered it gets
    // empty lists rather than an error.
    return lastBridge.get(key) ?? none
  }
}

/** The request as the bridge sees it now. */
export const handleGetShadeTokenHistoryById = async (
  account: AccountWallet,
  { history }: { history: { id: number; [field: string]: unknown } },
): Promise<t.BridgeTx | undefined> => {
  const tokenID = String(history.tokenID ?? QIVIDSTR)
  // The whole list of the token is read and searched by id. An id that isn't in it gives
  // undefined, while a failing service rejects.
  const record = (await readBridge(account, tokenID)).find(({ ID }) => ID === history.id)
  return record && bridgeRow(record, tokenID)
}

/** Takes up a shield whose address expired or whose amount was refused. */
export const handleRetryExpiredShield = async (
  account: AccountWallet,
  { history }: { history: { id: number; [field: string]: unknown } },
): Promise<boolean> => Boolean(await callApi(account, 'eta/retry', { ID: history.id }))

/**
 * A portal request as the service sends it. Its status is a name, not a number as with the bridge.
 */
interface PortalRecord {
  txId: string
  reqTxID: string
  externalTxID: string
  time: number
  amount: number | string
  status: string
  confirmations?: number
  externalFee?: number | string
  quorlanAddress: string
  externalAddress: string
}

/**
 * The spread comes first so that the fields after it win: the number from the table replaces the
 * status name, which lives on in `statusStr`. A name that the table lacks becomes 0. The fee of an
 * unshield is the constant maximum, not a figure from the record.
 */
const portalRow = (record: PortalRecord, isShield: boolean, tokenID: string): t.PortalTx => {
  const codes: Record<string, number> = isShield ? STATUS_CODE_SHIELD_PORTAL : STATUS_CODE_UNSHIELD_PORTAL
  return {
    ...record,
    tokenID,
    txType: isShield ? TX_TYPE.SHIELDPORTAL : TX_TYPE.UNSHIELDPORTAL,
    txTypeStr: isShield ? 'Shield' : 'Unshield',
    status: codes[record.status] ?? 0,
    statusStr: sentence(record.status),
    fee: isShield ? 0 : ACCOUNT_CONSTANT.MAX_FEE_PER_TX,
    externalFee: record.externalFee ?? 0,
  }
}

/**
 * Each direction has its own path, and the records don't say which one they came from, so
 * `isShield` has to be passed on to the rows.
 */
const readPortal = async (account: AccountWallet, tokenID: string, isShield: boolean): Promise<t.PortalTx[]> => {
  const path = `${isShield ? 'shields' : 'unshields'}?PaymentAddress=${account.PaymentAddress}&TokenID=${tokenID}`
  return (await callPortal<PortalRecord[]>(account, path)).map(record => portalRow(record, isShield, tokenID))
}

/** Shields and unshields through the portal; empty for every other coin. */
export const portalHistory = async (account: AccountWallet, tokenID: string, isShadeToken = false): Promise<t.PortalTx[]> => {
  if (!isShadeToken) return []
  const key = keyOf(account, tokenID)
  try {
    // A failed check also answers false, so the remembered rows are returned here too. For a coin
    // that never was on the portal there are none, which gives the empty list.
    if (!(await handleCheckIsPortalToken(account, { tokenID }))) return lastPortal.get(key) ?? []
    // Both reads must succeed. If one fails, neither is stored, and the earlier pair stays instead
    // of a history with one direction missing. Shields come first, and nothing here sorts the rows
    // by time.
    const lists = await Promise.all([readPortal(account, tokenID, true), readPortal(account, tokenID, false)])
    lastPortal.set(key, lists.flat())
  } catch {
    // the last lists stand
  }
  return lastPortal.get(key) ?? []
}

/** The portal's shield as it stands now. */
export const updateStatusShieldPortalTx = async (account: AccountWallet, entry: Partial<t.PortalTx>, tokenID: string) =>
  (await readPortal(account, tokenID, true)).find(({ txId }) => txId === entry.txId)

/** The portal's unshield as it stands now. */
export const updateStatusUnShieldPortalTx = async (account: AccountWallet, entry: Partial<t.PortalTx>) =>
  entry.tokenID ? (await readPortal(account, entry.tokenID, false)).find(({ txId }) => txId === entry.txId) : undefined

interface PortalCoin {
  IsPortal: boolean
  MinShieldAmount: number
  MinUnshieldAmount: number
}

/**
 * One request answers three questions: whether the portal takes the coin, and its two minimums.
 * Only the check passes a timeout.
 */
const portalCoin = (account: AccountWallet, tokenID: string, timeout?: number) =>
  callPortal<PortalCoin>(account, `coins/${tokenID}`, { timeout })

/** A form shows nothing until it knows this. */
const SHORT_TIME_OUT = 5000

/**
 * False means either that the portal doesn't take the coin or that it gave no answer within 5000
 * milliseconds. It never rejects, which `portalHistory` relies on; the two minimums below do
 * reject when the call fails.
 */
export const handleCheckIsPortalToken = async (account: AccountWallet, { tokenID }: { tokenID: string }): Promise<boolean> => {
  try {
    return (await portalCoin(account, tokenID, SHORT_TIME_OUT)).IsPortal
  } catch {
    return false
  }
}

/** Smallest deposit, in base units of the shielded coin. */
export const handleGetPortalMinShieldAmount = async (account: AccountWallet, { tokenID }: { tokenID: string }): Promise<number> =>
  (await portalCoin(account, tokenID)).MinShieldAmount

/** Smallest unshield, in base units of the coin. */
export const handleGetPortalMinUnShieldAmount = async (account: AccountWallet, { tokenID }: { tokenID: string }): Promise<number> =>
  (await portalCoin(account, tokenID)).MinUnshieldAmount

/** What the outside chain takes for an unshield at present, in base units of the coin. */
export const handleGetAverageUnshieldFee = (account: AccountWallet): Promise<number> => callPortal<number>(account, 'unshield-fee')

/** The account's own deposit address. Rejects with "Shielding address is not compatible…" when there can't be one. */
export const handleGenerateShieldingAddress = async (
  account: AccountWallet,
  { tokenID, qlnAddress, chainName }: { tokenID: string; qlnAddress: string; chainName: string },
): Promise<string> => {
  // The payment address comes from `qlnAddress` in the request, not from `account`, which only
  // supplies the service to call.
  const body = { TokenID: tokenID, PaymentAddress: qlnAddress, ChainName: chainName }
  return (await callPortal<{ Address: string }>(account, 'shielding-address', { body })).Address
}

/**
 * The pair that the portal links: the account's payment address and the outside address where
 * deposits arrive. Checking sends it in the path, adding sends it as a body.
 */
interface Registration {
  qlnAddress: string
  shieldingAddress: string
}

/** Whether the portal already watches the address for the account. */
export const handleCheckPortalShieldingAddresssExisted = (account: AccountWallet, request: Registration): Promise<boolean> =>
  callPortal<boolean>(account, `registration?PaymentAddress=${request.qlnAddress}&ShieldingAddress=${request.shieldingAddress}`)

/** Asks the portal to watch the address. */
export const handleAddPortalShieldingAddresss = (account: AccountWallet, request: Registration): Promise<boolean> =>
  callPortal<boolean>(account, 'registration', {
    body: { PaymentAddress: request.qlnAddress, ShieldingAddress: request.shieldingAddress },
  })
