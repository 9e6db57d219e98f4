import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { fullAmount } from './coinTexts'
import Confirmation from './Confirmation'
import { LiquidityBalanceRow, LiquidityExchangeRateRow } from './LiquidityRows'
import { withRetryLiquidity, type RetryProps } from './withRetryLiquidity'

const ConfirmRetryLiquidity = (props: RetryProps) => {
  const { half, isRetry, retryToken, refundToken, account } = props
  const title = isRetry ? 'Retry add liquidity' : 'Refund liquidity'
  return (
    <>
      <Header title="Liquidity" />
      {half ? (
        <Confirmation {...props} label={title} amount={fullAmount(half.shownAmount, half.coin)} buttonTitle={title}>
          {[retryToken, refundToken].map((coin, place) =>
            coin?.amount ? <LiquidityBalanceRow key={place} token={coin} balance={coin.amount} /> : null,
          )}
          <ExpandableInfoRow left="Destination" right={account.name} />
          <LiquidityExchangeRateRow
            inputToken={retryToken}
            inputValue={props.retryAmount}
            outputToken={refundToken}
            outputValue={props.refundAmount}
          />
        </Confirmation>
      ) : (
        <ScrollViewBorder />
      )}
    </>
  )
}

export default withLayout_2(withRetryLiquidity(ConfirmRetryLiquidity))
