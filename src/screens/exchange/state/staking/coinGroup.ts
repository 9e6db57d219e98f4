/*
 * Works out what the staking screens need for one coin, and turns a group into the requests that
 * unstake or collect rewards. The stakes are divided by whether their ticket is valid: the staked
 * sum and the rewards count all of them, while withdrawals draw on the valid ones alone. The
 * request builders take a finished group and rely on the filtering and order it already has.
 */
import BigNumber from 'bignumber.js'
import type { StakingCoin } from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { balanceText } from '@/screens/coins/models/balanceText'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import type { RewardRequest, UnstakeRequest } from './stakingRequests'
import { exact, fieldText, fullText, isZero, sumOf, toUnits, withSymbol, type Units } from './units'

/** Dollar totals count in billionths, whatever the coin. */
export const USD_DECIMALS = 9

type FindCoin = (tokenId: string) => MaybeCoin

/**
 * What a group depends on besides its stakes. It is passed in, so the arithmetic never reads the
 * store.
 */
interface Surroundings {
  findCoin: FindCoin
  /** A stake can be touched only while no request with its ticket is under way. */
  isValidTicket: (nftId: string) => boolean
  loadingBalances: readonly string[]
  isFetchingTickets: boolean
}

export const balanceOf = (coin: MaybeCoin) => {
  // A missing amount counts as 0. Code that must tell an unread balance from an empty one has to
  // look at the coin's isBalanceUnknown.
  const userBalance = coin.amount ?? 0
  const userBalanceStr = balanceText(coin, formatUtils.amountFull)
  return { userBalance, userBalanceStr, userBalanceSymbolStr: withSymbol(userBalanceStr, coin) }
}

const rewardOf = (stakes: readonly StakingCoin[], findCoin: FindCoin) => {
  const rewardsCoins = stakes.map(({ reward, nftId }) => ({ coins: reward ?? {}, nftId }))
  // The ids of all stakes, each once and in the order they first appear, so a coin earned by
  // several stakes becomes one merged row.
  const rewardTokenIds = [...new Set(rewardsCoins.flatMap(({ coins }) => Object.keys(coins)))]
  const rewardsMerged = rewardTokenIds.map(tokenId => {
    const token = findCoin(tokenId)
    const reward = sumOf(rewardsCoins.map(({ coins }) => coins[tokenId]))
    // Multiplied in base units first and scaled to whole coins after. With nine decimals and a
    // price of 2, a reward of 2,500,000,000 is worth 5 dollars. A coin without a price contributes
    // 0.
    const rewardUSD = convertUtils.toHumanAmount(exact(reward).times(token.priceUsd ?? 0), token.shadeDecimals)
    return { tokenId, reward, rewardStr: fullText(reward, token), token, rewardUSD }
  })
  const dollars = rewardsMerged.reduce((sum, { rewardUSD }) => sum.plus(rewardUSD), new Decimal(0))
  // Rounded up, so a reward worth anything doesn't turn into 0: 1.2 billionths of a dollar count
  // as 2.
  const totalRewardAmount = toUnits(dollars.shiftedBy(USD_DECIMALS).integerValue(BigNumber.ROUND_CEIL))
  // A price that wasn't read matters only where there is a reward to multiply by it.
  const isWorthUnknown = rewardsMerged.some(({ reward, token }) => token.isPriceUnknown && !isZero(reward))
  return {
    rewardsCoins,
    rewardTokenIds,
    rewardsMerged,
    totalRewardUSD: dollars.toNumber(),
    totalRewardAmount,
    totalRewardUSDStr: isWorthUnknown
      ? UNKNOWN
      : CONSTANT_COMMONS.USD_SPECIAL_SYMBOL + formatUtils.amountVer2(totalRewardAmount, USD_DECIMALS),
    isWorthUnknown,
    /** Rewards without a price are worth nothing; those whose price wasn't read may be. */
    hasWorth: isWorthUnknown || !dollars.isZero(),
  }
}

const withdrawableOf = (validStakes: readonly StakingCoin[], token: MaybeCoin) => {
  // filter gives a new array, so the sort leaves the order of the stakes passed in alone.
  // comparedTo gives null when a value isn't a number, and such a pair then counts as equal.
  const withdrawableCoins = validStakes
    .filter(({ amount }) => !isZero(amount))
    .sort((one, other) => exact(one.amount).comparedTo(other.amount) ?? 0)
  // Can be less than the staked sum, as stakes with a busy ticket are left out here.
  const maxWithdrawAmount = sumOf(withdrawableCoins.map(({ amount }) => amount))
  const maxWithdrawAmountStr = fieldText(maxWithdrawAmount, token)
  return {
    /** The smallest first. */
    withdrawableCoins,
    maxWithdrawAmount,
    maxWithdrawHumanAmount: convertUtils.toHumanAmount(maxWithdrawAmount, token.shadeDecimals),
    maxWithdrawAmountStr,
    maxWithdrawAmountSymbolStr: withSymbol(maxWithdrawAmountStr, token),
  }
}

