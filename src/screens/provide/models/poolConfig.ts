import { QIV } from '@/constants/coins'

/** A term as the service lists it. */
export interface RawPoolTerm {
  ID: number
  Min?: number
  Max?: number
  APY: number
  Locked?: boolean
  LockTime?: number | string
  Token: { TokenID: string; Name?: string; Symbol?: string; ShadeDecimals?: number }
}

export interface RawPoolConfig {
  MasterAddress: string
  Configs: (RawPoolTerm | null | undefined)[]
}

/** One term offered for one coin. Amounts are base units. */
export class PoolCoinConfig {
  /** Token id. */
  id: string
  termID: number
  name: string
  symbol: string
  shadeDecimals: number
  min: number
  max: number
  /** Percent a year, with two decimals after a point. */
  apy: string
  masterAddress: string
  locked: boolean
  /** Months. */
  lockTime: number
  displayInterest: string
  displayLockTime: string

  constructor(raw: RawPoolTerm, masterAddress: string) {
    const { TokenID, Name = '', Symbol = '', ShadeDecimals = 0 } = raw.Token
    const isQiv = TokenID === QIV.id
    this.id = TokenID
    this.termID = raw.ID
    this.locked = !!raw.Locked
    this.lockTime = Number(raw.LockTime) || 0
    this.name = isQiv ? `${QIV.name}${this.locked ? ' Lock' : ''}` : Name
    this.symbol = isQiv ? QIV.symbol : Symbol
    this.shadeDecimals = isQiv ? QIV.shadeDecimals : ShadeDecimals
    this.min = Number(raw.Min) || 0
    this.max = Number(raw.Max) || 0
    this.apy = raw.APY.toFixed(2)
    this.masterAddress = masterAddress
    this.displayInterest = `${this.apy}%  ${this.locked ? 'APR' : 'APY'}`
    this.displayLockTime = this.locked ? `${this.lockTime} Months` : ''
  }
}

export class PoolConfigModel {
  /** Where provisions are paid. */
  masterAddress: string
  /** Lock terms first; else in the service's order. */
  coins: PoolCoinConfig[]

  constructor({ MasterAddress, Configs }: RawPoolConfig) {
    const terms = Configs.flatMap(raw => (raw ? [new PoolCoinConfig(raw, MasterAddress)] : []))
    this.masterAddress = MasterAddress
    this.coins = [...terms.filter(term => term.locked), ...terms.filter(term => !term.locked)]
  }
}
