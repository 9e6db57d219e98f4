import { selectFormErrors } from '@/components/form/state/formSelectors'
import { focus } from '@/components/form/state/formSlice'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { findTicket } from '../../components/tickets/findTicket'
import { formConfigsInvest } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { exact } from '../../state/staking/units'
import type { StakingSubmitProps } from '../withStakingSubmit'

const { formName, input } = formConfigsInvest

/** The press that stakes the form's amount, or shows what stands in the way. */
export const useStakePress = ({ onStaking, error }: Pick<StakingSubmitProps, 'onStaking' | 'error'>) => {
  const dispatch = useAppDispatch()
  const fieldError = useAppSelector(state => selectFormErrors(state, formName)[input])
  const { tokenId, inputValue, inputSymbolStr = '' } = useAppSelector(stakingSelector.investInputAmount)
  const { nftStaking } = useAppSelector(stakingSelector.investStakingCoinSelector)
  const { disabled } = useAppSelector(stakingSelector.investButton)
  const { feeAmount } = useAppSelector(stakingSelector.stakingFeeSelector)

  const stake = () => {
    if (fieldError) dispatch(focus(formName, input))
    // The button says that it waits for a ticket: it stakes only once it says so.
    else if (!nftStaking) void dispatch(findTicket())
    else if (!disabled && !error && feeAmount && tokenId) {
      onStaking({
        fee: feeAmount,
        tokenID: tokenId,
        tokenAmount: exact(inputValue).toFixed(),
        nftID: nftStaking,
        stakingAmountStr: inputSymbolStr,
      })
    }
  }
  return { stake, fieldError }
}
