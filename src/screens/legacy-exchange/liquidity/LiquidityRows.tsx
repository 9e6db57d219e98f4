import type { SDXPair } from 'chain-sdk'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import { QIV } from '@/constants/coins'
import { baseUnits, Decimal } from '@/utils/numbers/decimal'
import { formatUtils } from '@/utils/numbers/formatUtils'
import TradeBalanceRow from '../components/TradeBalanceRow'
import type { LiquidityToken } from '../state/liquidity/liquidityTypes'
import { fullAmount, shortAmount, type ShownCoin } from './coinTexts'

export const LiquidityShareRow = ({ share, totalShare }: { share?: number; totalShare?: number }) =>
  share ? (
    <ExpandableInfoRow
      left="Shares"
      right={`${share} (${formatUtils.toFixed((share / (totalShare || 1)) * 100, 7)}%)`}
      numberOfLines={2}
    />
  ) : null

export const LiquidityFeeRow = ({ fee = 0, title = 'Network Fee' }: { fee?: number; title?: string }) => (
  <ExpandableInfoRow left={title} right={fullAmount(fee, QIV)} />
)

export const LiquidityBalanceRow = ({ token, balance }: { token: ShownCoin; balance?: number | null }) => {
  const { symbol = '', shadeDecimals = 0 } = token
  return (
    <TradeBalanceRow token={{ symbol, shadeDecimals }} balance={balance} title={`${symbol} Balance`} hideRightSymbol />
  )
}

interface RateProps {
  inputToken?: ShownCoin
  inputValue?: number
  outputToken?: ShownCoin
  outputValue?: number
}

export const LiquidityExchangeRateRow = ({ inputToken, inputValue, outputToken, outputValue }: RateProps) => {
  if (!inputToken || !outputToken || !inputValue || !outputValue) return null
  const rate = baseUnits(new Decimal(outputValue), inputToken.shadeDecimals).idiv(inputValue)
  return (
    <ExpandableInfoRow
      left="Exchange Rate"
      right={`1 ${inputToken.symbol} = ${shortAmount(rate, outputToken)}`}
      numberOfLines={2}
    />
  )
}

interface PoolSizeProps {
  inputToken?: LiquidityToken
  outputToken?: LiquidityToken
  pair?: SDXPair
}

export const LiquidityPoolSizeRow = ({ inputToken, outputToken, pair }: PoolSizeProps) => {
  if (!inputToken || !outputToken || !pair) return null
  const size = [inputToken, outputToken].map(token => shortAmount(pair[token.id], token)).join(' + ')
  return <ExpandableInfoRow left="Pool size" right={size} numberOfLines={2} />
}
