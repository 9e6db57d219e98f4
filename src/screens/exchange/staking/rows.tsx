/*
 * Draws the coin rows that the staking lists share. The base is a line with picture, symbol and
 * caption at the left and free space for figures at the right, which the pool and portfolio rows
 * fill and make pressable. The rows keep no state and report presses to the caller. In a portfolio
 * row one press area lies inside another, and the worth of the rewards decides which of them
 * answers.
 */
import { memo, type PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import Icon from '@/components/common/Icon'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import ArrowDown from '@/components/icons/ArrowDown'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { useColors } from '@/theme/useColors'
import { itemStyle } from '../components/styles/stakingStyles'
import type { MergedReward, StakingCoinGroup } from '../state/staking/coinGroup'
import type { StakingPoolItem } from '../state/staking/stakeSelectors'

const styles = StyleSheet.create({
  name: { flex: 1, marginRight: 12 },
  figures: { alignItems: 'flex-end' },
  last: { marginBottom: 29 },
})

/** A coin's picture and symbol with a caption under it, and at the right whatever is given. */
export const CoinLine = ({ token, caption, children }: PropsWithChildren<{ token: MaybeCoin; caption?: string }>) => (
  <View style={itemStyle.wrapper}>
    <Icon iconUrl={token.iconUrl ?? ''} style={itemStyle.image} />
    <View style={styles.name}>
      <Text numberOfLines={1} style={itemStyle.title}>
        {token.symbol}
      </Text>
      {!!caption && (
        <Text numberOfLines={1} style={itemStyle.subTitle}>
          {caption}
        </Text>
      )}
    </View>
    <View style={styles.figures}>{children}</View>
  </View>
)

export const Figure = ({ children }: PropsWithChildren) => <Text style={itemStyle.title}>{children}</Text>

interface RewardValueProps {
  reward: StakingCoinGroup['reward']
  /** Without it a press is the row's. */
  onPress: (() => void) | undefined
}

/** The rewards in dollars; it stands out while they are worth something. */
export const RewardValue = ({ reward, onPress }: RewardValueProps) => {
  // Colour and arrow depend on `hasWorth`, but being pressable depends on `onPress`. A caller has
  // to keep the two in step, as `PortfolioItem` does.
  const { blue1 } = useColors()
  return (
    <TouchableOpacity style={itemStyle.arrowRow} hitSlop={8} disabled={!onPress} onPress={onPress}>
      <Text style={[itemStyle.subTitle, reward.hasWorth && { color: blue1 }]}>{`+ ${reward.totalRewardUSDStr}`}</Text>
      {reward.hasWorth && <ArrowDown />}
    </TouchableOpacity>
  )
}

interface PoolItemProps {
  item: StakingPoolItem
  /**
   * Called with the pool's `tokenId`, so the same function can be given to all rows and `memo` can
   * skip those that didn't change.
   */
  onPress: (tokenId: string) => void
  isLast?: boolean
}

/**
 * The caption falls back to the symbol when the name is missing or empty. Only the last row gets
 * the extra space below.
 */
export const PoolItem = memo(({ item: { token, tokenId, apyStr }, onPress, isLast }: PoolItemProps) => (
  <TouchableOpacity style={isLast && styles.last} onPress={() => onPress(tokenId)}>
    <CoinLine token={token} caption={token.name || token.symbol}>
      <Figure>{apyStr}</Figure>
    </CoinLine>
  </TouchableOpacity>
))
// The function inside `memo` is anonymous, so the name shown in developer tools is set by hand.
PoolItem.displayName = 'PoolItem'

interface PortfolioItemProps {
  /**
   * With undefined the row draws nothing, so a caller may pass the result of a lookup as it is.
   */
  item: StakingCoinGroup | undefined
  onPressItem: () => void
  onPressArrow: (rewards: readonly MergedReward[]) => void
}

export const PortfolioItem = ({ item, onPressItem, onPressArrow }: PortfolioItemProps) => {
  if (!item) return null
  const { token, staking, reward } = item
  // Passed on only if the rewards have worth. Otherwise the inner area gets undefined and is
  // disabled, and a press there counts as `onPressItem`.
  const showRewards = () => onPressArrow(reward.rewardsMerged)
  return (
    <TouchableOpacity onPress={onPressItem}>
      <CoinLine token={token} caption={token.name || token.symbol}>
        <Figure>{staking.stakingAmountStr}</Figure>
        <RewardValue reward={reward} onPress={reward.hasWorth ? showRewards : undefined} />
      </CoinLine>
    </TouchableOpacity>
  )
}
