/*
 * Limit orders come from two places here: rows that the service lists, and requests that this
 * device has sent and the service doesn't know yet. Both are turned into the same `LimitOrder`,
 * told apart by `fromStorage`. Placing and closing check their input first, then ask the service,
 * and only then hand the metadata to `sendRequest`, which stores it before it leaves. Those stored
 * requests are what the later lookups read, and they are read before the service is asked, so that
 * a request reaching its block meanwhile isn't lost.
 */
import type { TxResult } from '../account/types'
import { ExchangeType } from '../chain/requests'
import { TX_STATUS, TX_TYPE } from '../constants'
import { amountOf, orderIdOf, poolIdOf, ticketOf, twoCoinsOf } from './checks'
import { invalid, type ExchangeContext } from './context'
import type * as t from './orderTypes'
import { poolFor } from './pools'
import { listedAndStored, secondsOf, sendRequest, sentRequests, type SentRequest } from './sentRequests'
import { ticketIds } from './tickets'
import type { WireOrder } from './wireService'

/**
 * For listed orders only. A stored order has a `TX_STATUS` value in the same `statusCode`, so look
 * at `fromStorage` before comparing.
 */
const STATUS_CODE = { open: 1, completed: 2, withdrawing: 3 }

/**
 * Amounts arrive as digits and become numbers, which are exact only up to 2^53 - 1. "withdrawing"
 * goes before `isCompleted`: an order with that status gets 3 even if it is flagged as completed.
 */
const listedOrder = (order: WireOrder): t.LimitOrder => ({
  requestTx: order.requestTx,
  poolId: order.poolId,
  sellTokenId: order.sellTokenId,
  buyTokenId: order.buyTokenId,
  nftid: order.nftId,
  amount: Number(order.amount),
  minAccept: Number(order.minAccept),
  matched: Number(order.matched),
  sellTokenBalance: Number(order.sellTokenBalance),
  buyTokenBalance: Number(order.buyTokenBalance),
  sellTokenWithdrawed: Number(order.sellTokenWithdrawn),
  isCompleted: order.isCompleted,
  fromStorage: false,
  status: order.status,
  statusCode: STATUS_CODE[order.status === 'withdrawing' ? 'withdrawing' : order.isCompleted ? 'completed' : 'open'],
  requestime: order.requestTime,
  respondTxs: order.respondTxs,
})

/**
 * A request that is in a block but not yet listed still counts as "processing"; only "failed" is
 * told apart. Nothing is known of matches or balances at this point, hence the zeros.
 */
const storedOrder = ({ txId, time, metadata, state }: SentRequest<typeof ExchangeType.ORDER>): t.LimitOrder => ({
  requestTx: txId,
  poolId: metadata.PoolID,
  sellTokenId: metadata.SellTokenID,
  buyTokenId: metadata.BuyTokenID,
  nftid: metadata.NftID,
  amount: Number(metadata.SellAmount),
  minAccept: Number(metadata.MinAccept),
  matched: 0,
  sellTokenBalance: 0,
  buyTokenBalance: 0,
  sellTokenWithdrawed: 0,
  isCompleted: false,
  fromStorage: true,
  ...(state === 'failed'
    ? { status: 'failed', statusCode: TX_STATUS.TXSTATUS_FAILED }
    : { status: 'processing', statusCode: TX_STATUS.PROCESSING }),
  requestime: time,
  respondTxs: [],
})

const ordersById = async ({ service }: ExchangeContext, requestTxs: string[]): Promise<WireOrder[]> =>
  requestTxs.length ? service.ask('orders-by-id', { requestTxs }) : []

/** Orders from this device that the service doesn't know, neither as open nor as closed, and that trade one of the coins. */
export const storedOrders = async (context: ExchangeContext, tokenIds?: string[]): Promise<t.LimitOrder[]> => {
  // This also tidies up: requests that the service turns out to list are dropped from the device's
  // store.
  const { stored } = await listedAndStored(context, ExchangeType.ORDER, ids => ordersById(context, ids))
  // Without `tokenIds` all are kept, but an empty list keeps none.
  return stored
    .map(storedOrder)
    .filter(({ sellTokenId, buyTokenId }) => !tokenIds || tokenIds.some(id => id === sellTokenId || id === buyTokenId))
}

/**
 * Only an absent ticket list is replaced by the account's own; an empty one goes to the service as
 * it is.
 */
const ordersOf = async (
  context: ExchangeContext,
  tickets: string[] | undefined,
  only: { poolId?: string; open?: true },
) => (await context.service.ask('orders', { nftIds: tickets ?? (await ticketIds(context)), ...only })).map(listedOrder)

/** Of all pools, newest first. A filled order is open until it is claimed. */
export const openOrders = (context: ExchangeContext, request?: t.OrdersRequest) =>
  ordersOf(context, request?.listNFTToken, { open: true })

/** Newest first, open or not. */
export const ordersOfPool = async (context: ExchangeContext, request: t.OrdersRequest & { poolid: string }) =>
  ordersOf(context, request?.listNFTToken, { poolId: poolIdOf(request?.poolid) })

