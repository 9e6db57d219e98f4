import { Fragment, type ComponentProps } from 'react'
import AddBreakLine from '@/components/core/AddBreakLine'
import { createForm, Field, RFTradeInputAmount, validator } from '@/components/form'
import type TradeInputAmount from '@/components/inputs/TradeInputAmount'
import BalanceNotice from '../components/BalanceNotice'
import type { FieldAmount } from '../state/liquidity/amountInputs'
import { AMOUNT_FIELDS } from '../state/liquidity/liquidityConstants'
import type { AmountField } from '../state/liquidity/liquiditySlice'
import { formStyles } from './styles'

type InputProps = ComponentProps<typeof TradeInputAmount>

export interface AmountFieldProps extends Pick<
  InputProps,
  'hasInfinityIcon' | 'onPressInfinityIcon' | 'canSelectSymbol' | 'onPressSymbol'
> {
  onChange: (text: string) => void
  onFocus?: () => void
}

interface AmountsFormProps {
  formName: string
  amounts: Record<AmountField, FieldAmount>
  propsOf: (field: AmountField) => AmountFieldProps
}

// Speaks first: to the field's record a text that is no number is only an amount of 0.
const numberRule = validator.number()
// Of a coin without decimals only the whole part of a fraction would go, and a new pool would open at another price.
const wholeRule = validator.isInteger()

const Form = createForm('', { initialValues: { inputToken: '', outputToken: '' }, enableReinitialize: true })

/** The amounts of a flow's two coins. */
const AmountsForm = ({ formName, amounts, propsOf }: AmountsFormProps) => (
  <Form form={formName} style={formStyles.inputs}>
    {AMOUNT_FIELDS.map((field, index) => {
      const { symbol, shadeDecimals, loadingBalance, error } = amounts[field]
      const rules = shadeDecimals === 0 ? [numberRule, wholeRule] : [numberRule]
      return (
        <Fragment key={field}>
          {index > 0 && <AddBreakLine />}
          <Field
            name={field}
            component={RFTradeInputAmount}
            validate={[...rules, () => error, ...validator.combinedAmount]}
            accessibilityLabel={symbol ? `${symbol} amount` : 'Amount'}
            symbol={symbol}
            editableInput={!loadingBalance}
            hasInfinityIcon
            {...propsOf(field)}
          />
        </Fragment>
      )
    })}
    <BalanceNotice tokenIds={AMOUNT_FIELDS.map(field => amounts[field].tokenId)} />
  </Form>
)

export default AmountsForm
