/*
 * Builds one check for each route of the trade service, out of small predicates that take an
 * unknown value and say whether it fits. Shared members are spread into the records that need
 * them, so a change to one of those reaches several routes. The type of the final table makes the
 * compiler demand an entry for every route.
 */
import { isDigits, isFlag, isNumber, isText, listOf, optional, recordWith, type Shape } from '../chain/shape'
import type { TradeRoutes } from './wireService'

/**
 * `each(isText, 'a', 'b')` gives { a: isText, b: isText }, to be spread into a record. A later
 * member of the same name replaces an earlier one.
 */
const each = (shape: Shape, ...names: string[]) => Object.fromEntries(names.map(name => [name, shape]))
const rows = (members: Record<string, Shape>) => listOf(recordWith(members))

/**
 * The cast only satisfies the compiler: `includes` compares strictly, so a value that isn't text
 * simply fails.
 */
const oneOf =
  (...words: string[]): Shape =>
  value =>
    words.includes(value as string)

/**
 * For records whose keys aren't known beforehand, such as token ids. The bare `recordWith()` must
 * come first, since `Object.values` throws on null. An empty table passes.
 */
const tableOf =
  (shape: Shape): Shape =>
  value =>
    recordWith()(value) && Object.values(value as object).every(shape)

/**
 * What swaps, removals, fee withdrawals and the withdrawals within an order have in common. A
 * status outside these three fails the whole reply.
 */
const REQUEST = {
  requestTx: isText,
  requestTime: isNumber,
  status: oneOf('completed', 'refunded', 'rejected'),
  respondTxs: listOf(isText),
}

const RESERVES = { ...each(isText, 'token1Id', 'token2Id'), ...each(isDigits, 'token1Value', 'token2Value') }

const isQuote = recordWith({
  ...each(isDigits, 'sellAmount', 'maxGet', 'fee'),
  leastSellAmount: optional(isDigits),
  route: listOf(isText),
  poolDetails: tableOf(recordWith(RESERVES)),
  isSignificant: isFlag,
})

/**
 * Serves both order routes, so `listedOrder` can take a row from either. The order's own `status`
 * may be any text; that of its withdrawals may not.
 */
const areOrders = rows({
  ...each(isText, 'requestTx', 'poolId', 'nftId', 'sellTokenId', 'buyTokenId', 'status'),
  ...each(isDigits, 'amount', 'minAccept', 'matched', 'sellTokenBalance', 'buyTokenBalance', 'sellTokenWithdrawn'),
  requestTime: isNumber,
  isCompleted: isFlag,
  withdrawals: rows(REQUEST),
  respondTxs: listOf(isText),
})

/** What each route's reply must be before anything reads it. */
export const REPLY_SHAPES: Record<keyof TradeRoutes, Shape> = {
  pools: rows({
    ...RESERVES,
    ...each(isDigits, 'virtual1Value', 'virtual2Value'),
    ...each(isNumber, 'amp', 'price', 'volume', 'priceChange', 'priceChange24H', 'apy'),
    poolId: isText,
    isVerify: isFlag,
  }),
  pairs: rows({
    ...each(isText, 'pairId', 'tokenId1', 'tokenId2'),
    ...each(isDigits, 'token1Amount', 'token2Amount'),
    id: isNumber,
  }),
  quote: recordWith(each(isQuote, 'feeQiv', 'feeToken')),
  swaps: rows({
    ...REQUEST,
    ...each(isText, 'sellTokenId', 'buyTokenId', 'feeTokenId'),
    ...each(isDigits, 'sellAmount', 'bought', 'fee'),
  }),
  orders: areOrders,
  'orders-by-id': areOrders,
  'order-book': recordWith(each(rows(each(isDigits, 'token1Amount', 'token2Amount', 'token1Remain')), 'buy', 'sell')),
  'price-history': rows(each(isNumber, 'timestamp', 'open', 'close', 'high', 'low')),
  shares: rows({
    ...each(isText, 'poolId', 'tokenId1', 'tokenId2', 'nftId'),
    ...each(isDigits, 'share', 'totalShare'),
    rewards: tableOf(isDigits),
  }),
  contributions: rows({
    ...each(isText, 'pairHash', 'nftId', 'poolId', 'pairId'),
    ...each(isNumber, 'amp', 'requestTime'),
    // At least one half is required, so readers may take the first without a test. The length is
    // read only after `rows` has accepted the value as a list.
    halves: value => rows({ requestTx: isText, tokenId: isText, amount: isDigits })(value) && (value as []).length > 0,
    returned: rows({ tokenId: isText, amount: isDigits, respondTx: isText }),
    status: oneOf('waiting', 'completed', 'refunded'),
  }),
  removals: rows({
    ...REQUEST,
    ...each(isText, 'poolId', 'nftId', 'tokenId1', 'tokenId2'),
    ...each(isDigits, 'amount1', 'amount2'),
  }),
  'fee-withdrawals': rows({ ...REQUEST, ...each(isText, 'poolId', 'nftId'), withdrawTokens: tableOf(isDigits) }),
  'check-rate': recordWith(each(isNumber, 'rate', 'maxAmp')),
}
