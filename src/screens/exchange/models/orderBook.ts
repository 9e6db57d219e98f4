/*
 * Turns one side's open orders into price levels, in the order given. Each level has numbers to
 * reckon with and texts to show; the colour is left to the caller.
 */
import type { PendingOrder } from 'chain-sdk'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { getOriginalPairRate, type MathsToken } from './maths'

/** One open order: its price in token2, and how much token1 is still unfilled. */
export interface OrderBookLevel {
  price: number
  priceStr: string
  volume: number
  volumeStr: string
  color: string
}

interface Side {
  data: readonly PendingOrder[]
  token1: MathsToken
  token2: MathsToken
}

/** Empty when any order can't be read. */
export const mappingOrderBook = ({ data, token1, token2 }: Side): Omit<OrderBookLevel, 'color'>[] => {
  // The try surrounds the whole map, so one failing order empties the list.
  try {
    return data.map(({ token1Amount, token2Amount, token1Remain }) => {
      // The rate comes from the order's full amounts, not the rest, so partial filling leaves the
      // price alone: 2e9 units at nine decimals for 3e6 at six is 1.5.
      const rate = getOriginalPairRate({ token1, token2, token1Value: token1Amount, token2Value: token2Amount })
      return {
        price: convertUtils.toHumanAmount(rate, token2.shadeDecimals),
        priceStr: String(formatUtils.amountVer2(rate, token2.shadeDecimals)),
        volume: convertUtils.toHumanAmount(token1Remain, token1.shadeDecimals),
        volumeStr: String(formatUtils.amountVer2(token1Remain, token1.shadeDecimals)),
      }
    })
  } catch {
    return []
  }
}
