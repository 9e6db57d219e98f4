/*
 * Turns the three kinds of history entry into the rows of their detail pages. Small builders stack
 * up: `text` makes a plain row, `id` adds copying, and `transaction` adds a link to the explorer.
 * Removals and withdrawals share their first rows and differ only in the amounts at the end.
 */
import type { HookProps } from '@/screens/history/components/Hook'
import { txLink } from '@/screens/history/models/historyTexts'
import { linkingService } from '@/services/linkingService'
import type { ContributeView, RemoveLPView, WithdrawFeeLPView } from '../models/liquidityHistoryViews'

/** Opens a transaction on the explorer, or else an address. */
export const openLink = ({ url = '', txID }: { url?: string; txID?: string }) =>
  void linkingService.openUrl(txLink(txID) || url)

const text = (label: string, valueText: string, disabled = false): HookProps => ({ label, valueText, disabled })

/**
 * A missing value becomes an empty text, so a row is made even for an id that isn't known.
 */
const id = (label: string, value = '', disabled = false): HookProps => ({
  ...text(label, value, disabled),
  copyable: true,
})

const transaction = (label: string, txID?: string): HookProps => ({
  ...id(label, txID),
  openUrl: true,
  handleOpenLink: () => openLink({ txID }),
})

/**
 * Halves from both lists are numbered in one run: one in `contributes` and one in `storageValue`
 * give TxID1 and TxID2. Refunds start again at 1. A refund without a transaction or an amount
 * keeps its row but is marked disabled.
 */
export const contributeRows = (history: ContributeView): HookProps[] => [
  id('PoolId', history.poolId, !history.poolId),
  id('PairId', history.pairId, !history.pairId),
  text('Status', history.statusStr),
  text('Time', history.timeStr),
  ...[...history.contributes, ...history.storageValue].flatMap((half, index) => [
    {
      ...transaction(`TxID${index + 1}`, half.requestTx),
      // Replaces the handler from the spread above, so that a half without a transaction opens
      // nothing.
      handleOpenLink: () => half.requestTx && openLink({ txID: half.requestTx }),
    },
    text(`Amount ${index + 1}`, half.contributeAmountSymbolStr),
  ]),
  ...history.returnValue.flatMap((back, index) => [
    { ...transaction(`RefundTxID${index + 1}`, back.respondTx), disabled: !back.respondTx },
    text(`Refund ${index + 1}`, back.returnAmountSymbolStr, !back.returnAmount),
  ]),
]

/**
 * There may be several responses or none; each gets a row with the same label.
 */
const withdrawalRows = (history: RemoveLPView | WithdrawFeeLPView): HookProps[] => [
  id('PoolID', history.poolId),
  id('TicketID', history.nftId),
  transaction('TxID', history.requestTx),
  text('Status', history.statusStr),
  text('Time', history.timeStr),
  ...(history.respondTxs ?? []).map(txID => transaction('Response', txID)),
]

/**
 * A side with no amount stays in the list, marked disabled, so the numbering doesn't shift.
 */
export const removeLPRows = (history: RemoveLPView): HookProps[] => [
  ...withdrawalRows(history),
  ...history.removeData.map((side, index) =>
    text(`Amount ${index + 1}`, side.removeAmountSymbolStr, !side.removeAmount),
  ),
]

export const withdrawFeeLPRows = (history: WithdrawFeeLPView): HookProps[] => [
  ...withdrawalRows(history),
  ...history.rewards.map((reward, index) => text(`Amount ${index + 1}`, reward.amountSymbolStr)),
]
