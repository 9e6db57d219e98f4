import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import { Field, InputMaxValueField } from '@/components/form'
import type { Validate } from '@/components/form/state/fieldRules'
import { SEND } from '@/constants/testIds'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { FONT } from '@/theme/font'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { generateTestId } from '@/utils/text/generateTestId'
import UnreadCoinNotice from './UnreadCoinNotice'
import type { ChangeField } from './useChangeField'

interface AmountFieldProps {
  coin: MaybeCoin
  validate: Validate
  onChangeField: ChangeField
  onPressMax: () => void
  editable?: boolean
}

const styles = StyleSheet.create({
  balance: { maxWidth: '50%', fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular },
})

/** The field `amount`, with the coin's balance and the Max button. */
const AmountField = ({ coin, validate, onChangeField, onPressMax, editable = true }: AmountFieldProps) => (
  <>
    <Field
      name="amount"
      component={InputMaxValueField}
      label="Amount"
      placeholder="0.0"
      keyboardType="decimal-pad"
      editable={editable}
      validate={validate}
      onChange={(value: string) => onChangeField(value, 'amount')}
      onPressMax={onPressMax}
      rightLabel={
        <Text style={styles.balance} numberOfLines={1} ellipsizeMode="tail">
          {formatUtils.amount(coin.amount, coin.shadeDecimals, true)}
        </Text>
      }
      {...generateTestId(SEND.AMOUNT_INPUT)}
    />
    {coin.isUnread && <UnreadCoinNotice />}
  </>
)

export default AmountField
