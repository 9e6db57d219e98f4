/*
 * Shows the fee rows of the order preview: the network fee, and above it the trading fee when
 * there is one. Amounts come from the store in base units and are written out as coins. The
 * outside quote's network decides how the trading fee is named and explained.
 */
import { View } from 'react-native'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Text from '@/components/core/Text'
import { TRADING } from '@/constants/trading'
import { infoRowStyles } from '@/theme/infoRowStyles'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { useAppSelector } from '@/utils/store/state'
import HelpIconButton from '../components/HelpIconButton'
import { labelStyles } from '../components/labelStyles'
import { tradeSelector, tradingFeeSelector } from '../state/trade/tradeSelectors'

const FeeRow = ({ label, help, amount }: { label: string; help: string; amount: string }) => (
  <ExpandableInfoRow
    left={
      <View style={labelStyles.row}>
        <Text style={infoRowStyles.text}>{label}</Text>
        <HelpIconButton title={label} content={help} />
      </View>
    }
    right={amount}
  />
)

/**
 * No network, or the chain's own, means that the fee was chosen as a boost; another network makes
 * it a cross-chain fee.
 */
const tradingFeeTexts = (network?: string) =>
  network && network !== TRADING.ERC20_NETWORK['ShadeDex']
    ? {
        label: 'Cross-chain fee',
        help: `This is a ${network} pool. You are trading anonymously on the Ethereum network which will incur cross-chain fees.`,
      }
    : { label: 'Priority fee', help: 'You have chosen to boost this trade.' }

const ConfirmFeeRows = () => {
  const { fee, feeToken, quote } = useAppSelector(tradeSelector)
  // The selector gives a function, hence the second call.
  const { tradingFee, tradingFeeToken } = useAppSelector(tradingFeeSelector)()
  // For example, 1,000,000 at nine decimals becomes '0.001 QIV'.
  const write = (amount: number, decimals: number) => `${formatUtils.amount(amount, decimals)} ${feeToken.symbol}`
  // The explicit comparison with 0 matters: a bare `tradingFee &&` would hand the number 0 to
  // React Native as a child outside a `Text`.
  return (
    <>
      {tradingFee !== 0 && (
        <FeeRow {...tradingFeeTexts(quote?.network)} amount={write(tradingFee, tradingFeeToken.shadeDecimals)} />
      )}
      <FeeRow
        label="Network fee"
        help="Network fees go to validators. There is no trading fee."
        amount={write(fee, feeToken.shadeDecimals)}
      />
    </>
  )
}

export default ConfirmFeeRows
