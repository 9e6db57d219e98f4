/*
 * Gives a screen one function per amount form that puts a ready text, such as the largest possible
 * amount, into that form's field. The text goes through the form's change action, so it lands in
 * the same state as typed input.
 */
import { useMemo, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { change } from '@/components/form/state/formSlice'
import { useAppDispatch } from '@/utils/store/state'
import {
  formConfigsInvest,
  formConfigsWithdrawInvest,
  formConfigsWithdrawReward,
  type AmountFormConfigs,
} from '../state/staking/stakingConstants'

/** Each writes a text into its form's amount field; without a text it does nothing. */
export type MaxAmountProps = Record<
  'onInvestMax' | 'onWithdrawMaxInvest' | 'onWithdrawMaxReward',
  (text: string | undefined) => void
>

export const withStakingMaxAmount = <Props extends object>(Screen: ComponentType<Props & MaxAmountProps>) => {
  const WithMaxAmount = (props: Omit<Props, keyof MaxAmountProps>) => {
    const dispatch = useAppDispatch()
    const writers = useMemo((): MaxAmountProps => {
      // Takes the form first and the text later, so the three writers share one body and differ in
      // their target form alone.
      const into =
        ({ formName, input }: AmountFormConfigs) =>
        (text: string | undefined) => {
          // Compares with undefined and not for truth, so an empty string is still written and
          // clears the field.
          if (text !== undefined) dispatch(change(formName, input, text))
        }
      return {
        onInvestMax: into(formConfigsInvest),
        onWithdrawMaxInvest: into(formConfigsWithdrawInvest),
        onWithdrawMaxReward: into(formConfigsWithdrawReward),
      }
    }, [dispatch])
    return (
      <HocWrapper>
        <Screen {...(props as Props)} {...writers} />
      </HocWrapper>
    )
  }
  return WithMaxAmount
}
