import { StyleSheet } from 'react-native'
import { useFocus } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { withLiquidity, type LiquidityProps } from '../components/liquidity/withLiquidity'
import PullList from '../components/PullList'
import UnreadNotice from '../components/UnreadNotice'
import { actionFetch } from '../state/portfolio/portfolioActions'
import { listRewardSelector, listShareIDsSelector, portfolioSelector } from '../state/portfolio/portfolioSelectors'
import { RewardItem, ShareItem } from './shareItems'
import { useWithdrawFeeLP } from './useWithdrawFeeLP'

const styles = StyleSheet.create({ shares: { paddingTop: 10, paddingBottom: 50 }, rewards: { paddingTop: 8 } })

/** Who has shares must not be told to join a pool while they load, or because they didn't. */
const useEmptyMessage = (whenNone: string) =>
  useAppSelector(state => {
    const { isFetched, isFetching, load } = portfolioSelector(state)
    if (isFetching || !load) return undefined
    return isFetched ? whenNone : 'Your pools could not be loaded. Pull down to try again.'
  })

/** Loads the shares whenever the list is opened, and when it is pulled: a contribution's share comes blocks later. */
const useRefresh = () => {
  const dispatch = useAppDispatch()
  const refresh = () => void dispatch(actionFetch())
  useFocus(refresh)
  return refresh
}

const ShareNotice = () => {
  const shares = useAppSelector(state => portfolioSelector(state).data)
  return <UnreadNotice tokenIds={shares.flatMap(({ tokenId1, tokenId2 }) => [tokenId1, tokenId2])} />
}

const Shares = ({ onCreateWithdrawFeeLP }: LiquidityProps) => {
  const refresh = useRefresh()
  const withdraw = useWithdrawFeeLP(onCreateWithdrawFeeLP)
  return (
    <PullList
      testID="share-list"
      data={useAppSelector(listShareIDsSelector)}
      keyOf={shareId => shareId}
      renderRow={(shareId, isLast) => <ShareItem shareId={shareId} isLast={isLast} onWithdrawFeeLP={withdraw} />}
      header={<ShareNotice />}
      emptyMessage={useEmptyMessage('Join a pool to contribute liquidity and earn rewards.')}
      onRefresh={refresh}
      style={styles.shares}
    />
  )
}

const Rewards = ({ onCreateWithdrawFeeLP }: LiquidityProps) => {
  const refresh = useRefresh()
  const withdraw = useWithdrawFeeLP(onCreateWithdrawFeeLP)
  return (
    <PullList
      testID="reward-list"
      data={useAppSelector(listRewardSelector)}
      keyOf={({ shareId }) => shareId}
      renderRow={(data, isLast) => <RewardItem data={data} isLast={isLast} onWithdrawFeeLP={withdraw} />}
      header={<ShareNotice />}
      emptyMessage={useEmptyMessage('Join a pool to start earning rewards.')}
      onRefresh={refresh}
      style={styles.rewards}
    />
  )
}

/** The shares that hold liquidity. */
export const PortfolioList = withLiquidity(Shares)

/** The shares whose rewards can be withdrawn. */
export const PortfolioReward = withLiquidity(Rewards)
