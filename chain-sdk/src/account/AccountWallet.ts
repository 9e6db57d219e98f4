import { bytesToHex } from '@noble/hashes/utils.js'
import { BURNER_ADDRESS } from '../chain/addresses'
import { RpcClient } from '../chain/RpcClient'
import { accountKeyTexts, readAccountKeys, type AccountKeys, type AccountKeyTexts } from '../keys/accountKeys'
import { keyWalletOf, type KeyWallet } from '../keys/KeyWallet'
import { poolWithdrawHash } from '../keys/poolWithdrawHash'
import { signHash } from '../keys/sign'
import type { SDXContributeHistory, SDXTradeRow } from '../older-exchange/types'
import type { SdkStorage } from '../storage'
import * as balance from './balance'
import * as bridge from './bridge'
import * as burn from './burn'
import * as coins from './coins'
import * as followedTokens from './followedTokens'
import * as history from './history'
import type { PortalTx, SentTx, StoredTx, TxsHistory, TxsHistoryRequest } from './historyTypes'
import * as portal from './portal'
import { currentProgress, noProgress } from './progress'
import * as registration from './registration'
import * as send from './send'
import * as staking from './staking'
import type * as t from './types'
import * as upkeep from './upkeep'

/** No start needs it. */
const olderExchange = () => import('../older-exchange/olderExchange')

/**
 * One account: its keys, its place on the network, and everything the app does for it on the chain.
 *
 * The app keeps these objects in its store, moves them between wallets, and copies them deeply. So they hold
 * plain data only (no private fields, no closures), are never frozen, and know nothing of their wallet.
 */
export class AccountWallet {
  /** Unique within a wallet: the app finds accounts by it. */
  name: string
  /** Server id of the network that the account's wallet was opened for; keeps stored data of networks apart. */
  network: string
  /** Lists by kind, for callers that empty them. The account's transactions are read from the chain and the storage. */
  txHistory: Record<string, StoredTx[]> = { NormalTx: [], PrivacyTokenTx: [], CustomTokenTx: [] }
  services: t.AccountServices = {
    rpcClient: '',
    coinService: '',
    txService: '',
    requestService: '',
    apiService: '',
    portalService: '',
    authToken: '',
  }
  private progress = noProgress()
  private knownKeys?: AccountKeys
  private knownTexts?: AccountKeyTexts

  /** `keys` for an account that was just derived, the texts for one that a wallet file holds: each is made from the other when needed. */
  constructor(name: string, keys: AccountKeys | AccountKeyTexts, network = '') {
    this.name = name
    this.network = network
    if ('PrivateKey' in keys) this.knownTexts = keys
    else this.knownKeys = keys
  }

  // Keys

  /** What signs and owns the account's coins. */
  get keys(): AccountKeys {
    return (this.knownKeys ??= readAccountKeys(this.texts))
  }

  get texts(): AccountKeyTexts {
    return (this.knownTexts ??= accountKeyTexts(this.keys))
  }

  /** False while reading `texts` would still be slow. */
  get hasTexts(): boolean {
    return this.knownTexts !== undefined
  }

  /** Child number in the phrase that made the account, whichever wallet holds it now. */
  get ID(): number {
    return this.knownTexts?.ID ?? this.keys.id
  }

  /** 64 hex digits; two accounts with one public key are the same account. */
  get PublicKey(): string {
    return this.knownTexts?.PublicKey ?? bytesToHex(this.keys.publicKey)
  }

  get PaymentAddress(): string {
    return this.texts.PaymentAddress
  }

  get key(): KeyWallet {
    return keyWalletOf(this.keys)
  }

  getDeserializeInformation(): t.AccountInfo {
    return { AccountName: this.name, ...this.texts }
  }

  toSerializedAccountObj(): t.AccountInfo {
    return this.getDeserializeInformation()
  }

  /** Keeps secrets out of logs and of whatever else turns the store into text. */
  toJSON() {
    return { name: this.name }
  }

  getPaymentAddress(): string {
    return this.PaymentAddress
  }

  getPrivateKey(): string {
    return this.texts.PrivateKey
  }

  getOTAKey(): string {
    return this.texts.OTAKey
  }

  /** Names the account to the services that check its signatures. */
  getSignPublicKeyEncode(): string {
    return this.texts.PublicKeyCheckEncode
  }

