import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Header from '@/components/header/Header'
import NothingToShow from '@/components/layout/NothingToShow'
import { withLayout_2 } from '@/components/layout/withLayout'
import { HEADER_TABS } from '@/constants/legacyLiquidity'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { withWalletAndAccounts } from '@/screens/wallet/components/withWalletAndAccounts'
import { useAppSelector } from '@/utils/store/state'
import { shareSelectorWithToken } from '../state/liquidity/liquiditySelectors'
import { fullAmount } from './coinTexts'
import Confirmation from './Confirmation'
import {
  withConfirmLiquidityData,
  withLiquiditySubmit,
  withLiquiditySuccess,
  type ConfirmData,
} from './confirmWrappers'
import {
  LiquidityBalanceRow,
  LiquidityExchangeRateRow,
  LiquidityFeeRow,
  LiquidityPoolSizeRow,
  LiquidityShareRow,
} from './LiquidityRows'
import type { SendProps } from './useSendOnce'

const mainAmount = ({ tabName, inputToken, inputValue, outputToken, outputValue, withdrawFeeText }: ConfirmData) => {
  if (!inputToken) return ''
  if (tabName === HEADER_TABS.Withdraw) return `${withdrawFeeText} ${inputToken.symbol}`
  const first = fullAmount(inputValue, inputToken)
  return outputToken ? `${first} + ${fullAmount(outputValue, outputToken)}` : first
}

const ConfirmLiquidity = (props: ConfirmData & AccountProps & SendProps) => {
  const { title, subTitle = '', tabName, inputToken, outputToken } = props
  const { share, totalShare } = useAppSelector(shareSelectorWithToken)(inputToken, outputToken)
  if (!title || !inputToken) return <NothingToShow title={title ?? 'Liquidity'} />
  return (
    <>
      <Header title={title} />
      <Confirmation {...props} label={subTitle} amount={mainAmount(props)} buttonTitle={title}>
        {tabName !== HEADER_TABS.Add && <LiquidityShareRow share={share} totalShare={totalShare} />}
        <LiquidityBalanceRow token={inputToken} balance={props.inputBalance} />
        {outputToken && <LiquidityBalanceRow token={outputToken} balance={props.outputBalance} />}
        <ExpandableInfoRow left="Destination" right={props.account.name} />
        <LiquidityExchangeRateRow {...props} />
        <LiquidityPoolSizeRow {...props} />
        <LiquidityFeeRow title="Fee" fee={props.fee} />
      </Confirmation>
    </>
  )
}

// The wait for the accounts unmounts all that is inside it, so what was sent is remembered outside.
export default withLayout_2(
  withAccount(
    withConfirmLiquidityData(withLiquiditySuccess(withLiquiditySubmit(withWalletAndAccounts(ConfirmLiquidity)))),
  ),
)
