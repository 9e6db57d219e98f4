import {
  STATUS_CODE_SHIELD_DECENTRALIZED as CONTRACT_SHIELD,
  STATUS_CODE_SHIELD_CENTRALIZED as SHIELD,
  STATUS_CODE_UNSHIELD_CENTRALIZED as UNSHIELD,
} from 'chain-sdk/protocol'
import { fromUnits, rescale, wireAmount } from '../coin/units'
import type { CoinSeed } from '../seed/coins'
import { isContractCoin } from '../seed/limits'

/** Kind of request in every call of the bridge. */
export const AddressType = { shield: 1, unshield: 2 } as const

/** A fee offer that nothing was sent for yet; it never shows in a history. */
export const OFFERED = -1

/** One shield or unshield. Amounts are digit texts in base units of the shielded coin. */
export interface BridgeItem {
  id: number
  addressType: 1 | 2
  status: number
  tokenID: string
  currencyType: number
  /** contract of the coin on its own chain */
  contract: string
  /** payment address of the account */
  wallet: string
  /** outside address that takes the deposit, or payment address that takes the coins of an unshield */
  address: string
  /** outside address that an unshield pays to */
  destination: string
  memo: string
  amount: string
  /** kept from a deposit */
  fee: string
  /** QIV base units */
  withdrawFee: number
  fast: boolean
  createdAt: number
  updatedAt: number
  expiredAt?: number
  /** transaction of the user: on the outside chain for a shield, on this chain for an unshield */
  userTx: string
  /** transaction with which the bridge answers, on the other chain */
  bridgeTx: string
  /** paid straight into the vault: `address` is nobody's deposit address */
  direct?: boolean
  /** taken out of the history by its owner */
  removed?: boolean
}

export const isContractItem = (item: BridgeItem): boolean => isContractCoin(item.currencyType)

const oneOf = (codes: number | readonly number[], status: number) => [codes].flat().includes(status)

export const isDone = (item: BridgeItem): boolean =>
  item.addressType === AddressType.unshield
    ? item.status === UNSHIELD.COMPLETE
    : oneOf(isContractItem(item) ? CONTRACT_SHIELD.COMPLETE : SHIELD.COMPLETE, item.status)

export const isMoving = (item: BridgeItem): boolean =>
  oneOf(
    item.addressType === AddressType.unshield
      ? UNSHIELD.PROCESSING
      : isContractItem(item)
        ? CONTRACT_SHIELD.PROCESSING
        : SHIELD.PROCESSING,
    item.status,
  )

const statusText = (item: BridgeItem): string => {
  if (isDone(item)) return 'SUCCESS'
  if (isMoving(item)) return 'PROCESSING'
  if (item.addressType === AddressType.unshield) return item.status === UNSHIELD.FAILED ? 'FAILED' : 'PENDING'
  if (oneOf(SHIELD.INVALID_AMOUNT, item.status)) return 'INVALID AMOUNT'
  return oneOf(SHIELD.EXPIRED, item.status) ? 'EXPIRED' : 'PENDING'
}

/** Explains a state that the user may want to do something about; simple HTML, as the wallet draws it. */
const statusDetail = (item: BridgeItem, coin: CoinSeed, minimum: string): string => {
  const shield = item.addressType === AddressType.shield
  switch (statusText(item)) {
    case 'PENDING':
      return shield ? `Waiting for your deposit of at least <b>${minimum} ${coin.symbol}</b>.` : ''
    case 'PROCESSING':
      return shield
        ? 'Your deposit has arrived and is being confirmed.'
        : 'Your coins have left this chain and are on their way.'
    case 'INVALID AMOUNT':
      return `The deposit is smaller than <b>${minimum} ${coin.symbol}</b>.`
    case 'EXPIRED':
      return 'The deposit address has expired. Resume the request before you send anything to it.'
    case 'FAILED':
      return 'No coins arrived for this request, so nothing was paid out.'
    default:
      return ''
  }
}

const iso = (time: number | undefined) => (time ? new Date(time).toISOString() : '')

/** The item as "eta/history" gives it; links lead to the explorer under `origin`. */
export const toWire = (item: BridgeItem, coin: CoinSeed, minimum: string, origin: string) => {
  const shield = item.addressType === AddressType.shield
  const here = (tx: string) => (tx ? `${origin}/explorer/tx/${tx}` : '')
  const outside = (tx: string) => (tx ? `${origin}/explorer/outside/tx/${tx}` : '')
  const outsideUnits = (units: string) => wireAmount(rescale(BigInt(units), coin.shadeDecimals, coin.decimals))
  const net = BigInt(item.amount) - BigInt(item.fee)
  return {
    ID: item.id,
    CreatedAt: iso(item.createdAt),
    UpdatedAt: iso(item.updatedAt),
    ExpiredAt: iso(item.expiredAt),
    AddressType: item.addressType,
    Status: item.status,
    StatusMessage: statusText(item),
    StatusDetail: statusDetail(item, coin, minimum),
    Decentralized: isContractItem(item) ? 2 : 0,
    CurrencyType: item.currencyType,
    UserPaymentAddress: shield ? item.wallet : item.destination,
    Erc20TokenAddress: item.contract,
    PrivacyTokenAddress: item.tokenID,
    RequestedAmount: fromUnits(BigInt(item.amount), coin.shadeDecimals),
    ReceivedAmount: shield ? outsideUnits(item.amount) : 0,
    QuorlanAmount: wireAmount(net > 0n ? net : 0n),
    OutChainTx: outside(shield ? item.userTx : item.bridgeTx),
    InChainTx: here(shield ? item.bridgeTx : item.userTx),
    WalletAddress: item.wallet,
    Address: item.address,
    OutChainPrivacyFee: item.withdrawFee,
    OutChainTokenFee: 0,
    BurnPrivacyFee: shield ? 0 : 100,
    BurnTokenFee: 0,
    QuorlanTxToPayOutsideChainFee: shield ? '' : item.userTx,
    QuorlanTx: item.userTx,
    Memo: item.memo,
    Info: '',
    TokenFee: shield ? outsideUnits(item.fee) : 0,
    TxReceive: shield ? here(item.bridgeTx) : outside(item.bridgeTx),
    MinShield: minimum,
  }
}
