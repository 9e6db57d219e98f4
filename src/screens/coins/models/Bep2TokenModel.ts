export interface Bep2TokenRow {
  symbol?: string
  name?: string
  original_symbol?: string
}

/** One row of the public list of BEP2 tokens. */
export class Bep2TokenModel {
  symbol?: string
  name?: string
  originalSymbol?: string

  constructor({ symbol, name, original_symbol: originalSymbol }: Bep2TokenRow = {}) {
    this.symbol = symbol
    this.name = name
    this.originalSymbol = originalSymbol
  }
}
