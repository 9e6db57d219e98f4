/*
 * Reads the trade from the store and spreads it over the rows that show it. The balance comes in
 * as a prop instead, because it may still be loading.
 */
import { memo } from 'react'
import { useAppSelector } from '@/utils/store/state'
import TradeBalanceRow from '../../components/TradeBalanceRow'
import { tradeSelector } from '../../state/trade/tradeSelectors'
import { tradeStyles } from '../tradeStyles'
import { MaxPriceRow, SizeImpactRow, TradeFeeRow, TradePoolInfo } from './infoRows'

interface TradeInfoRowsProps {
  /** None while it loads. */
  inputBalance?: number | null
  showPriceImpact?: boolean
}

/** The figures of the trade that the form holds. */
const TradeInfoRows = ({ inputBalance, showPriceImpact = true }: TradeInfoRowsProps) => {
  const { inputToken, inputValue, outputToken, minimumAmount, feeToken, pair, slippage } = useAppSelector(tradeSelector)
  // The rows below rely on both coins, so nothing is drawn until both are chosen.
  if (!inputToken || !outputToken) return null
  // Spread into the memoised rows, so that they compare the coins and the amount rather than an
  // object that is new on each draw.
  const trade = { inputToken, outputToken, minimumAmount }
  return (
    <>
      <TradeBalanceRow
        title="Balance"
        token={{ ...inputToken, symbol: inputToken.symbol ?? '' }}
        balance={inputBalance}
      />
      <MaxPriceRow {...trade} inputValue={inputValue} />
      {showPriceImpact && <SizeImpactRow {...trade} pair={pair} slippage={slippage} />}
      <TradeFeeRow feeToken={feeToken} leftStyle={tradeStyles.textLeft} />
      <TradePoolInfo />
    </>
  )
}

export default memo(TradeInfoRows)
