/*
 * Works out the status text of an order and whether it can be cancelled or claimed. `stateOf`
 * judges by the order alone, then `orderStatus` lays a cancel or claim from this device over that.
 */
import upperFirst from 'lodash/upperFirst'
import { ACCOUNT_CONSTANT, type LimitOrder, type WithdrawOrderTx } from 'chain-sdk'

const { TX_STATUS, TX_TYPE } = ACCOUNT_CONSTANT

/** The service's code of an order whose coins are being paid out. */
const WITHDRAWING = 3

/**
 * A status without an entry, such as a failed one, gives no suffix, and the order's own text then
 * shows.
 */
const SUFFIX: Record<number, string | undefined> = {
  [TX_STATUS.PROCESSING]: 'ing',
  [TX_STATUS.TXSTATUS_PENDING]: 'ing',
  [TX_STATUS.TXSTATUS_SUCCESS]: 'ed',
}

/**
 * The order of the checks matters: a stored order is judged by its transaction only, and a
 * completed one before its balances are looked at.
 */
const stateOf = (order: LimitOrder): { text: string; offer?: 'cancel' | 'claim' } => {
  const { statusCode, status, sellTokenBalance, buyTokenBalance } = order
  const word = upperFirst(status)
  if (order.fromStorage) {
    const isLost = statusCode === TX_STATUS.TXSTATUS_CANCELED || statusCode === TX_STATUS.TXSTATUS_FAILED
    return { text: isLost ? word : 'Processing' }
  }
  if (order.isCompleted) return { text: order.sellTokenWithdrawed > 0 ? 'Canceled' : 'Claimed' }

  const isLeaving = statusCode === WITHDRAWING || status === 'withdrawing'
  // Nothing left to sell and something bought means filled, hence a claim. With both balances at 0
  // there is nothing to offer.
  if (sellTokenBalance === 0 && buyTokenBalance > 0)
    return isLeaving ? { text: 'Claiming' } : { text: word, offer: 'claim' }
  if (sellTokenBalance > 0) return isLeaving ? { text: 'Canceling' } : { text: word, offer: 'cancel' }
  return { text: word }
}

/** How an order stands and what its owner may do. A cancel or claim from this device is ahead of the service's word. */
export const orderStatus = (order: LimitOrder, withdrawal?: WithdrawOrderTx) => {
  const { text, offer } = stateOf(order)
  const idOf = (txType: number) => (withdrawal?.txType === txType ? withdrawal.withdrawTxId : undefined)
  const cancelTxId = idOf(TX_TYPE.CANCEL_ORDER_LIMIT)
  const claimTxId = idOf(TX_TYPE.CLAIM_ORDER_LIMIT)
  const suffix = withdrawal && SUFFIX[withdrawal.status]
  // The order decides between the two words here, not the transaction: 'Canceled' needs
  // `isCompleted`.
  const btnCancel = cancelTxId && suffix ? (order.isCompleted ? 'Canceled' : 'Canceling') : ''
  const btnClaim = claimTxId && suffix ? `Claim${suffix}` : ''
  // A button goes as soon as its transaction has an id, whatever became of it, so the ids are
  // tested here and not the texts.
  return {
    statusStr: btnCancel || btnClaim || text,
    visibleBtnCancel: offer === 'cancel' && !cancelTxId,
    visibleBtnClaim: offer === 'claim' && !claimTxId,
    btnTitleCancel: 'Cancel',
    btnTitleClaim: 'Claim',
    btnCancel,
    btnClaim,
    cancelTxId,
  }
}