  /** Signature for a withdrawal from the Provide service: 128 hex digits over `poolWithdrawHash` of the amount. */
  signPoolWithdraw({ amount }: { amount: string }): string {
    return bytesToHex(signHash(this.keys.privateKey, poolWithdrawHash(amount)))
  }

  /** Coins paid to this address are destroyed. */
  getBurnerAddress(): string {
    return BURNER_ADDRESS
  }

  // Network: cheap, since the app calls all of it every 100 ms while a transaction is shown.

  setRPCClient(address: string) {
    this.services.rpcClient = address
  }

  setStorageServices(storage: SdkStorage) {
    this.services.storage = storage
  }

  setRPCCoinServices(address: string) {
    this.services.coinService = address
  }

  setRPCTxServices(address: string) {
    this.services.txService = address
  }

  setRPCRequestServices(address: string) {
    this.services.requestService = address
  }

  setAuthToken(token: string) {
    this.services.authToken = token
  }

  setRPCApiServices(address: string, token?: string) {
    this.services.apiService = address
    if (token !== undefined) this.services.authToken = token
  }

  setRPCPortalServices(address: string) {
    this.services.portalService = address
  }

  get rpc(): RpcClient {
    return new RpcClient(this.services.rpcClient)
  }

  // Progress of the transaction under way

  resetProgressTx() {
    this.progress = noProgress()
  }

  /** 0 to 100. It stays 100 after a transaction, until the next reset. */
  getProgressTx(): number {
    return currentProgress(this.progress).percent
  }

  getDebugMessage(): string {
    return currentProgress(this.progress).message
  }

  /** For the operations that build transactions. */
  setProgressTx(percent: number, message: string) {
    this.progress = { ...noProgress(), percent, message }
  }

  // Followed tokens

  getListFollowingTokens(): Promise<string[]> {
    return followedTokens.getListFollowingTokens(this)
  }

  addListFollowingToken(request: { tokenIDs: string[] }): Promise<void> {
    return followedTokens.addListFollowingToken(this, request)
  }

  removeFollowingToken(request: { tokenID: string }): Promise<void> {
    return followedTokens.removeFollowingToken(this, request)
  }

  isFollowedDefaultTokens(): Promise<boolean> {
    return followedTokens.isFollowedDefaultTokens(this)
  }

  followingDefaultTokens(request: { tokenIDs: string[]; isWhole?: boolean }): Promise<void> {
    return followedTokens.followingDefaultTokens(this, request)
  }

  getKeyFollowedDefaultTokens(): string {
    return followedTokens.getKeyFollowedDefaultTokens(this)
  }

  // Balances and coins

  /** Number of unspent coins for each token id, as of the last look at the account's coins. */
  get coinUTXOs(): Record<string, number> {
    return coins.countCoins(this)
  }

  getBalance(request: t.TokenVersion) {
    return balance.getBalance(this, request)
  }

  getBalances(request: { tokenIDs: readonly string[] }) {
    return balance.getBalances(this, request)
  }

  getKeyCacheBalance(request: t.TokenVersion): string {
    return balance.getKeyCacheBalance(this, request)
  }

  getKeyInfo(request?: { version?: number }): Promise<t.KeyInfo | undefined> {
    return balance.getKeyInfo(this, request)
  }

  getListSpentCoinsStorage(tokenID: string): Promise<t.SpentCoin[]> {
    return coins.getListSpentCoinsStorage(this, tokenID)
  }

  getCoinsInMempoolCached(): Promise<t.SpentCoin[]> {
    return coins.getCoinsInMempoolCached(this)
  }

  getUnspentCoinsExcludeSpendingCoins(request: t.TokenVersion): Promise<t.CoinRecord[]> {
    return coins.getUnspentCoinsExcludeSpendingCoins(this, request)
  }

  consolidate(request: t.ConsolidateRequest): Promise<t.TxResult[]> {
    return upkeep.consolidate(this, request)
  }

  /** The fee comes out of the converted QIV. */
  createAndSendConvertNativeToken(request: t.ConvertRequest): Promise<void> {
    return upkeep.convert(this, request)
  }

  /** The fee takes QIV of the current format. */
  createAndSendConvertShadeToken(request: t.ConvertRequest): Promise<void> {
    return upkeep.convert(this, request)
  }

  getUnspentCoinsV1(): Promise<t.UnspentCoin[]> {
    return coins.getUnspentCoinsV1(this)
  }

