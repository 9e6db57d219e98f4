/*
 * Turns the entry selected in the history slice into the labelled rows of the detail screen. The
 * entry's type picks one builder, which lists its rows in display order out of small helpers for
 * text, copying, links and amounts. Rows without a value stay in the result with `disabled` set,
 * so whoever draws them has to skip those.
 */
import { TX_TYPE } from 'chain-sdk'
import { QIV } from '@/constants/coins'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { burnerAddressSelector } from '@/screens/wallet/state/account/accountSelectors'
import { openForeignLink } from '@/services/foreignLinks'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { txLink } from '../models/historyTexts'
import { historyDetailSelector } from './historySlice'
import type { HistoryViewItem } from './historyTypes'

/** One labelled value of the detail screen. */
export interface HistoryDetailRow {
  label: string
  value: string
  /** The row is hidden. */
  disabled: boolean
  copyable?: boolean
  openUrl?: boolean
  handleOpenUrl?: () => void
  valueTextStyle?: { color?: string }
  fullText?: boolean
  /** What the status means, in HTML. */
  detail?: string
  showDetail?: boolean
  canResumeExpiredShield?: boolean
  canRetryInvalidAmountShield?: boolean
}

type Row = HistoryDetailRow
type Tx = HistoryViewItem

/**
 * The base of most rows: an undefined value becomes "", and an empty value hides the row.
 */
const text = (label: string, value = ''): Row => ({ label, value, disabled: !value })
const copy = (label: string, value?: string): Row => ({ ...text(label, value), copyable: true })
/**
 * The address is bound when the row is built, so the handler needs no arguments.
 */
const opens = (url: string) => ({ openUrl: true, handleOpenUrl: () => openForeignLink(url) })
/**
 * The address is both the text shown and the target, so fields passed here must hold a whole link
 * rather than a bare id.
 */
const link = (label: string, url = ''): Row => ({ ...text(label, url), ...opens(url) })
/**
 * Hiding depends on the raw value, because "#undefined" is not empty and would otherwise be shown.
 * An id of 0 is hidden as well.
 */
const id = (label: string, value?: string | number): Row => ({ ...copy(label, `#${value}`), disabled: !value })
/**
 * Shows the bare id but opens the explorer's page, unlike `link`, which shows its target.
 */
const txId = (tx: Tx): Row => ({ ...id('TxID', tx.txId), ...opens(txLink(tx.txId)) })
const memo = (tx: Tx): Row => ({ ...copy('Memo', tx.memo), fullText: true })

/** Hidden when `decisive`, by default the text itself, is nothing or 0. */
const amount = (label: string, shown = '', symbol = '', decisive: number | string = shown): Row => ({
  label,
  value: `${shown} ${symbol}`,
  disabled: !shown || !decisive || decisive === '0',
})

const status = (tx: Tx): Row => ({ ...text('Status', tx.statusStr), valueTextStyle: { color: tx.statusColor } })
/**
 * A status of 0 or none hides the row even when there is text for it.
 */
const chainStatus = (tx: Tx): Row => ({ ...status(tx), disabled: !tx.status })
const explainedStatus = (tx: Tx): Row => ({ ...status(tx), detail: tx.statusDetail, showDetail: !!tx.statusDetail })

/**
 * The raw amount decides whether the amount row shows, so a formatted "0" doesn't keep it. The
 * symbol is that of the selected coin, not one read from the entry.
 */
const receivedRows = (tx: Tx, symbol?: string): Row[] => [
  txId(tx),
  amount('Receive', tx.amountStr, symbol, tx.amount),
  chainStatus(tx),
  text('Time', tx.timeStr),
  text('Type', tx.txTypeStr),
  memo(tx),
]

/**
 * The fee is labelled in QIV whatever coin was sent. The receiver is tested before it is compared,
 * so a missing receiver never matches a missing burner address.
 */
const sentRows = (tx: Tx, symbol?: string, burnerAddress?: string): Row[] => [
  txId(tx),
  amount('Send', tx.amountStr, symbol, tx.amount),
  amount('Fee', tx.feeStr, QIV.symbol, tx.fee),
  chainStatus(tx),
  text('Time', tx.timeStr),
  copy(tx.receiverAddress && tx.receiverAddress === burnerAddress ? 'Burn address' : 'To address', tx.receiverAddress),
  memo(tx),
  text('Type', tx.txTypeStr),
  copy('Sender seal', tx.senderSeal),
]

/**
 * The bridge spells these fields `inChainTx` and `outChainTx`, the portal `inchainTx` and
 * `outchainTx`; mixing them up would hide the links.
 */
