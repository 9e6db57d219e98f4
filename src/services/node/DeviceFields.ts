/*
 * Wraps one stored node entry in getters and setters that work straight on the stored object, so
 * that `toJSON` shows each change at once. The constructor lays the entry over a fresh template;
 * the node's working state is then reached through `miner`, and `Device` derives its conditions
 * from these values. Setting the id of a stake or unstake also resets its error count and time, so
 * those must be restored after the id.
 */
import { noRewards, type NodeReward, type RewardMap } from './nodeRewards'
import { MAX_ERROR_COUNT } from './nodeStatus'
import { template, type MinerInfo, type NodeAccount, type Slashing, type StoredDevice } from './storedDevice'

/** The names of a node's stored values. What follows from them stands in `Device`. */
export class DeviceFields {
  readonly data: StoredDevice

  /** A given `minerInfo` replaces the template's whole; a stored status is never carried over. */
  constructor(stored: StoredDevice = {}) {
    const defaults = template()
    // The copy is shallow: a given `minerInfo` stays the caller's own object, and setters here
    // change it there too. The status put back is the entry's own, not `minerInfo.status`, which
    // is kept.
    this.data = { ...defaults, ...stored, status: defaults.status }
  }

  /** The stored object itself, not a copy. */
  toJSON(): StoredDevice {
    return this.data
  }

  protected get miner(): MinerInfo {
    // The new object is stored as well, since a setter's write to an unattached one would be lost.
    return (this.data.minerInfo ??= {})
  }

  get ProductId(): string {
    return this.data.product_id ?? ''
  }
  /**
   * An empty id is ignored, so a known one can't be cleared this way.
   */
  set ProductId(id: string | undefined) {
    if (id) this.data.product_id = id
  }

  get Type(): string {
    return this.data.product_type ?? ''
  }

  get QRCode(): string {
    return this.miner.qrCodeDeviceId ?? ''
  }

  get qrCodeDeviceId(): string {
    return this.QRCode
  }

  /**
   * Null becomes undefined. The template's empty account still counts as one: `Name` is then
   * undefined, not '-'.
   */
  get Account(): NodeAccount | undefined {
    return this.miner.account ?? undefined
  }
  set Account(account: NodeAccount | null | undefined) {
    this.miner.account = account
  }

  get AccountName(): string | undefined {
    return this.Account?.AccountName
  }

  get Name(): string | undefined {
    return this.Account ? this.Account.AccountName : '-'
  }

  /** The name of the account's keychain. */
  get MasterKey(): string | undefined {
    return this.Account ? this.Account.MasterKeyName : '-'
  }

  /**
   * The template's empty key falls through to the account's. `Device` takes a key equal to the
   * product id as the sign of a setup over the local network.
   */
  get ValidatorKey(): string | undefined {
    return this.miner.validatorKey || this.Account?.ValidatorKey
  }
  set ValidatorKey(key: string | undefined) {
    this.miner.validatorKey = key
  }

  /** The node's BLS key. */
  get PublicKeyMining(): string | undefined {
    return this.data.keyInfo?.publicKeyMining
  }
  set PublicKeyMining(key: string | undefined) {
    // Puts a new object in place, which keeps `publicKeyRole` and works where `keyInfo` is
    // missing.
    this.data.keyInfo = { ...this.data.keyInfo, publicKeyMining: key }
  }

  get PaymentAddress(): string | undefined {
    return this.Account?.PaymentAddress || this.miner.PaymentAddress
  }

  /**
   * A commission of 0 stays 0; only a missing one becomes 1.
   */
  get CommissionFromServer(): number {
    return this.miner.Commission ?? 1
  }

  /**
   * The default is made for the caller and not stored: changes to it don't reach the record until
   * it is assigned.
   */
  get AllRewards(): NodeReward[] {
    return this.miner.allRewards ?? noRewards()
  }
  set AllRewards(rewards: NodeReward[]) {
    this.miner.allRewards = rewards
  }

  get Slashing(): Slashing {
    return this.miner.slashing ?? { isSlash: false, desc: '' }
  }
  set Slashing({ isSlash, desc }: Slashing) {
    this.miner.slashing = { isSlash, desc }
  }

  /** How many more checks the node may miss before it counts as offline; absent before the first check. */
  get IsOnline(): number | undefined {
    return this.miner.isOnline
  }

  setIsOnline(counter: number): void {
    this.miner.isOnline = counter
  }

  isUpdatingFirmware(): boolean {
    return this.miner.isUpdating ?? false
  }

  get PublicKey(): string | undefined {
    return this.miner.publicKey
  }
  set PublicKey(value: string | undefined) {
    this.miner.publicKey = value
  }

  get PaymentAddressFromServer(): string {
    return this.miner.PaymentAddress ?? ''
  }
  set PaymentAddressFromServer(value: string | undefined) {
    this.miner.PaymentAddress = value
  }

  get StakerAddress(): string | null | undefined {
    return this.miner.StakerAddress
  }
  set StakerAddress(value: string | null | undefined) {
    this.miner.StakerAddress = value
  }

