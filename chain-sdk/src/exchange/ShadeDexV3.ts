import type { AccountWallet } from '../account/AccountWallet'
import { ErrorNumber, notSupported, SdkError } from '../errors'
import { changeIds, readIds, type SdkStorage } from '../storage'
import { TradeService } from './TradeService'
import type * as t from './types'

/**
 * Client of the exchange, for one account or, for the public lists, for none. One is made for each piece of work.
 *
 * Trading, orders, liquidity, staking and access tickets aren't there yet: their reads are empty and their
 * transactions refuse before anything is paid.
 */
export class ShadeDexV3 {
  rpcTradeService = new TradeService('')
  private account?: AccountWallet
  private storage?: SdkStorage

  // Set-up. The account brings its own services and session; the rest of what is handed over isn't needed yet.

  /** An empty record stands for "no account". */
  setAccount(account: AccountWallet | object) {
    this.account = 'name' in account ? (account as AccountWallet) : undefined
  }

  setAuthToken(_token: string) {}

  setRPCTradeService(address: string) {
    this.rpcTradeService = new TradeService(address)
  }

  setStorageServices(storage: SdkStorage) {
    this.storage = storage
  }

  setRPCTxServices(_address: string) {}

  setRPCApiServices(_address: string) {}

  // Public lists

  /** `filter` "all" is the only one in use. */
  getListPools(_filter = 'all'): Promise<t.PoolPair[]> {
    return this.rpcTradeService.pools()
  }

  async getListPoolsDetail(poolIds: string[]): Promise<t.PoolPair[]> {
    return (await this.rpcTradeService.pools()).filter(({ poolId }) => poolIds.includes(poolId))
  }

  getListPair(): Promise<t.TokenPair[]> {
    return this.rpcTradeService.pairs()
  }

  getPancakeTokens(): Promise<t.PancakeToken[]> {
    return this.rpcTradeService.outsideTokens()
  }

  // What the account keeps about pools

  getOTAKey(): string {
    return this.owner().getOTAKey()
  }

  getKeyFollowPools(): string {
    return this.keyOf('followed-pools')
  }

  /** Marks that the default pools were followed once. */
  getKeyFollowedDefaultPools(): string {
    return this.keyOf('followed-default-pools')
  }

  async clearStorage(key: string): Promise<void> {
    if (key === this.getKeyFollowPools() || key === this.getKeyFollowedDefaultPools())
      await this.store().removeItem(key)
  }

  async getListFollowingPools(): Promise<string[]> {
    return readIds(this.store(), this.getKeyFollowPools())
  }

  addFollowingPool({ poolId }: { poolId: string }): Promise<void> {
    return changeIds(this.store(), this.getKeyFollowPools(), ids => [...ids, poolId])
  }

  removeFollowingPool({ poolId }: { poolId: string }): Promise<void> {
    return changeIds(this.store(), this.getKeyFollowPools(), ids => ids.filter(id => id !== poolId))
  }

  /** The pool that opens first; "" before one was set. */
  async getDefaultPool(): Promise<string> {
    return (await this.store().getItem(this.keyOf('default-pool'))) ?? ''
  }

  async setDefaultPool(poolId: string): Promise<void> {
    await this.store().setItem(this.keyOf('default-pool'), poolId)
  }

  // Access tickets

  async getNFTTokenData(_request?: { version?: number }): Promise<t.NFTTokenData> {
    return { nftToken: '', nftTokenAvailable: false, initNFTToken: false, list: [], listNFTToken: [], pending: false }
  }

  // Reads to come

  /** A quote with a fee of 0 is one that no pool can serve. */
  async getEstimateTrade(_request: t.EstimateTradeRequest): Promise<{ feeQiv: t.FeeQuote; feeToken: t.FeeQuote }> {
    const none = { fee: 0, sellAmount: 0, maxGet: 0, route: [], poolDetails: {}, isSignificant: false }
    return { feeQiv: none, feeToken: { ...none } }
  }

  estimatePancakeTradingFee = nothing
  getSwapHistory = none<t.SwapOrder>
  getSwapPancakeHistory = none<t.SwapOrder>
  getOrderSwapDetail = nothing
  getOrderSwapPancakeDetail = nothing
  getPriceHistory = none
  getPendingOrder = async () => ({ buy: [], sell: [] })
  getWithdrawOrderTxs = none
  getOpenOrderLimitHistoryFromApi = none
  getOrderLimitHistoryFromApi = none
  getOrderLimitHistoryFromStorage = none
  getOrderLimitDetail = nothing
  getListShare = none
  getContributeHistories = none
  getRemoveLPHistories = none
  getWithdrawFeeLPHistories = none
  getStakingData = none
  getStakingPool = none
  getStakingHistories = none

  // Transactions to come

  createAndSendSwapRequestTx = notYet('Trading')
  createAndSendTradeRequestPancakeTx = notYet('Trading')
  createAndSendOrderRequestTx = notYet('Placing an order')
  createAndSendWithdrawOrderRequestTx = notYet('Cancelling an order')
  createContributeTxs = notYet('Adding liquidity')
  createAndSendContributeRequestTx = notYet('Adding liquidity')
  createAndSendWithdrawContributeRequestTx = notYet('Removing liquidity')
  createAndSendWithdrawLPFeeRequestTx = notYet('Withdrawing rewards')
  createAndMintNftTx = notYet('Minting an access ticket')
  stakeCreateRequestTx = notYet('Staking')
  stakeWithdrawRequestTx = notYet('Staking')
  stakeWithdrawRewardRequestTx = notYet('Staking')

  private owner(): AccountWallet {
    if (!this.account) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The exchange client has no account.')
    return this.account
  }

  private store(): SdkStorage {
    if (!this.storage) throw new SdkError(ErrorNumber.INVALID_ARGUMENT, 'The exchange client has no storage yet.')
    return this.storage
  }

  private keyOf(what: string): string {
    const account = this.owner()
    return `$${what}-${account.network}-${account.getSignPublicKeyEncode()}`
  }
}

const notYet =
  (what: string) =>
  async (_request: t.ExchangeRequest): Promise<{ txId: string }> => {
    throw notSupported(what)
  }

async function none<Row>(_request?: unknown): Promise<Row[]> {
  return []
}

async function nothing(_request?: unknown): Promise<undefined> {
  return undefined
}