  /** Joins many small coins into few, in at most `maxTxs` transactions. The first two arguments have no effect. */
  defragmentNativeCoin(first: unknown, second: unknown, inputsPerTx: number, maxTxs?: number) {
    return coins.defragmentNativeCoin(this, first, second, inputsPerTx, maxTxs)
  }

  removeStorageCoinsV1(): Promise<void> {
    return coins.removeStorageCoinsV1(this)
  }

  /** `key` is the OTA key (all coins kept for the account) or the key of `getKeyFollowedDefaultTokens`. */
  clearAccountStorage(key: string): Promise<void> {
    return coins.clearAccountStorage(this, key)
  }

  clearCacheStorage(request: t.TokenVersion): Promise<void> {
    return coins.clearCacheStorage(this, request)
  }

  // Transactions

  createAndSendNativeToken(request: t.NativeTokenRequest): Promise<t.TxResult> {
    return send.createAndSendNativeToken(this, request)
  }

  createAndSendPrivacyToken(request: t.PrivacyTokenRequest): Promise<t.TxResult> {
    return send.createAndSendPrivacyToken(this, request)
  }

  createAndSendInitTokenTx(request: t.InitTokenRequest): Promise<t.TxResult & { tokenID: string }> {
    return send.createAndSendInitTokenTx(this, request)
  }

  createAndSendBurningRequestTx(...request: [t.BurningRequest] | t.PositionalBurn): Promise<t.TxResult> {
    return burn.createAndSendBurningRequestTx(this, ...request)
  }

  createAndSendBurningPegQIVRequestTx(request: t.BurningRequest): Promise<t.TxResult> {
    return burn.createAndSendBurningPegQIVRequestTx(this, request)
  }

  createAndSendUnshieldPortalV4RequestTx(request: t.PortalUnshieldRequest): Promise<t.TxResult> {
    return burn.createAndSendUnshieldPortalV4RequestTx(this, request)
  }

  // Node staking

  createAndSendStakingTx(request: t.StakingRequest): Promise<t.TxResult> {
    return staking.createAndSendStakingTx(this, request)
  }

  createAndSendStopAutoStakingTx(request: t.StakingRequest): Promise<t.TxResult> {
    return staking.createAndSendStopAutoStakingTx(this, request)
  }

  createAndSendWithdrawRewardTx(request: t.WithdrawRewardRequest): Promise<t.TxResult> {
    return staking.createAndSendWithdrawRewardTx(this, request)
  }

  stakerStatus() {
    return staking.stakerStatus(this)
  }

  /** Rewards of a payment address, as amounts by token id. */
  static getRewardAmount(paymentAddress: string, isGetAll?: boolean, first?: unknown) {
    return staking.getRewardAmount(paymentAddress, isGetAll, first)
  }

  // Histories

  getTxsHistory(request: TxsHistoryRequest): Promise<TxsHistory> {
    return history.getTxsHistory(this, request)
  }

  getTxHistoryByTxID(request: { txId: string; tokenID: string; version?: number }) {
    return history.getTxHistoryByTxID(this, request)
  }

  getTxsTransactor(request: t.TokenVersion): Promise<SentTx[]> {
    return history.getTxsTransactor(this, request)
  }

  getTxsTransactorFromStorage(request: t.TokenVersion): Promise<SentTx[]> {
    return history.getTxsTransactorFromStorage(this, request)
  }

  /** `tokenIDs` is the id of one token. */
  removeTxHistoryByTxIDs(request: { txIDs: string[]; tokenIDs: string; version?: number }): Promise<void> {
    return history.removeTxHistoryByTxIDs(this, request)
  }

  getPrivacyTokenTxHistoryByTokenID(tokenID: string): Promise<StoredTx[]> {
    return history.getPrivacyTokenTxHistoryByTokenID(this, tokenID)
  }

  getKeyTxHistoryByTokenId(request: t.TokenVersion): string {
    return history.getKeyTxHistoryByTokenId(this, request)
  }

  // Shielding: bridge and portal

  handleGetShadeTokenHistoryById(request: { history: { id: number; [field: string]: unknown } }) {
    return bridge.handleGetShadeTokenHistoryById(this, request)
  }

  updateStatusShieldPortalTx(entry: Partial<PortalTx>, tokenID: string) {
    return portal.updateStatusShieldPortalTx(this, entry, tokenID)
  }

