/*
 * Checks the typed amount against the rules in the props at each draw, then gives the wrapped
 * screen the error in a form it can show, and payOnOrigin unchanged.
 */
import type { ReactElement } from 'react'
import { useError } from '@/components/form/useError'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { checkProvideAmount, type AmountRules } from '../../models/amountChecks'

export interface ValidateProps {
  error: string | ReactElement
  payOnOrigin: boolean
}

export const withProvideValidate = screenWrapper((props: AmountRules & { inputText: string }): ValidateProps => {
  const { error, payOnOrigin } = checkProvideAmount(props.inputText, props)
  return { error: useError(error), payOnOrigin }
})
