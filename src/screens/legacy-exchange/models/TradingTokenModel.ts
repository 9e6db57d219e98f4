import { TRADING } from '@/constants/trading'

type Fields = Omit<TradingTokenModel, 'is0x' | 'isKyber'>

/** A coin that an outside exchange trades. */
export class TradingTokenModel {
  id!: string
  name!: string
  symbol!: string
  /** of its contract on Ethereum */
  address!: string
  /** on Ethereum */
  decimals!: number
  shadeDecimals!: number
  protocol!: string

  constructor(data?: Fields) {
    if (!data) return
    const { id, name, symbol, address, decimals, shadeDecimals, protocol } = data
    Object.assign(this, { id, name, symbol, address, decimals, shadeDecimals, protocol })
  }

  is0x(): boolean {
    return this.protocol === TRADING.PROTOCOLS.OX
  }

  isKyber(): boolean {
    return this.protocol === TRADING.PROTOCOLS.KYBER
  }
}
