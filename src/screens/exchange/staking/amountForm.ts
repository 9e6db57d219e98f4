import { createForm } from '@/components/form/state/createForm'
import type { AmountFormConfigs } from '../state/staking/stakingConstants'

/** A form of one amount, empty each time its screen opens. */
export const createAmountForm = ({ formName, input }: AmountFormConfigs) =>
  createForm(formName, { initialValues: { [input]: '' }, destroyOnUnmount: true, enableReinitialize: true })
