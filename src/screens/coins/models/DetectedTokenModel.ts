export interface DetectedTokenRow {
  Symbol?: string
  Name?: string
  Address?: string
  Decimals?: number
}

/** A token found on another chain by its contract address. */
export class DetectedTokenModel {
  symbol?: string
  name?: string
  address?: string
  decimals?: number

  constructor({ Symbol: symbol, Name, Address, Decimals }: DetectedTokenRow = {}) {
    this.symbol = symbol
    this.name = Name
    this.address = Address
    this.decimals = Decimals
  }
}
