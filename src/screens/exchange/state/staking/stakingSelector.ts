import * as forms from './formSelectors'
import * as histories from './historySelectors'
import * as stakes from './stakeSelectors'

/** What the staking screens read. */
export const stakingSelector = {
  isFetchingCoinsSelector: stakes.isFetchingCoinsSelector,
  mapperStakingCoins: stakes.mapperStakingCoins,
  stakingCoinsSelector: stakes.stakingCoinsSelector,
  stakingCoinByTokenIDSelector: stakes.stakingCoinByTokenIDSelector,
  isExistStakingSelector: stakes.isExistStakingSelector,
  stakingRewardSelector: stakes.stakingRewardSelector,
  stakingFeeSelector: stakes.stakingFeeSelector,
  isFetchingPoolSelector: stakes.isFetchingPoolSelector,
  stakingPoolSelector: stakes.stakingPoolSelector,
  stakingPoolByTokenId: stakes.stakingPoolByTokenId,
  stakingInvestSelector: forms.stakingInvestSelector,
  investPoolSelector: forms.investPoolSelector,
  investStakingCoinSelector: forms.investStakingCoinSelector,
  investInputAmount: forms.investInputAmount,
  investInputValidate: forms.investInputValidate,
  investButton: forms.investButton,
  withdrawInvestCoinSelector: forms.withdrawInvestCoinSelector,
  withdrawInvestInputSelector: forms.withdrawInvestInputSelector,
  withdrawInvestValidate: forms.withdrawInvestValidate,
  withdrawInvestDisable: forms.withdrawInvestDisable,
  withdrawCoinsSelector: forms.withdrawCoinsSelector,
  withdrawRewardCoinSelector: forms.withdrawRewardCoinSelector,
  stakingHistoriesKeySelector: histories.stakingHistoriesKeySelector,
  stakingHistoriesStatus: histories.stakingHistoriesStatus,
  stakingHistoriesMapperSelector: histories.stakingHistoriesMapperSelector,
}