export const orderDetail = async (context: ExchangeContext, request: t.OrderDetailRequest): Promise<t.LimitOrder> => {
  const id = orderIdOf(request?.requestTx)
  // The callback ignores the ids it is offered and asks for this one alone. So `stored` may still
  // hold other orders that the service knows, and must be searched by id.
  const { listed, stored } = await listedAndStored(context, ExchangeType.ORDER, () => ordersById(context, [id]))
  const known = listed.find(({ requestTx }) => requestTx === id)
  if (known) return listedOrder(known)
  const sent = stored.find(({ txId }) => txId === id) ?? invalid('This order was not found.')
  // Overrides the milliseconds of `storedOrder`: 1700000000123 becomes 1700000000.
  return { ...storedOrder(sent), requestime: secondsOf(sent) }
}

export const placeOrder = async (context: ExchangeContext, request: t.OrderRequest): Promise<TxResult> => {
  const coins = twoCoinsOf(request?.extra?.tokenIDToSell, request?.extra?.tokenIDToBuy)
  const { sellAmount, minAcceptableAmount, poolPairID } = request.extra
  const amounts = { SellAmount: String(amountOf(sellAmount)), MinAccept: String(amountOf(minAcceptableAmount)) }
  // Reached only after coins and amounts have passed, so bad input costs no call. The pool must
  // trade both coins, whichever of them is sold.
  const { poolId } = await poolFor(context, poolPairID, coins)
  return sendRequest(context, {
    metadata: {
      Type: ExchangeType.ORDER,
      PoolID: poolId,
      SellTokenID: coins[0],
      BuyTokenID: coins[1],
      ...amounts,
      NftID: '',
    },
  })
}

/** Cancel and claim are one request: it pays what is unsold and what was bought. */
export const withdrawOrder = async (context: ExchangeContext, request: t.WithdrawOrderRequest): Promise<TxResult> => {
  const OrderID = orderIdOf(request?.extra?.orderID)
  const { poolPairID, nftID, txType } = request.extra
  const [PoolID, NftID] = [poolIdOf(poolPairID), ticketOf(nftID)]
  // The chain isn't told which of the two it is. `txType` is only stored beside the metadata, for
  // `orderWithdrawals` to report.
  if (txType !== TX_TYPE.CANCEL_ORDER_LIMIT && txType !== TX_TYPE.CLAIM_ORDER_LIMIT)
    invalid('An order can only be cancelled or claimed.')

  // Must stay ahead of the service call. The other way round, a withdrawal that reaches its block
  // in between would be neither under way here nor visible in the order just fetched.
  const before = await sentRequests(context, ExchangeType.WITHDRAW_ORDER)
  const order = (await ordersById(context, [OrderID])).find(({ requestTx }) => requestTx === OrderID)
  // Also catches an order that wasn't found, since `undefined` never equals the pool's id. The
  // lines below rely on that.
  if (order?.poolId !== PoolID) invalid('The pool has no such order.')
  if (order.nftId !== NftID) invalid('This order belongs to another ticket.')
  if (order.isCompleted) invalid('This order has been closed already.')
  // A failed withdrawal doesn't count, so the user can try again. For one in a block, the order's
  // own state decides.
  const isLeaving = before.some(({ metadata, state }) => metadata.OrderID === OrderID && state === 'under way')
  if (isLeaving || order.status === 'withdrawing') invalid('This order is being closed already. Please wait a moment.')

  return sendRequest(context, { txType, metadata: { Type: ExchangeType.WITHDRAW_ORDER, PoolID, OrderID, NftID } })
}

/** The cancels and claims that are under way or have just succeeded. One that has failed leaves its order as it was. */
export const orderWithdrawals = async (context: ExchangeContext, poolIds?: string[]): Promise<t.WithdrawOrderTx[]> => {
  const sent = (await sentRequests(context, ExchangeType.WITHDRAW_ORDER)).filter(
    ({ metadata }) => !poolIds || poolIds.includes(metadata.PoolID),
  )
  // These are ids of orders, whereas `done` collects ids of withdrawals. If W1 cancels O1, O1 is
  // asked for, and W1 is done once O1 lists it as completed.
  const arrived = sent.filter(({ state }) => state === 'in block').map(({ metadata }) => metadata.OrderID)
  const done = (await ordersById(context, arrived))
    .flatMap(({ withdrawals }) => withdrawals)
    .flatMap(({ requestTx, status }) => (status === 'completed' ? requestTx : []))
  // One that is in a block but refunded, rejected or not yet listed is left out.
  return sent
    .filter(({ txId, state }) => state === 'under way' || done.includes(txId))
    .map(({ txId, metadata, txType, state }) => ({
      requestTx: metadata.OrderID,
      withdrawTxId: txId,
      txType: txType!,
      status: state === 'under way' ? TX_STATUS.TXSTATUS_PENDING : TX_STATUS.TXSTATUS_SUCCESS,
    }))
}
