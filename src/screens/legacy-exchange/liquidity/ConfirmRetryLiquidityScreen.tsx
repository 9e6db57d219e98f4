import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import { withLayout_2 } from '@/components/layout/withLayout'
import { fullAmount } from './coinTexts'
import Confirmation from './Confirmation'
import { LiquidityBalanceRow, LiquidityExchangeRateRow } from './LiquidityRows'
import { withRetryLiquidity, type RetryProps } from './withRetryLiquidity'

const ConfirmRetryLiquidity = (props: RetryProps) => {
  const { half, isRetry, retryToken, refundToken, account } = props
  const title = isRetry ? 'Retry add liquidity' : 'Refund liquidity'
  if (!half) return <NothingToShow title="Liquidity" />
  return (
    <>
      <Header title="Liquidity" />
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
    </>
  )
}

export default withLayout_2(withRetryLiquidity(ConfirmRetryLiquidity))
