import type { BridgeTx, PortalTx, ReceivedTx, SentTx, TxsHistory } from 'chain-sdk'

interface Shown {
  timeStr: string
  amountStr: string
  statusStr: string
  statusColor?: string
}

export interface SentItem extends SentTx, Shown {
  symbol?: string
  feeStr: string
}

export interface ReceivedItem extends ReceivedTx, Shown {}

export interface BridgeItem extends BridgeTx, Shown {
  symbol?: string
  inchainFeeStr: string
  outchainFeeStr: string
  receivedFundsStr: string
  shieldingFeeStr: string
  expiredAtStr: string
  showDetail: boolean
  /** Named for QIV only, which lives on several outside chains. */
  network: string
  shouldRenderQrShieldingAddress: boolean
}

export interface PortalItem extends PortalTx, Shown {
  symbol?: string
  statusDetail?: string
  /** Explorer links, or "". */
  inchainTx: string
  outchainTx: string
  /** Unshields only. */
  inchainFeeStr?: string
  outchainFeeStr?: string
}

/** One entry as the screens show it: a record of the chain library with its texts. `txType` tells which kind it is. */
export type HistoryViewItem = Partial<SentItem & ReceivedItem & BridgeItem & PortalItem> &
  Shown &
  Pick<SentTx, 'txType' | 'txTypeStr' | 'time' | 'status'>

export interface HistoryState extends Omit<TxsHistory, 'isPartial'> {
  isFetching: boolean
  /** Nobody asked for the load that runs: what is on screen stays as it is until the answer. */
  isQuiet: boolean
  /** The last load succeeded. */
  isFetched: boolean
  /** The last load has ended without the history, or without a part of it. */
  hasFailed: boolean
  /** The entry of the detail screen, and whether it is being refreshed. */
  detail: { fetching: boolean; tx: HistoryViewItem | null }
}