  updateStatusUnShieldPortalTx(entry: Partial<PortalTx>) {
    return portal.updateStatusUnShieldPortalTx(this, entry)
  }

  handleRetryExpiredShield(request: { history: { id: number; [field: string]: unknown } }) {
    return bridge.handleRetryExpiredShield(this, request)
  }

  /** Always settles. Rejects when the portal doesn't say: a "no" would send a portal coin down the bridge's road. */
  handleCheckIsPortalToken(request: { tokenID: string }): Promise<boolean> {
    return portal.handleCheckIsPortalToken(this, request)
  }

  handleGetPortalMinShieldAmount(request: { tokenID: string }) {
    return portal.handleGetPortalMinShieldAmount(this, request)
  }

  handleGetPortalMinUnShieldAmount(request: { tokenID: string }) {
    return portal.handleGetPortalMinUnShieldAmount(this, request)
  }

  handleGetAverageUnshieldFee() {
    return portal.handleGetAverageUnshieldFee(this)
  }

  handleGenerateShieldingAddress(request: { tokenID: string; qlnAddress: string; chainName: string }): Promise<string> {
    return portal.handleGenerateShieldingAddress(this, request)
  }

  handleCheckPortalShieldingAddresssExisted(request: {
    qlnAddress: string
    shieldingAddress: string
  }): Promise<boolean> {
    return portal.handleCheckPortalShieldingAddresssExisted(this, request)
  }

  handleAddPortalShieldingAddresss(request: { qlnAddress: string; shieldingAddress: string }): Promise<boolean> {
    return portal.handleAddPortalShieldingAddresss(this, request)
  }

  // Registration with the services

  submitOTAKey() {
    return registration.submitOTAKey(this)
  }

  /** Asks for a free access ticket of the exchange. */
  requestAirdropNFT() {
    return registration.requestAirdropNFT(this)
  }

  // The older exchange

  async createAndSendTradeRequestTx(request: t.TradeRequest): Promise<t.TxResult> {
    return (await olderExchange()).createAndSendTradeRequestTx(this, request)
  }

  async createAndSendTxsWithContributions(request: t.ContributionsRequest) {
    return (await olderExchange()).createAndSendTxsWithContributions(this, request)
  }

  async createAndSendTxWithContribution(request: t.ContributionRequest): Promise<t.TxResult> {
    return (await olderExchange()).createAndSendTxWithContribution(this, request)
  }

  async createAndSendWithdrawContributionTx(request: t.WithdrawContributionRequest): Promise<t.TxResult> {
    return (await olderExchange()).createAndSendWithdrawContributionTx(this, request)
  }

  async createAndSendWithdrawContributionFeeTx(request: t.WithdrawContributionFeeRequest): Promise<t.TxResult> {
    return (await olderExchange()).createAndSendWithdrawContributionFeeTx(this, request)
  }

  async createAndSendTxWithNativeTokenContribution(...values: unknown[]): Promise<t.TxResult> {
    return (await olderExchange()).createAndSendTxWithNativeTokenContribution(this, ...values)
  }

  async createAndSendShadeTokenContributionTx(...values: unknown[]): Promise<t.TxResult> {
    return (await olderExchange()).createAndSendShadeTokenContributionTx(this, ...values)
  }

  async createAndSendWithdrawDexTx(...values: unknown[]): Promise<t.TxResult> {
    return (await olderExchange()).createAndSendWithdrawDexTx(this, ...values)
  }

  async getShadeDexHistories(request: t.Page & { oldHistories: readonly SDXTradeRow[] }) {
    return (await olderExchange()).getShadeDexHistories(this, request)
  }

  async getSDXStateCached() {
    return (await olderExchange()).getSDXStateCached(this)
  }

  async getPairs() {
    return (await olderExchange()).getPairs(this)
  }

  async getContributeHistoriesWithStorage(request: t.Page & { oldApiHistories: readonly SDXContributeHistory[] }) {
    return (await olderExchange()).getContributeHistoriesWithStorage(this, request)
  }

  async getLiquidityWithdrawHistoriesWithStorage(request: t.Page) {
    return (await olderExchange()).getLiquidityWithdrawHistoriesWithStorage(this, request)
  }

  async getLiquidityWithdrawFeeHistoriesWithStorage(request: t.Page) {
    return (await olderExchange()).getLiquidityWithdrawFeeHistoriesWithStorage(this, request)
  }
}
