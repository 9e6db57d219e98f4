/*
 * Supplies the single rows that explain a trade: its maximum price, size impact, fee and pools.
 * Price and impact are worked out from the coins and amounts in the props, while the quote, total
 * fee and pool route come from the store. Each row is memoised, so it redraws when its own props
 * or the store values it reads change.
 */
import { memo } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import { HELPER_CONSTANT, type HelpEntry } from '@/constants/helper'
import { TRADING } from '@/constants/trading'
import { COLORS } from '@/theme/colors'
import { infoRowStyles } from '@/theme/infoRowStyles'
import { useColors } from '@/theme/useColors'
import { useAppSelector } from '@/utils/store/state'
import HelpLabel from '../../components/HelpLabel'
import { labelStyles } from '../../components/labelStyles'
import PoolSizeRows from '../../components/PoolSizeRows'
import PowerTrade from '../../components/PowerTrade'
import { priceText } from '../../state/trade/amountTexts'
import { calculateSizeImpact } from '../../state/trade/poolMath'
import { totalFeeSelector, tradeSelector } from '../../state/trade/tradeSelectors'
import type { TradeRoute, TradeToken } from '../../state/trade/tradeTypes'

interface Trade {
  inputToken: TradeToken
  outputToken: TradeToken
  /**
   * In the smallest unit of the bought coin; maxPriceOf scales it down before dividing.
   */
  minimumAmount?: number
}

type MaxPriceProps = Trade & { inputValue?: number | null }

/** The sheet's own grey is too dark for the dark ground. */
const TermLabel = ({ help }: { help: HelpEntry }) => (
  <HelpLabel label={help.title} help={help} textStyle={[labelStyles.extra, { color: useColors().text4 }]} />
)

/** What one bought coin costs when only the minimum arrives. */
const maxPriceOf = ({ inputToken, outputToken, inputValue, minimumAmount }: MaxPriceProps): string => {
  // A missing or zero amount gives an empty text, which also keeps the division below from
  // dividing by zero.
  if (!inputValue || !minimumAmount) return ''
  const coins = (value: number, token: TradeToken) => value / 10 ** (token.shadeDecimals || 0)
  // Selling 999,999,900 units of a coin with 9 decimals for at least 4,900 units of one with 2
  // gives 0.9999999 / 49, about 0.020408161 sold coins for each bought one.
  const price = coins(inputValue, inputToken) / coins(minimumAmount, outputToken)
  return priceText(price, inputToken.symbol, outputToken.symbol)
}

export const MaxPriceRow = memo(function MaxPriceRow(props: MaxPriceProps) {
  return <ExpandableInfoRow left={<TermLabel help={HELPER_CONSTANT.MAX_PRICE} />} right={maxPriceOf(props)} />
})

export const SizeImpactRow = memo(function SizeImpactRow(props: Trade & { pair: TradeRoute; slippage?: number }) {
  const { inputToken, outputToken, minimumAmount, pair, slippage = 0 } = props
  const quote = useAppSelector(state => tradeSelector(state).quote)
  // The calculation is skipped for a coin without an id.
  if (!inputToken.id || !outputToken.id) return null
  const { impact, showWarning } = calculateSizeImpact(minimumAmount, outputToken, pair, slippage, quote)
  // An impact of zero hides the row instead of showing 0%.
  if (!impact) return null
  return (
    <ExpandableInfoRow
      left={<TermLabel help={HELPER_CONSTANT.PRICE_IMPACT} />}
      right={`${impact}%`}
      rightStyle={{ color: showWarning ? COLORS.orange : COLORS.green4 }}
    />
  )
})

export const TradeFeeRow = memo(function TradeFeeRow(props: { feeToken: TradeToken; leftStyle: StyleProp<TextStyle> }) {
  // The selector returns a function, so the fee is the result of the second call.
  const totalFee = useAppSelector(totalFeeSelector)()
  return (
    <ExpandableInfoRow
      left={<HelpLabel label="Fee" help={HELPER_CONSTANT.FEE} textStyle={[infoRowStyles.text, props.leftStyle]} />}
      right={`${totalFee} ${props.feeToken.symbol}`}
    />
  )
})

/** Whose pools the trade goes through, with their sizes when they are the chain's own. */
export const TradePoolInfo = memo(function TradePoolInfo() {
  const { pair, quote, isErc20, inputToken, outputToken } = useAppSelector(tradeSelector)
  // The network of the quote counts only when isErc20 is set; in all other cases the name falls
  // back to ShadeDex.
  const network = (isErc20 && quote?.network) || TRADING.ERC20_NETWORK.ShadeDex
  // Pool sizes need a pair, and either no quote at all or one marked crossTrade. Otherwise the row
  // names just the network.
  return pair && (!quote || quote.crossTrade) ? (
    <PoolSizeRows inputToken={inputToken} outputToken={outputToken} pair={pair} network={network} hasPower />
  ) : (
    <ExpandableInfoRow left={<PowerTrade network={network} />} right="" />
  )
})