const bridgePlaces = (tx: Tx): Row[] => [
  copy('To address', tx.userPaymentAddress),
  link('Inchain TxID', tx.inChainTx),
  link('Outchain TxID', tx.outChainTx),
  copy('Contract', tx.erc20TokenAddress),
]

/**
 * The expiry is shown only while the shield is still under way, so its `disabled` replaces the one
 * from `text`. The status row also carries the two flags that tell whether the shield can be
 * resumed or retried.
 */
const shieldRows = (tx: Tx): Row[] => [
  id('ID', tx.id),
  amount('Shield', tx.amountStr, tx.symbol),
  amount('Received funds', tx.receivedFundsStr, tx.symbol),
  amount('Shielding fee', tx.shieldingFeeStr, tx.symbol),
  link('Received tx', tx.txReceive),
  {
    ...explainedStatus(tx),
    canResumeExpiredShield: tx.canResumeExpiredShield,
    canRetryInvalidAmountShield: tx.canRetryInvalidAmountShield,
  },
  text('Time', tx.timeStr),
  { ...text('Expired at', tx.expiredAtStr), disabled: !tx.expiredAtStr || !tx.isShielding },
  ...bridgePlaces(tx),
  text('Coin', tx.symbol),
  text('Network', tx.network),
]

/**
 * The outchain fee is judged by its raw number, so 0 hides it even if it was formatted. Here the
 * expiry shows whenever there is one.
 */
const unshieldRows = (tx: Tx): Row[] => [
  id('ID', tx.id),
  amount('Unshield', tx.amountStr, tx.symbol),
  amount('Inchain fee', tx.inchainFeeStr, QIV.symbol),
  amount('Outchain fee', tx.outchainFeeStr, QIV.symbol, tx.outchainFee),
  explainedStatus(tx),
  text('Time', tx.timeStr),
  text('Expired at', tx.expiredAtStr),
  ...bridgePlaces(tx),
  copy('Memo', tx.memo),
  text('Coin', tx.symbol),
  text('Network', tx.network),
]

const portalEnd = (tx: Tx): Row[] => [
  link('Inchain TxID', tx.inchainTx),
  link('Outchain TxID', tx.outchainTx),
  text('Coin', tx.symbol),
]

/**
 * The account's own address is where the coins arrive, hence "To"; in `portalUnshieldRows` the
 * same field is "From".
 */
const portalShieldRows = (tx: Tx): Row[] => [
  amount('Shield', tx.amountStr, tx.symbol),
  explainedStatus(tx),
  text('Time', tx.timeStr),
  copy('To address', tx.quorlanAddress),
  ...portalEnd(tx),
]

/**
 * The two fees are in different coins: the inchain one in QIV, the outchain one in the coin that
 * leaves.
 */
const portalUnshieldRows = (tx: Tx): Row[] => [
  amount('Unshield', tx.amountStr, tx.symbol),
  amount('Inchain fee', tx.inchainFeeStr, QIV.symbol),
  amount('Outchain fee', tx.outchainFeeStr, tx.symbol),
  explainedStatus(tx),
  text('Time', tx.timeStr),
  copy('From address', tx.quorlanAddress),
  copy('To address', tx.externalAddress),
  ...portalEnd(tx),
]

/** Every other type is something that the account sent. */
const ROWS_OF_TYPE: Record<number, typeof sentRows | undefined> = {
  [TX_TYPE.RECEIVE]: receivedRows,
  [TX_TYPE.SHIELD]: shieldRows,
  [TX_TYPE.UNSHIELD]: unshieldRows,
  [TX_TYPE.SHIELDPORTAL]: portalShieldRows,
  [TX_TYPE.UNSHIELDPORTAL]: portalUnshieldRows,
}

/** The rows of the selected entry, hidden ones included; none without an entry that can be read. */
export const historyDetailFactoriesSelector = createSelector(
  [
    (state: RootState) => historyDetailSelector(state).tx,
    (state: RootState) => selectedPrivacy(state).symbol,
    burnerAddressSelector,
  ],
  (tx, symbol, burnerAddress): Row[] => {
    try {
      // Types without a builder fall back to `sentRows`. Each builder is handed all three
      // arguments, and those that take only the entry ignore the rest.
      return tx ? (ROWS_OF_TYPE[tx.txType] ?? sentRows)(tx, symbol, burnerAddress) : []
    } catch {
      // An entry that makes a builder throw gives an empty list, so the error doesn't reach the
      // component that reads the selector.
      return []
    }
  },
)
