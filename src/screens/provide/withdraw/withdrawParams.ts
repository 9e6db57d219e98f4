import { useParam } from '@/utils/navigation/useNavigation'
import { useOwnAccount } from '../components/useOwnAccount'
import type { UserCoinPoolModel } from '../models/userCoinPool'

/** The rewards of all flexible provisions. */
export interface RewardParams {
  /** Base units of QIV. */
  totalRewardsNonLock: number
  displayFullTotalRewardsNonLock: string
}

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    PoolV2WithdrawSelectCoin: RewardParams & { data: UserCoinPoolModel[] }
    PoolV2WithdrawRewards: RewardParams
    PoolV2WithdrawProvision: { coin: UserCoinPoolModel }
  }
}

/** A push message can bring texts, and its own idea of an amount is never shown: then there are no rewards. */
export const useRewardParams = (): RewardParams => {
  useOwnAccount()
  const total = useParam('PoolV2WithdrawRewards', 'totalRewardsNonLock')
  const text = useParam('PoolV2WithdrawRewards', 'displayFullTotalRewardsNonLock', '0')
  return typeof total === 'number'
    ? { totalRewardsNonLock: total, displayFullTotalRewardsNonLock: text }
    : { totalRewardsNonLock: 0, displayFullTotalRewardsNonLock: '0' }
}
