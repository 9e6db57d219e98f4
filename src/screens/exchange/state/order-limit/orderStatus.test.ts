/*
 * Checks the status text and the offered button for one order at a time, with and without a cancel
 * or claim sent from this device. Each row changes a few fields of a default order and names the
 * text and the button it should lead to.
 */
import { ACCOUNT_CONSTANT, type LimitOrder } from 'chain-sdk'
import { orderOf } from '../../testing/ordersApp'
import { orderStatus } from './orderStatus'

const { TX_STATUS, TX_TYPE } = ACCOUNT_CONSTANT
const filled = { sellTokenBalance: 0, buyTokenBalance: 5, status: 'filled' }
const sent = (txType: number) => (status: number) => ({ requestTx: 'a', withdrawTxId: 'w', txType, status })
const [cancel, claim] = [sent(TX_TYPE.CANCEL_ORDER_LIMIT), sent(TX_TYPE.CLAIM_ORDER_LIMIT)]

// The empty offer means that neither button shows. A cancel that succeeded still reads 'Canceling'
// until the order itself is completed, whereas a claim that succeeded reads 'Claimed' at once.
// After a failed cancel the order's own word returns, without the button.
test.each<[string, string, Partial<LimitOrder>, ReturnType<typeof cancel> | undefined]>([
  ['Processing', '', { fromStorage: true, statusCode: TX_STATUS.PROCESSING }, undefined],
  ['Failed', '', { fromStorage: true, statusCode: TX_STATUS.TXSTATUS_FAILED, status: 'failed' }, undefined],
  ['Canceled', '', { isCompleted: true, sellTokenWithdrawed: 1 }, undefined],
  ['Claimed', '', { isCompleted: true }, undefined],
  ['Filled', 'claim', filled, undefined],
  ['Claiming', '', { ...filled, status: 'withdrawing' }, undefined],
  ['Open', 'cancel', { buyTokenBalance: 5 }, undefined],
  ['Canceling', '', { statusCode: 3 }, undefined],
  ['Open', '', { sellTokenBalance: 0 }, undefined],
  ['Canceling', '', {}, cancel(TX_STATUS.TXSTATUS_SUCCESS)],
  ['Open', '', {}, cancel(TX_STATUS.TXSTATUS_FAILED)],
  ['Claiming', '', filled, claim(TX_STATUS.TXSTATUS_PENDING)],
  ['Claimed', '', filled, claim(TX_STATUS.TXSTATUS_SUCCESS)],
])('"%s", offering "%s": %j with %j', (statusStr, offer, order, withdrawal) => {
  expect(orderStatus(orderOf('a', order), withdrawal)).toMatchObject({
    statusStr,
    visibleBtnCancel: offer === 'cancel',
    visibleBtnClaim: offer === 'claim',
  })
})
