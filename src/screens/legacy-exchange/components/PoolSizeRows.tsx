import { memo } from 'react'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import { QIV } from '@/constants/coins'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { guarded } from '../state/trade/guarded'
import { poolAmount } from '../state/trade/poolMath'
import type { LegacyPoolPair, TradeRoute, TradeToken } from '../state/trade/tradeTypes'
import PowerTrade from './PowerTrade'

interface PoolSizeRowsProps {
  inputToken?: TradeToken | null
  outputToken?: TradeToken | null
  pair?: TradeRoute
  network?: string | null
  /** The rows are labelled with the network's name. */
  hasPower?: boolean
}

const LABEL = 'Pool size'

/** Empty while a side of the pool is. */
const sizeOf = (pool: LegacyPoolPair | undefined, ...coins: TradeToken[]): string =>
  coins.every(coin => poolAmount(pool, coin))
    ? coins
        .map(coin => `${formatUtils.amount(poolAmount(pool, coin), coin.shadeDecimals, true)} ${coin.symbol}`)
        .join(' + ')
    : ''

/** A text for each pool of the route, or none at all when one of them isn't known. */
const sizesOf = guarded('POOL SIZE WITH ERROR: ', ({ pair, inputToken, outputToken }: PoolSizeRowsProps) => {
  if (!pair?.length || !inputToken || !outputToken) return []
  const sizes =
    pair.length === 1
      ? [sizeOf(pair[0], inputToken, outputToken)]
      : [sizeOf(pair[0], inputToken, QIV), sizeOf(pair[1], QIV, outputToken)]
  return sizes.every(Boolean) ? sizes : []
})

/** What lies in the one or two pools that a trade goes through. */
const PoolSizeRows = (props: PoolSizeRowsProps) => {
  const sizes = sizesOf(props) ?? ['']
  if (!sizes.length) return <ExpandableInfoRow left={LABEL} right="Loading" />
  const label = props.hasPower ? <PowerTrade network={props.network} /> : LABEL
  return sizes.map((size, place) => <ExpandableInfoRow key={place} left={label} right={size} numberOfLines={2} />)
}

export default memo(PoolSizeRows)
