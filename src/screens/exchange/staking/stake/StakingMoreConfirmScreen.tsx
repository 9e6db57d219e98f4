/*
 * Lays out the amount, deposit and fee of the stake form for a last look, and sends that stake
 * when the button is pressed. Nothing is passed in from the form: the figures and the press both
 * read the store, so what is shown and what is sent come from the same form state.
 * withStakingSubmit supplies the sending and the last failure, while useStakePress stands in
 * between and checks the form again at the press.
 */
import { View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import RowSpaceText from '@/components/common/RowSpaceText'
import Text from '@/components/core/Text'
import { useError } from '@/components/form/useError'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { useColors } from '@/theme/useColors'
import { useAppSelector } from '@/utils/store/state'
import { stakeConfirmStyles as styles } from '../../components/styles/stakeConfirmStyles'
import { confirmStyle } from '../../components/styles/stakingStyles'
import { STAKING_MESSAGES } from '../../state/staking/stakingConstants'
import { stakingSelector } from '../../state/staking/stakingSelector'
import SubmitError from '../SubmitError'
import { withStakingSubmit, type StakingSubmitProps } from '../withStakingSubmit'
import { useStakePress } from './useStakePress'

/** Shows and sends what stands in the stake form below it. */
const StakingMoreConfirm = ({ onStaking, onFindTicket, error }: StakingSubmitProps) => {
  const { text1 } = useColors()
  // An empty inputValue disables the button, and so does a failed submission. The two texts fall
  // back to 0 when the selector yields undefined.
  const { inputValue, inputSymbolStr = 0, depositSymbolStr = 0 } = useAppSelector(stakingSelector.investInputAmount)
  const { feeAmountSymbolStr } = useAppSelector(stakingSelector.stakingFeeSelector)
  // fieldError is taken along because this screen has no amount field that could show it. When a
  // submission has failed as well, that error is shown instead.
  const { stake, fieldError } = useStakePress({ onStaking, onFindTicket, error })
  const formError = useError(fieldError)
  return (
    <ScreenLayout header={STAKING_MESSAGES.orderReview} scrollable>
      <View style={confirmStyle.mainInfo}>
        <Text style={[styles.bigText, { color: text1 }]}>{STAKING_MESSAGES.staking}</Text>
        <Text numberOfLines={3} style={styles.bigText}>
          {inputSymbolStr}
        </Text>
      </View>
      <RowSpaceText label="Deposit" value={depositSymbolStr} />
      <RowSpaceText label="Fee" value={feeAmountSymbolStr} />
      <SubmitError error={error || formError} />
      <RoundCornerButton
        seenFirst
        title="Confirm"
        style={styles.button}
        disabled={!inputValue || !!error}
        onPress={stake}
      />
    </ScreenLayout>
  )
}

export default withStakingSubmit(StakingMoreConfirm)
