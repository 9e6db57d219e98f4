import { useStore } from 'react-redux'
import { selectFormErrors } from '@/components/form/state/formSelectors'
import { focus } from '@/components/form/state/formSlice'
import { useAppDispatch, useAppSelector, type RootState } from '@/utils/store/state'
import { formConfigsInvest, STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import { exact } from '../../state/staking/units'
import type { StakingSubmitProps } from '../withStakingSubmit'

const { formName, input } = formConfigsInvest

const fieldErrorSelector = (state: RootState) => selectFormErrors(state, formName)[input]
const ticketSelector = (state: RootState) => stakingSelector.investStakingCoinSelector(state).nftStaking

/** What the user has in sight: nothing else may be staked once a ticket is found. */
const shownStake = (state: RootState) => {
  const { tokenId, inputValue } = stakingSelector.investInputAmount(state)
  return `${tokenId} ${inputValue}`
}

/** The press that stakes the form's amount, or shows what stands in the way. */
export const useStakePress = ({
  onStaking,
  onFindTicket,
  error,
}: Pick<StakingSubmitProps, 'onStaking' | 'onFindTicket' | 'error'>) => {
  const dispatch = useAppDispatch()
  const { getState } = useStore<RootState>()
  const fieldError = useAppSelector(fieldErrorSelector)

  const stake = async () => {
    if (fieldErrorSelector(getState())) return void dispatch(focus(formName, input))
    if (!ticketSelector(getState())) {
      const { title } = stakingSelector.investButton(getState())
      const pressed = shownStake(getState())
      const isFound = await onFindTicket(() => shownStake(getState()) === pressed)
      // A button that says that it waits for a ticket stakes only once it says so.
      if (!isFound || title === STAKING_MESSAGES.waitNFT) return
    }

    const state = getState()
    const { tokenId, inputValue, inputSymbolStr = '' } = stakingSelector.investInputAmount(state)
    const { feeAmount } = stakingSelector.stakingFeeSelector(state)
    const { disabled } = stakingSelector.investButton(state)
    if (fieldErrorSelector(state) || disabled || error || !feeAmount || !tokenId) return
    onStaking({
      fee: feeAmount,
      tokenID: tokenId,
      tokenAmount: exact(inputValue).toFixed(),
      nftID: ticketSelector(state),
      stakingAmountStr: inputSymbolStr,
    })
  }
  return { stake: () => void stake(), fieldError }
}
