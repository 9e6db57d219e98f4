import { DEVICES } from '@/constants/miner'
import { noRewards, type NodeReward, type RewardMap } from './nodeRewards'
import { DEVICE_STATUS, type ValidatorStatus } from './nodeStatus'

/** The account that runs a node, as far as the node's record needs it. */
export interface NodeAccount {
  AccountName?: string
  MasterKeyName?: string
  PaymentAddress?: string
  PaymentAddressV1?: string
  ValidatorKey?: string
  PublicKeyCheckEncode?: string
  BLSPublicKey?: string
}

export interface Slashing {
  isSlash?: boolean
  desc?: string
}

/** A node's working state. The stake service's record is laid over it, under the service's own names. */
export interface MinerInfo {
  account?: NodeAccount | null
  isCallStaked?: boolean
  qrCodeDeviceId?: string
  PaymentAddress?: string
  StakerAddress?: string | null
  validatorKey?: string
  Commission?: number
  isUpdating?: boolean
  publicKey?: string
  rewards?: RewardMap
  allRewards?: NodeReward[]
  isOnline?: number
  stakeTx?: string | null
  stakeTxErrorCount?: number
  stakeTxNotedAt?: number
  unstakeTx?: string | null
  unstakeTxErrorCount?: number
  unstakeTxNotedAt?: number
  isAutoStake?: boolean
  isFundedAutoStake?: boolean
  isDrawable?: boolean
  unstakeStatus?: unknown
  isUnstaked?: boolean
  pendingUnstake?: boolean
  slashing?: Slashing
  /** The validator's role on the chain. */
  status?: ValidatorStatus | null
  /** How far the maker's funded stake has come. */
  Status?: number
  ipAddress?: string | null
  port?: string
  firmware?: string | null
  latestFirmware?: string | null
  [field: string]: unknown
}

/** One entry of the stored node list; fields that no accessor knows stay as they are. */
export interface StoredDevice {
  product_id?: string
  product_name?: string
  product_type?: string
  linked?: boolean
  minerInfo?: MinerInfo
  keyInfo?: { publicKeyMining?: string; publicKeyRole?: string }
  [field: string]: unknown
}

/** New at every call: no two records share a default. */
export const template = (): StoredDevice => ({
  minerInfo: {
    account: {},
    isCallStaked: false,
    qrCodeDeviceId: '',
    PaymentAddress: '',
    StakerAddress: '',
    validatorKey: '',
    Commission: 1,
    isUpdating: false,
    publicKey: '',
    rewards: {},
    allRewards: noRewards(),
    isOnline: 0,
    accountName: '',
    stakeTx: '',
    latestFirmware: '',
    slashing: { isSlash: false, desc: '' },
  },
  keyInfo: { publicKeyMining: '', publicKeyRole: '' },
  status: { code: DEVICE_STATUS.CODE_UNKNOWN, message: 'Waiting' },
  is_checkin: 0,
  linked: false,
  platform: DEVICES.MINER_TYPE,
  product_id: '',
  product_name: 'Miner',
  verify_code: '',
  user_id: -1,
  deleted: false,
  product_type: DEVICES.MINER_TYPE,
})

export const findAccountFromListAccounts = <Account extends NodeAccount>({
  accounts,
  address,
}: {
  accounts: readonly Account[]
  address: string | undefined
}): Account | undefined =>
  address
    ? accounts.find(account => account.PaymentAddress === address || account.PaymentAddressV1 === address)
    : undefined
