/*
 * Draws the amount input of a send form, with the coin's balance beside it and the notice about
 * unread data below. It keeps no state: typed text leaves through `onChangeField` under the name
 * `amount`, and the check comes in as `validate`. The balance figure is taken from the `coin`
 * prop, while the store tells whether that figure may be shown.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import { Field, InputMaxValueField } from '@/components/form'
import type { Validate } from '@/components/form/state/fieldRules'
import { SEND } from '@/constants/testIds'
import { balanceRead } from '@/screens/coins/state/balanceReads'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { FONT } from '@/theme/font'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import { useAppSelector } from '@/utils/store/state'
import { generateTestId } from '@/utils/text/generateTestId'
import UnreadCoinNotice from './UnreadCoinNotice'
import type { ChangeField } from './useChangeField'

interface AmountFieldProps {
  coin: MaybeCoin
  validate: Validate
  onChangeField: ChangeField
  /**
   * Handed straight to the input; nothing here works out or writes the maximum.
   */
  onPressMax: () => void
  editable?: boolean
}

const styles = StyleSheet.create({
  balance: { maxWidth: '50%', fontFamily: FONT.NAME.medium, fontSize: FONT.SIZE.regular },
})

/**
 * An unread balance shows `UNKNOWN`, since a 0 would look like an empty wallet. As a component of
 * its own, its store subscription renders only this text anew, not the field.
 */
const Balance = ({ coin: { tokenId, amount, shadeDecimals } }: Pick<AmountFieldProps, 'coin'>) =>
  useAppSelector(state => balanceRead(state, tokenId)) === 'read'
    ? formatUtils.amount(amount, shadeDecimals, true)
    : UNKNOWN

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
          <Balance coin={coin} />
        </Text>
      }
      {...generateTestId(SEND.AMOUNT_INPUT)}
    />
    <UnreadCoinNotice coin={coin} />
  </>
)

export default AmountField
