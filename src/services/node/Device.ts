/** The account that runs a node, as far as the node's record needs it. */
export interface NodeAccount {
  AccountName?: string
  PaymentAddress?: string
  PaymentAddressV1?: string
  ValidatorKey?: string
  PublicKeyCheckEncode?: string
}

export interface MinerInfo {
  account?: NodeAccount
  PaymentAddress?: string
  validatorKey?: string
  publicKey?: string
  isUpdating?: boolean
  [field: string]: unknown
}

/** One entry of the stored node list; fields that no accessor knows stay as they are. */
export interface StoredDevice {
  product_id?: string
  product_name?: string
  product_type?: string
  minerInfo?: MinerInfo
  [field: string]: unknown
}

const template = (): StoredDevice => ({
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
    isOnline: 0,
    accountName: '',
    stakeTx: '',
    latestFirmware: '',
    slashing: { isSlash: false, desc: '' },
  },
  keyInfo: { publicKeyMining: '', publicKeyRole: '' },
  is_checkin: 0,
  linked: false,
  platform: 'MINER',
  product_id: '',
  product_name: 'Miner',
  verify_code: '',
  user_id: -1,
  deleted: false,
  product_type: 'MINER',
})

/** A node: a device or a virtual one. Wraps the stored object and gives its fields names. */
export class Device {
  private readonly data: StoredDevice

  constructor(stored: StoredDevice = {}) {
    this.data = { ...template(), ...stored, status: { code: -1, message: 'Waiting' } }
  }

  static getInstance(stored?: StoredDevice): Device {
    return new Device(stored)
  }

  /** The stored object itself, not a copy. */
  toJSON(): StoredDevice {
    return this.data
  }

  private get miner(): MinerInfo {
    return (this.data.minerInfo ??= {})
  }

  get ProductId(): string {
    return this.data.product_id ?? ''
  }

  /** A device that one buys, not a virtual node. */
  get IsShadeNode(): boolean {
    return this.data.product_type === 'MINER'
  }

  get AccountName(): string | undefined {
    return this.Account?.AccountName
  }

  get Account(): NodeAccount | undefined {
    return this.miner.account
  }

  set Account(account: NodeAccount | undefined) {
    this.miner.account = account
  }

  get PaymentAddress(): string | undefined {
    return this.Account?.PaymentAddress || this.miner.PaymentAddress
  }

  get PaymentAddressFromServer(): string {
    return this.miner.PaymentAddress ?? ''
  }

  set PaymentAddressFromServer(address: string | undefined) {
    this.miner.PaymentAddress = address
  }

  get ValidatorKey(): string | undefined {
    return this.miner.validatorKey || this.Account?.ValidatorKey
  }

  set ValidatorKey(key: string | undefined) {
    this.miner.validatorKey = key
  }

  get PublicKey(): string | undefined {
    return this.miner.publicKey
  }

  set PublicKey(key: string | undefined) {
    this.miner.publicKey = key
  }
}

export const findAccountFromListAccounts = <Account extends NodeAccount>(
  accounts: readonly Account[],
  address: string | undefined,
): Account | undefined =>
  address
    ? accounts.find(account => account.PaymentAddress === address || account.PaymentAddressV1 === address)
    : undefined
