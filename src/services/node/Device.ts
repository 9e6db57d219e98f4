import isEmpty from 'lodash/isEmpty'
import { DEVICES } from '@/constants/miner'
import { QIV_ID } from '@/constants/tokenIds'
import type { MaybeAccount, MaybeWallet } from '../wallet/accountRecord'
import { DeviceFields } from './DeviceFields'
import { DEVICE_STATUS, STATUS_COLORS, VALIDATOR_STATUS } from './nodeStatus'
import type { StoredDevice } from './storedDevice'

export type { MinerInfo, NodeAccount, StoredDevice } from './storedDevice'

const FUNDED_STAKE_DONE = 2

/**
 * A node: a device or a virtual one. Wraps the stored object and is changed in place. "Funded" is the stake that the
 * maker lays down for a device, "self" the one from the user's own account.
 */
export class Device extends DeviceFields {
  static readonly CODE_STOP = DEVICE_STATUS.CODE_STOP
  static readonly CODE_PENDING = DEVICE_STATUS.CODE_PENDING
  static readonly CODE_START = DEVICE_STATUS.CODE_START
  static readonly CODE_MINING = DEVICE_STATUS.CODE_MINING
  static readonly CODE_SYNCING = DEVICE_STATUS.CODE_SYNCING

  static getInstance(stored?: StoredDevice): Device {
    return new Device(stored)
  }

  /** A device that one buys, not a virtual node. */
  get IsShadeNode(): boolean {
    return this.Type === DEVICES.MINER_TYPE
  }

  get IsVNode(): boolean {
    return this.Type === DEVICES.VIRTUAL_TYPE
  }

  /** Added by its QR code, not through the setup. */
  get IsLinked(): boolean {
    return this.data.linked === true
  }

  get IsSetupViaLan(): boolean {
    return this.ValidatorKey === this.ProductId
  }

  /** Nobody has told of its stake and rewards yet: it may have both. */
  get IsUnread(): boolean {
    return this.Rewards?.[QIV_ID] === undefined
  }

  get IsFundedStaked(): boolean {
    return this.miner.Status === FUNDED_STAKE_DONE
  }

  get IsFundedStaking(): boolean {
    return !this.IsFundedStaked
  }

  get IsFundedUnstaked(): boolean {
    return !!this.IsFundedUnstakedRequestProcessed && !this.IsFundedAutoStake
  }

  get IsInAutoStakingList(): boolean {
    return !!this.Status
  }

  get IsSelfStaked(): boolean {
    return this.IsInAutoStakingList || this.IsStaking
  }

  get IsSelfUnstaking(): boolean {
    return !!this.SelfUnstakeTx || (this.IsInAutoStakingList && !this.IsAutoStake)
  }

  get IsStaking(): boolean {
    return !!this.SelfStakeTx
  }

  get IsStaked(): boolean {
    return (this.IsShadeNode && !this.IsFundedUnstaked) || this.IsSelfStaked
  }

  get IsUnstaking(): boolean {
    if (!this.IsShadeNode) return this.IsSelfUnstaking
    return this.IsFundedStaked && (!!this.IsFundedUnstaking || (this.IsFundedUnstaked && this.IsSelfUnstaking))
  }

  get IsUnstaked(): boolean {
    return !this.IsStaked
  }

  get IsUnstakable(): boolean {
    if (!this.Account || (this.IsShadeNode && !this.IsFundedStaked)) return false
    return !this.IsStaking && this.IsStaked && !this.IsUnstaking
  }

  /** A node that was never checked is not offline. */
  get IsOffline(): boolean {
    return typeof this.IsOnline === 'number' && this.IsOnline <= 0
  }

  get IsWorking(): boolean {
    return this.Status === VALIDATOR_STATUS.WORKING
  }

  get IsWaiting(): boolean {
    return this.Status === VALIDATOR_STATUS.WAITING
  }

  get IsSlashing(): boolean {
    return !!this.Slashing.isSlash
  }

  get StatusColor(): string {
    if (this.IsOffline) return STATUS_COLORS.idle
    if (this.IsUnstaking) return STATUS_COLORS.unstaking
    if (this.IsWorking) return STATUS_COLORS.working
    return this.IsWaiting || this.IsStaked ? STATUS_COLORS.staked : STATUS_COLORS.idle
  }

  /** A device that was set up over the local network is always offered the update. */
  get IsUpdateFirmware(): boolean {
    const isBehind = !!this.LatestFirmware && !!this.Firmware && this.LatestFirmware !== this.Firmware
    return !!this.AccountName && this.IsShadeNode && !!this.Host && (isBehind || this.IsSetupViaLan)
  }

  /** Where the node's own RPC answers. */
  get APIUrl(): string {
    return this.Host && this.Port ? `${this.Host}:${this.Port}` : this.Host
  }

  /** The account's native coins, in base units. */
  async balance(account: MaybeAccount, wallet: MaybeWallet): Promise<number> {
    if (isEmpty(account) || isEmpty(wallet)) return 0
    // The account services stand on the storage, which stands on this record.
    const { getBalance } = await import('../wallet/account/balances')
    return (await getBalance({ account, wallet, tokenID: QIV_ID })) || 0
  }
}
