/*
 * Gives callers one object for the whole exchange: a method passes the shared context, with what
 * it needs of the request, to a function of a subject module and returns that function's result.
 * The context holds the service, the account and the storage, and the setters fill it, so they
 * have to run before the calls that read those parts. A call that reads a missing account or
 * storage ends in an INVALID_ARGUMENT error. Apart from the context the object keeps no state.
 */
import type { AccountWallet } from '../account/AccountWallet'
import type { SdkStorage } from '../storage'
import { ExchangeContext } from './context'
import { contribute, sendSecondHalf } from './contribute'
import { contributeHistories } from './contributeHistory'
import * as following from './following'
import type * as l from './liquidityTypes'
import * as orders from './orders'
import type * as o from './orderTypes'
import * as pancake from './pancake'
import type { PancakeFeeRequest, PancakeTradeRequest } from './pancakeTypes'
import * as pools from './pools'
import * as shares from './shares'
import * as staking from './staking'
import type * as s from './stakingTypes'
import * as swaps from './swaps'
import * as tickets from './tickets'
import { TradeService } from './TradeService'
import type * as t from './types'

/**
 * Client of the exchange, for one account or, for the public lists, for none. One is made for each piece of work.
 *
 * It only hands on: each subject has a file of its own, whose functions take the context first.
 */
export class ShadeDexV3 {
  /**
   * The reference is fixed, but its contents aren't: a setter changes what later reads see, even
   * those of a call that is still running. Finish the set-up before starting work, and use another
   * client for another account.
   */
  private readonly context = new ExchangeContext()

  /**
   * Lets a caller reach `ask` and `apiCheckRate` directly. Read it afresh after
   * `setRPCTradeService`, because a service fetched earlier keeps its old address.
   */
  get rpcTradeService(): TradeService {
    return this.context.service
  }

  // Set-up. The account brings its own services and session; the rest of what is handed over isn't needed yet.

  /** An empty record stands for "no account". */
  setAccount(account: AccountWallet | object) {
    // The test is for the property, not its value: `{}` clears the account, while an account whose
    // `name` is still empty counts as one. Null would throw here, since `in` needs an object.
    this.context.given.account = 'name' in account ? (account as AccountWallet) : undefined
  }

  setAuthToken(_token: string) {}

  setRPCTradeService(address: string) {
    // The address of a service is readonly, so another address means another service.
    this.context.service = new TradeService(address)
  }

  setStorageServices(storage: SdkStorage) {
    this.context.given.storage = storage
  }

  setRPCTxServices(_address: string) {}

  setRPCApiServices(_address: string) {}

  // Public lists

  /** `filter` "all" is the only one in use. */
  getListPools(_filter = 'all') {
    return pools.allPools(this.context)
  }

  getListPoolsDetail(poolIds: string[]) {
    return pools.poolsOf(this.context, poolIds)
  }

  getListPair() {
    return pools.allPairs(this.context)
  }

  getPendingOrder(request: { poolid: string }) {
    return pools.orderBook(this.context, request)
  }

  getPriceHistory(request: o.PriceHistoryRequest) {
    return pools.priceHistory(this.context, request)
  }

  // What the account keeps about pools

  getOTAKey(): string {
    // Asks the account itself, with no subject module between. Without an account this throws at
    // once instead of returning a rejected promise.
    return this.context.account.getOTAKey()
  }

  /**
   * The key contains the network and the account's public signing key, as in
   * `$followed-pools-<network>-<key>`. A key fetched for one account therefore doesn't fit the
   * next.
   */
  getKeyFollowPools() {
    return following.keyOfFollowed(this.context)
  }

  getKeyFollowedDefaultPools() {
    return following.keyOfFollowedDefaults(this.context)
  }

  /**
   * Takes just the keys that the two methods above return. Any other key resolves with nothing
   * removed, but an account is needed even then, to build the keys for the comparison.
   */
  clearStorage(key: string) {
    return following.clearStorage(this.context, key)
  }

  getListFollowingPools() {
    return following.followedPools(this.context)
  }

  /**
   * The argument is unpacked before the inner call, so leaving it out throws at once, whereas an
   * unusable `poolId` rejects the promise.
   */
  addFollowingPool({ poolId }: { poolId: string }) {
    return following.follow(this.context, poolId)
  }

  removeFollowingPool({ poolId }: { poolId: string }) {
    return following.unfollow(this.context, poolId)
  }

  getDefaultPool() {
    return following.defaultPool(this.context)
  }

  /**
   * A choice can be replaced but not taken back: an empty id is refused, and `clearStorage`
   * doesn't accept the key of the default pool.
   */
  setDefaultPool(poolId: string) {
    return following.setDefaultPool(this.context, poolId)
  }