  get Host(): string {
    return this.miner.ipAddress || ''
  }
  set Host(value: string | null | undefined) {
    this.miner.ipAddress = value
  }

  get Port(): string {
    return this.miner.port || ''
  }
  set Port(value: string | undefined) {
    this.miner.port = value
  }

  get Firmware(): string {
    return this.miner.firmware ?? ''
  }
  set Firmware(value: string | null | undefined) {
    this.miner.firmware = value
  }

  get LatestFirmware(): string {
    return this.miner.latestFirmware ?? ''
  }
  set LatestFirmware(value: string | null | undefined) {
    this.miner.latestFirmware = value
  }

  /**
   * While these are undefined or lack the native coin's entry, `Device` counts the node as unread;
   * an entry of 0 counts as read.
   */
  get Rewards(): RewardMap | undefined {
    return this.miner.rewards
  }
  set Rewards(value: RewardMap | undefined) {
    this.miner.rewards = value
  }

  /** The validator's role on the chain. */
  get Status(): MinerInfo['status'] {
    return this.miner.status
  }
  /**
   * Not the capitalised `Status` of the same object, which tells of the funded stake. With any
   * value set here, `Device` counts the node as in the auto-staking list.
   */
  set Status(value: MinerInfo['status']) {
    this.miner.status = value
  }

  /** The user's own stake, until it has taken effect. */
  get SelfStakeTx(): string | null | undefined {
    return this.miner.stakeTx
  }
  /**
   * Clearing the id also clears the time, and assigning the same id again restarts it.
   */
  set SelfStakeTx(value: string | null | undefined) {
    this.miner.stakeTx = value
    this.miner.stakeTxErrorCount = undefined
    this.miner.stakeTxNotedAt = value ? Date.now() : undefined
  }

  get SelfStakeTxErrorCount(): number | undefined {
    return this.miner.stakeTxErrorCount
  }
  set SelfStakeTxErrorCount(value: number | undefined) {
    this.miner.stakeTxErrorCount = value
  }

  /** When the id was noted; missing in records of older versions. */
  get SelfStakeTxNotedAt(): number | undefined {
    return this.miner.stakeTxNotedAt
  }
  set SelfStakeTxNotedAt(value: number | undefined) {
    this.miner.stakeTxNotedAt = value
  }

  get SelfUnstakeTx(): string | null | undefined {
    return this.miner.unstakeTx
  }
  set SelfUnstakeTx(value: string | null | undefined) {
    this.miner.unstakeTx = value
    // Starts at 5, even when the id is cleared, whereas the stake's count starts as undefined.
    this.miner.unstakeTxErrorCount = MAX_ERROR_COUNT
    this.miner.unstakeTxNotedAt = value ? Date.now() : undefined
  }

  get SelfUnstakeTxErrorCount(): number | undefined {
    return this.miner.unstakeTxErrorCount
  }
  set SelfUnstakeTxErrorCount(value: number | undefined) {
    this.miner.unstakeTxErrorCount = value
  }

  get SelfUnstakeTxNotedAt(): number | undefined {
    return this.miner.unstakeTxNotedAt
  }
  set SelfUnstakeTxNotedAt(value: number | undefined) {
    this.miner.unstakeTxNotedAt = value
  }

  /**
   * Missing counts as false: a node with status 'waiting' and no value here is unstaking in
   * `Device`.
   */
  get IsAutoStake(): boolean | undefined {
    return this.miner.isAutoStake
  }
  set IsAutoStake(value: boolean | undefined) {
    this.miner.isAutoStake = value
  }

  get IsFundedAutoStake(): boolean | undefined {
    return this.miner.isFundedAutoStake
  }
  set IsFundedAutoStake(value: boolean | undefined) {
    this.miner.isFundedAutoStake = value
  }

  get IsFundedStakeWithdrawable(): boolean | undefined {
    return this.miner.isDrawable
  }
  set IsFundedStakeWithdrawable(value: boolean | undefined) {
    this.miner.isDrawable = value
  }

  /**
   * By itself this marks the funded stake as gone; with `IsFundedAutoStake` also true, `Device`
   * still counts the device as staked.
   */
  get IsFundedUnstakedRequestProcessed(): boolean | undefined {
    return this.miner.isUnstaked
  }
  set IsFundedUnstakedRequestProcessed(value: boolean | undefined) {
    this.miner.isUnstaked = value
  }

  /**
   * Makes a device unstaking only once its funded stake is done, at `Status` 2.
   */
  get IsFundedUnstaking(): boolean | undefined {
    return this.miner.pendingUnstake
  }
  set IsFundedUnstaking(value: boolean | undefined) {
    this.miner.pendingUnstake = value
  }

  get FundedUnstakeStatus(): unknown {
    return this.miner.unstakeStatus
  }
  set FundedUnstakeStatus(value: unknown) {
    this.miner.unstakeStatus = value
  }
}
