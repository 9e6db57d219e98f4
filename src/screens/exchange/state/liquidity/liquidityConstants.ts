/**
 * Names the form of each flow and the texts that tell of its success. Every form has the same two
 * field names as the flows' records, so one `AmountField` finds a coin, its text and its amount.
 */
const formOf = (formName: string) => ({ formName, inputToken: 'inputToken', outputToken: 'outputToken' }) as const

export const formConfigsContribute = formOf('FORM_CONTRIBUTE')
export const formConfigsCreatePool = formOf('FORM_CREATE_POOL')
export const formConfigsRemovePool = formOf('FORM_REMOVE_POOL')

export const AMOUNT_FIELDS = ['inputToken', 'outputToken'] as const

const CONTRIBUTED = {
  title: 'Liquidity contributed',
  description: 'Please wait a few minutes for your contribution to display.',
}

export const SUCCESS_MODAL = {
  ADD_POOL: CONTRIBUTED,
  CREATE_POOL: CONTRIBUTED,
  REMOVE_POOL: {
    title: 'Remove liquidity contribution',
    description: 'Please wait a few minutes for your pool balance to update.',
  },
}