/** The account's stakes in one coin, ready to be shown. */
export const coinGroupOf = (
  { tokenId, coins }: { tokenId: string; coins: readonly StakingCoin[] },
  { findCoin, isValidTicket, loadingBalances, isFetchingTickets }: Surroundings,
) => {
  const token = findCoin(tokenId)
  const validStakes = coins.filter(({ nftId }) => isValidTicket(nftId))
  const stakingAmount = sumOf(coins.map(({ amount }) => amount))
  const stakingAmountStr = formatUtils.amountVer2(stakingAmount, token.shadeDecimals)
  const reward = rewardOf(coins, findCoin)
  // A stake without any rewards is dropped as well, because every holds for an empty list. One
  // non-zero reward is enough to keep a stake, and its request then names all its reward coins.
  const withdrawRewardCoins = reward.rewardsCoins.filter(
    stake => isValidTicket(stake.nftId) && !Object.values(stake.coins).every(isZero),
  )
  return {
    coins,
    tokenId,
    token,
    symbol: token.symbol ?? '',
    user: balanceOf(token),
    hasValidNFT: validStakes.length > 0,
    inValidNFTs: coins.filter(({ nftId }) => !isValidTicket(nftId)),
    isLoadingBalance: loadingBalances.includes(tokenId),
    disableAction: validStakes.length === 0 || isFetchingTickets,
    staking: { stakingAmount, stakingAmountStr, stakingAmountSymbolStr: withSymbol(stakingAmountStr, token) },
    reward,
    withdrawInvest: withdrawableOf(validStakes, token),
    withdrawReward: {
      withdrawRewardCoins,
      withdrawRewardNFT: withdrawRewardCoins.map(stake => ({
        nftId: stake.nftId,
        receiveTokenIds: Object.keys(stake.coins),
      })),
    },
  }
}

export type StakingCoinGroup = ReturnType<typeof coinGroupOf>

export type MergedReward = StakingCoinGroup['reward']['rewardsMerged'][number]

/** What the stakes have earned in the staked coin itself. */
export const ownRewardOf = ({ tokenId, reward }: StakingCoinGroup): Pick<MergedReward, 'reward' | 'rewardStr'> =>
  reward.rewardsMerged.find(merged => merged.tokenId === tokenId) ?? { reward: 0, rewardStr: 0 }

/** Takes the amount from the smallest stakes first, which frees most tickets. */
export const unstakeRequestsOf = (group: StakingCoinGroup, amount: Units, fee: number): UnstakeRequest[] => {
  const requests: UnstakeRequest[] = []
  // Worked example: for 25 out of stakes of 10, 30 and 50, the first gives 10 and leaves 15, the
  // second gives those 15, and the third isn't touched. This relies on withdrawableCoins being
  // sorted with the smallest first.
  let left = exact(amount)
  for (const { amount: staked, nftId, tokenId } of group.withdrawInvest.withdrawableCoins) {
    // An amount of 0 gives no requests at all. An amount above the sum of the stakes empties each
    // of them and the rest is dropped without notice, so the limit has to be checked beforehand,
    // as withdrawInvestValidate does.
    if (!left.gt(0)) break
    const part = Decimal.min(left, staked)
    left = left.minus(part)
    // toFixed writes plain digits, where toString could switch to an exponent for a large amount.
    // The pool is identified by the id of its coin.
    requests.push({
      fee,
      unstakingAmount: part.toFixed(),
      nftID: nftId,
      stakingTokenID: tokenId,
      stakingPoolID: tokenId,
    })
  }
  return requests
}

/**
 * One request for each stake that has something to collect, each carrying the full fee.
 */
export const rewardRequestsOf = ({ tokenId, withdrawReward }: StakingCoinGroup, fee: number): RewardRequest[] =>
  withdrawReward.withdrawRewardNFT.map(({ nftId, receiveTokenIds }) => ({
    nftID: nftId,
    stakingTokenID: tokenId,
    fee,
    receiveTokenIDs: receiveTokenIds,
  }))