  // Access tickets

  getNFTTokenData(_request?: { version?: number }) {
    return tickets.getNFTTokenData(this.context)
  }

  createAndMintNftTx(_request?: { extra?: { version?: number } }) {
    return tickets.mintTicket(this.context)
  }

  // PancakeSwap

  getPancakeTokens() {
    return pancake.getTokens(this.context)
  }

  estimatePancakeTradingFee(request: PancakeFeeRequest) {
    return pancake.estimateFee(this.context, request)
  }

  createAndSendTradeRequestPancakeTx(request: PancakeTradeRequest) {
    return pancake.trade(this.context, request)
  }

  getSwapPancakeHistory() {
    return pancake.getHistory(this.context)
  }

  getOrderSwapPancakeDetail(request: { requestTx: string; version?: number; fromStorage?: boolean; tradeID?: string }) {
    // Only `requestTx` is handed on, so the other fields change nothing. A missing request arrives
    // there as an undefined id.
    return pancake.getDetail(this.context, request?.requestTx)
  }

  // Staking pools

  getStakingPool() {
    return staking.getStakingPool(this.context)
  }

  getStakingData() {
    return staking.getStakingData(this.context)
  }

  getStakingHistories(filter?: { tokenID?: string; nftID?: string }) {
    return staking.getStakingHistories(this.context, filter)
  }

  stakeCreateRequestTx(request: s.StakeRequest) {
    return staking.stake(this.context, request)
  }

  stakeWithdrawRequestTx(request: s.UnstakeRequest) {
    return staking.unstake(this.context, request)
  }

  stakeWithdrawRewardRequestTx(request: s.StakingRewardRequest) {
    return staking.withdrawReward(this.context, request)
  }

  // Swaps

  getEstimateTrade(request: t.EstimateTradeRequest) {
    return swaps.quote(this.context, request)
  }

  createAndSendSwapRequestTx(request: t.SwapRequest) {
    return swaps.swap(this.context, request)
  }

  getSwapHistory(_request?: { version?: number }) {
    return swaps.swapHistory(this.context)
  }

  getOrderSwapDetail(request: t.SwapDetailRequest) {
    return swaps.swapDetail(this.context, request)
  }

  // Limit orders

  createAndSendOrderRequestTx(request: o.OrderRequest) {
    return orders.placeOrder(this.context, request)
  }

  createAndSendWithdrawOrderRequestTx(request: o.WithdrawOrderRequest) {
    return orders.withdrawOrder(this.context, request)
  }

  getOrderLimitHistoryFromStorage(request?: { tokenIds?: string[]; version?: number }) {
    // `version` stops here; without a request the token ids are undefined, not an empty list.
    return orders.storedOrders(this.context, request?.tokenIds)
  }

  getOpenOrderLimitHistoryFromApi(request?: o.OrdersRequest) {
    return orders.openOrders(this.context, request)
  }

  getOrderLimitHistoryFromApi(request: o.OrdersRequest & { poolid: string }) {
    return orders.ordersOfPool(this.context, request)
  }

  getOrderLimitDetail(request: o.OrderDetailRequest) {
    return orders.orderDetail(this.context, request)
  }

  getWithdrawOrderTxs(request?: { poolIds?: string[] }) {
    return orders.orderWithdrawals(this.context, request?.poolIds)
  }

  // Liquidity

  createContributeTxs(request: l.ContributeRequest) {
    // Gives one result for each coin. It can also fail after one coin has left, so show the
    // error's own text and don't simply call again.
    return contribute(this.context, request)
  }

  /**
   * Sends a single transaction for a contribution that waits. `transfer.tokenID` decides what it
   * does: the waiting coin asks for a refund, another coin completes the pair. The values come
   * from an item of `getContributeHistories`.
   */
  createAndSendContributeRequestTx(request: l.SecondHalfRequest) {
    return sendSecondHalf(this.context, request)
  }

  createAndSendWithdrawContributeRequestTx(request: l.RemoveLiquidityRequest) {
    return shares.removeLiquidity(this.context, request)
  }

  createAndSendWithdrawLPFeeRequestTx(request: l.WithdrawFeesRequest) {
    return shares.withdrawFees(this.context, request)
  }

  getListShare() {
    return shares.listShares(this.context)
  }

  /**
   * More than a read: it also drops stored requests that are settled or failed long ago.
   */
  getContributeHistories() {
    return contributeHistories(this.context)
  }

  getRemoveLPHistories() {
    return shares.removalHistories(this.context)
  }

  getWithdrawFeeLPHistories() {
    return shares.feeHistories(this.context)
  }
}
