/*
 * Finds out a record's status by looking up its transactions and, for some types, asking the chain
 * how the request itself ended. `checkHistoryStatus` picks a checker by type; the shared `checker`
 * wrapper looks up the first transaction, passes its state on and turns a failure into its
 * message. Withdrawals and contributions may need a second transaction looked up as well. The
 * record isn't changed here: the caller applies the result.
 */
import { chainRpcService } from '@/services/chainRpcService'
import { exchangeMessages } from '@/utils/exchange/exchangeMessages'
import type { DexHistory } from '../../models/DexHistory'
import type { AddLiquidityHistory } from '../../models/liquidityHistories'
import { WithdrawHistory } from '../../models/transferHistories'
import { ADD_LIQUIDITY_STATUS, REMOVE_LIQUIDITY_STATUS, TRADE_STATUS, TRANSFER_STATUS } from './dexStatus'

const { PROCESSING, PENDING, SUCCESSFUL, UNSUCCESSFUL, INTERRUPTED, PART_REFUNFED, CANCELED } = TRANSFER_STATUS

type TxState = Awaited<ReturnType<typeof chainRpcService.getTransactionByHash>>
export type ContributionState = Awaited<ReturnType<typeof chainRpcService.getSDXContributionStatus>>

/** A status text, the chain's record of a contribution of which a part came back, or nothing to go by. */
export type CheckResult = string | ContributionState | undefined

const lookUp = (txId: string) => chainRpcService.getTransactionByHash(txId)

/**
 * Undefined means that the transaction isn't waiting and has no error, which for a trade or a
 * removal lets the check go on to the request's own state.
 */
const outsideBlock = ({ isInMempool, err }: TxState, whenLost: string = UNSUCCESSFUL) => {
  if (isInMempool) return PENDING
  return err ? whenLost : undefined
}

/** `check` gets the state of the record's first transaction. A look-up that fails gives its message. */
const checker =
  <History extends DexHistory>(check: (history: History, first: TxState) => CheckResult | Promise<CheckResult>) =>
  async (history: DexHistory): Promise<CheckResult> => {
    try {
      return await check(history as History, await lookUp(history.txId))
    } catch (error) {
      return (error as Partial<Error> | undefined)?.message
    }
  }

const checkWithdrawal = async ({ txId, txId2 }: WithdrawHistory, first: TxState) => {
  // Comes first, because a withdrawal still being carried out can have a first transaction and no
  // second, and would read as interrupted.
  if (WithdrawHistory.currentWithdraw?.txId === txId) return PROCESSING
  if (!txId2) return first.isInBlock || first.isInMempool ? INTERRUPTED : outsideBlock(first)
  const second = await lookUp(txId2)
  // A lost second transaction gives `tap to try again`, not `unsuccessful`, so it doesn't add to
  // `errorTried`.
  return second.isInBlock ? SUCCESSFUL : outsideBlock(second, INTERRUPTED)
}

const checkContribution = async ({ cancelTx, txId2, pairId }: AddLiquidityHistory, first: TxState) => {
  // A cancel transaction takes the first one's place in the checks below. If it is neither
  // waiting, lost nor in a block, the steps for `txId2` still follow.
  const state = cancelTx ? await lookUp(cancelTx) : first
  if (state.isInMempool) return PENDING
  if (cancelTx && state.err) return INTERRUPTED
  if (cancelTx && state.isInBlock) return CANCELED
  if (!txId2) return state.isInBlock ? INTERRUPTED : outsideBlock(state)

  const second = await lookUp(txId2)
  if (!second.isInBlock) return outsideBlock(second, INTERRUPTED)
  const contribution = await chainRpcService.getSDXContributionStatus(pairId)
  // A number beyond the table gives undefined, and so no new status.
  const status = ADD_LIQUIDITY_STATUS[contribution.Status]
  // For a part refund the caller needs the chain's whole record, to note how much of each coin
  // came back.
  return status === PART_REFUNFED ? contribution : status
}

/** By a record's `type`. */
export const historyStatusCheckers: Readonly<Record<string, (history: DexHistory) => Promise<CheckResult>>> = {
  [exchangeMessages.TRADE]: checker(
    async ({ txId }, first) =>
      outsideBlock(first) ?? TRADE_STATUS[(await chainRpcService.getSDXTradeStatus(txId)).state],
  ),
  [exchangeMessages.DEPOSIT]: checker((_history, first) => (first.isInBlock ? SUCCESSFUL : outsideBlock(first))),
  [exchangeMessages.WITHDRAW]: checker(checkWithdrawal),
  [exchangeMessages.ADD_LIQUIDITY]: checker(checkContribution),
  [exchangeMessages.REMOVE_LIQUIDITY]: checker(
    async ({ txId }, first) =>
      outsideBlock(first) ?? REMOVE_LIQUIDITY_STATUS[(await chainRpcService.getSDXWithdrawalStatus(txId)).state],
  ),
}

export const checkHistoryStatus = async (history: DexHistory): Promise<CheckResult> =>
  historyStatusCheckers[history.type]?.(history)
