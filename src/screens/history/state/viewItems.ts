import { QIVIDSTR, TX_TYPE, type BridgeTx, type PortalTx, type ReceivedTx, type SentTx } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { vaultContracts } from '@/settings'
import { amountText, timeText, txLink } from '../models/historyTexts'
import {
  getPortalStatusColor,
  getPortalStatusDetail,
  getStatusColorShield,
  getStatusColorUnshield,
  TX_STATUS_COLOR,
} from '../models/txStatus'
import type { BridgeItem, HistoryViewItem, PortalItem, ReceivedItem, SentItem } from './historyTypes'

const { PRIVATE_TOKEN_CURRENCY_NAME, PRIVATE_TOKEN_CURRENCY_TYPE, HISTORY } = CONSTANT_COMMONS
const { ETH, ERC20 } = PRIVATE_TOKEN_CURRENCY_TYPE

/** All that the texts of an entry depend on. A coin's price and balance are not among it. */
export interface Units {
  tokenId?: string
  symbol?: string
  decimals?: number
  shadeDecimals?: number
  decimalDigits: boolean
}

/** A payment to oneself is both sent and received, so the kind belongs to an entry's key. */
export const keyOfEntry = ({ txType, txId, id }: HistoryViewItem): string => `${txType}-${txId || id}`

/**
 * A copy of a record whose memo and `texts` are worked out when they are read. A history may hold thousands of
 * transactions, of which a dozen are on screen; and reading a sealed memo is what opens it.
 */
const withTexts = <Source extends { memo?: string }, Name extends string>(
  source: Source,
  texts: Record<Name, () => string>,
) => {
  const later: Record<string, () => unknown> = { ...texts, memo: () => source.memo }
  const item: Record<string, unknown> = {}
  for (const name in source) if (!(name in later)) item[name] = source[name]
  for (const name in later) Object.defineProperty(item, name, { enumerable: true, get: later[name] })
  return item as Source & Record<Name, string>
}

const chainTexts = ({ shadeDecimals, decimalDigits }: Units, tx: SentTx | ReceivedTx) => ({
  timeStr: () => timeText(tx.time),
  amountStr: () => amountText(tx.amount, shadeDecimals, decimalDigits),
})

export const sentItem = (units: Units, tx: SentTx): SentItem => {
  const feeStr = () => amountText(tx.fee, QIV.shadeDecimals, false)
  const item = withTexts(tx, { ...chainTexts(units, tx), feeStr })
  return Object.assign(item, { symbol: units.symbol, statusColor: TX_STATUS_COLOR[tx.status] })
}

export const receivedItem = (units: Units, tx: ReceivedTx): ReceivedItem =>
  Object.assign(withTexts(tx, chainTexts(units, tx)), { statusColor: TX_STATUS_COLOR[tx.status] })

const VAULTS = Object.values(vaultContracts).map(vault => vault.toLowerCase())

/** Whether the user may still want to pay to the request's address. */
const takesDeposits = ({ isShieldTx, isShielding, isExpiredShieldCentralized, status, currencyType }: BridgeTx) => {
  const isRefused = HISTORY.STATUS_CODE_SHIELD_CENTRALIZED.INVALID_AMOUNT.includes(status)
  const canTopUp = isRefused && currencyType !== ETH && currencyType !== ERC20
  return !!isShieldTx && (isShielding || isExpiredShieldCentralized || canTopUp)
}

export const bridgeItem = (units: Units, tx: BridgeTx): BridgeItem => {
  const { tokenId, symbol, decimals, shadeDecimals, decimalDigits } = units
  // Where an outside wallet deposits. What anybody pays there without naming a receiver is lost.
  const isVault = VAULTS.includes(tx.address?.toLowerCase())
  // What a deposit brought and cost counts in the outside chain's units.
  const deposited = (amount: number | string) => (tx.isShieldTx ? amountText(amount, decimals, decimalDigits) : '')
  return {
    ...tx,
    symbol,
    timeStr: timeText(tx.time),
    amountStr: amountText(tx.quorlanAmount, shadeDecimals, decimalDigits),
    statusStr: tx.statusMessage,
    statusColor: tx.isShieldTx ? getStatusColorShield(tx) : getStatusColorUnshield(tx),
    inchainFeeStr: amountText(tx.inchainFee, QIV.shadeDecimals, decimalDigits),
    outchainFeeStr: amountText(tx.outchainFee, QIV.shadeDecimals, decimalDigits),
    receivedFundsStr: deposited(tx.receivedAmount),
    shieldingFeeStr: deposited(tx.tokenFee),
    expiredAtStr: tx.decentralized ? '' : timeText(tx.expiredAt),
    showDetail: !!tx.statusDetail,
    network: (tokenId === QIVIDSTR && PRIVATE_TOKEN_CURRENCY_NAME[tx.currencyType]) || '',
    address: isVault ? '' : tx.address,
    shouldRenderQrShieldingAddress: !isVault && takesDeposits(tx),
  }
}

export const portalItem = ({ symbol, shadeDecimals, decimalDigits }: Units, tx: PortalTx): PortalItem => {
  const isUnshield = tx.txType === TX_TYPE.UNSHIELDPORTAL
  return {
    ...tx,
    symbol,
    timeStr: timeText(tx.time),
    amountStr: amountText(tx.amount, shadeDecimals, decimalDigits),
    statusColor: getPortalStatusColor(tx),
    statusDetail: getPortalStatusDetail(tx),
    inchainTx: txLink(isUnshield ? tx.txId : tx.reqTxID),
    outchainTx: txLink(tx.externalTxID, CONSTANT_CONFIGS.BTC_EXPLORER_URL),
    ...(isUnshield && {
      inchainFeeStr: amountText(tx.fee, QIV.shadeDecimals, decimalDigits),
      outchainFeeStr: amountText(tx.externalFee, shadeDecimals, decimalDigits),
    }),
  }
}
