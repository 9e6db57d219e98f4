/*
 * Turns a shield or unshield row from the API service into the camel-case record that the history
 * code works with. Most fields are copied under a new name; a few flags are derived from the row's
 * type, bridge and status, and some amounts get defaults. The record's type is inferred from the
 * parser, so the two can't drift apart.
 */
import { HISTORY } from '@/constants/history'

/**
 * PENDING is compared as a single code, while EXPIRED is a list of codes.
 */
const { PENDING, EXPIRED } = HISTORY.STATUS_CODE_SHIELD_CENTRALIZED

/** Metadata types of the burns that a bridge contract pays out. */
export const DECENTRALIZED_RECEIVE_TYPES: readonly number[] = [27, 240, 252, 96, 242, 274, 275]

/**
 * Amounts may arrive as text, so convert them before doing arithmetic; + on two strings would join
 * them.
 */
type Amount = number | string

/** A shield or unshield as the API service lists it. */
export interface BridgeHistoryRow {
  ID?: number
  CreatedAt?: string
  UpdatedAt?: string
  ExpiredAt?: string
  /** 1 shield, 2 unshield */
  AddressType?: number
  Status?: number
  /** 0 for the centralized bridge */
  Decentralized?: number
  /**
   * Copied to both statusText and statusMessage.
   */
  StatusMessage?: string
  StatusDetail?: string
  CurrencyType?: number
  UserPaymentAddress?: string
  Erc20TokenAddress?: string
  PrivacyTokenAddress?: string
  RequestedAmount?: Amount
  ReceivedAmount?: Amount
  QuorlanAmount?: Amount
  OutChainTx?: string
  InChainTx?: string
  WalletAddress?: string
  Address?: string
  OutChainPrivacyFee?: Amount
  OutChainTokenFee?: Amount
  BurnPrivacyFee?: Amount
  BurnTokenFee?: Amount
  QuorlanTxToPayOutsideChainFee?: string
  QuorlanTx?: string
  Memo?: string
  Info?: string
  TokenFee?: Amount
  TxReceive?: string
}

/**
 * Follows the parser's return value: a field added or removed there changes this type too.
 */
export type BridgeHistory = ReturnType<typeof BridgeHistoryModel.parsePrivateTokenFromApi>

export class BridgeHistoryModel {
  static parsePrivateTokenFromApi(row: BridgeHistoryRow = {}) {
    const isShield = row.AddressType === HISTORY.TYPE.SHIELD
    // The comparison is strict, so a row without Decentralized doesn't count as centralized and
    // can be neither cancelled nor resumed.
    const isCentralShield = isShield && row.Decentralized === 0
    // A missing status matches no code and gives false.
    const isExpired = EXPIRED.some(code => code === row.Status)
    // For a centralized shield, status 16 makes cancelable and canRetryExpiredDeposit both true,
    // while status 0 makes only cancelable true. The four fees go through Number, so a missing one
    // becomes NaN, not 0, and must be guarded before it is summed. A received amount or shield fee
    // that is missing or empty becomes 0. An address is kept as a deposit address for shields
    // only.
    return {
      id: row.ID,
      createdAt: row.CreatedAt,
      updatedAt: row.UpdatedAt,
      expiredAt: row.ExpiredAt,
      addressType: row.AddressType,
      status: row.Status,
      decentralized: row.Decentralized,
      statusText: row.StatusMessage,
      currencyType: row.CurrencyType,
      userPaymentAddress: row.UserPaymentAddress,
      erc20TokenAddress: row.Erc20TokenAddress,
      privacyTokenAddress: row.PrivacyTokenAddress,
      requestedAmount: row.RequestedAmount,
      receivedAmount: row.ReceivedAmount || 0,
      quorlanAmount: row.QuorlanAmount,
      outchainTx: row.OutChainTx,
      inchainTx: row.InChainTx,
      cancelable: isCentralShield && (row.Status === PENDING || isExpired),
      walletAddress: row.WalletAddress,
      canRetryExpiredDeposit: isCentralShield && isExpired,
      depositTmpAddress: (isShield && row.Address) || undefined,
      privacyFee: Number(row.OutChainPrivacyFee),
      tokenFee: Number(row.OutChainTokenFee),
      burnPrivacyFee: Number(row.BurnPrivacyFee),
      burnTokenFee: Number(row.BurnTokenFee),
      quorlanTxID: row.QuorlanTxToPayOutsideChainFee,
      statusMessage: row.StatusMessage,
      statusDetail: row.StatusDetail,
      isShieldTx: isShield && !!row.Address,
      quorlanTx: row.QuorlanTx,
      memo: row.Memo || row.Info,
      shieldFee: row.TokenFee || 0,
      receivedTx: row.TxReceive ?? '',
    }
  }
}
