/*
 * Makes TradeInputAmount a form field with a text value. What bindText returns is spread last and
 * wins over properties of the same name.
 */
import type { ComponentProps } from 'react'
import TradeInputAmount from '@/components/inputs/TradeInputAmount'
import { createField } from './createField'
import { bindText } from './textBinding'

/** The amount input of the exchange. */
const RFTradeInputAmount = createField<string, ComponentProps<typeof TradeInputAmount>>({
  fieldName: 'RFTradeInputAmount',
  render: ({ input, ...props }) => <TradeInputAmount {...props} {...bindText(input)} />,
})

export default RFTradeInputAmount
