/*
 * Derives amounts, messages and button states for three forms: staking, withdrawing a stake and
 * withdrawing rewards. The typed text becomes base units of the chosen coin and is held against a
 * limit taken from the wallet or from the stakes. Each check is selected as a function that gives
 * a message, and the selector that disables the button calls that same function, so the field and
 * the button follow the same rules. All three checks include the network fee.
 */
import type { StakingCoin } from 'chain-sdk'
import { selectFieldValue } from '@/components/form/state/formSelectors'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { nftTokenDataSelector } from '@/screens/wallet/state/account/accountSelectors'
import { MESSAGES } from '@/utils/exchange/dexConstants'
import { certainPart } from '@/utils/numbers/decimal'
import type { DisplayAmount } from '@/utils/numbers/formatUtils'
import { typedUnits } from '@/utils/numbers/userNumber'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { NOT_LOADED } from '../../models/coinTexts'
import { ownRewardOf, unstakeRequestsOf, type StakingCoinGroup } from './coinGroup'
import { stakingCoinByTokenIDSelector, stakingFeeSelector, stakingField, stakingPoolByTokenId } from './stakeSelectors'
import {
  formConfigsInvest,
  formConfigsWithdrawInvest,
  formConfigsWithdrawReward,
  STAKING_MESSAGES,
  type AmountFormConfigs,
} from './stakingConstants'
import { exact, fieldText, fullText, sumOf, toUnits, withSymbol, type Units } from './units'

/** Gives the message of the first rule that fails. */
type Check = () => string | undefined

/** A form's amount in base units of its coin; 0 without one. */
const amountIn = (
  { formName, input }: AmountFormConfigs,
  chosen: (state: RootState) => { token: MaybeCoin } | undefined,
) =>
  createSelector([(state: RootState) => selectFieldValue(state, formName, input), chosen], (text, coin) =>
    coin ? toUnits(typedUnits(text, coin.token.shadeDecimals)) : 0,
  )

/** QIV that wasn't read is not too little: the payment itself tells. */
const feeProblem = createSelector([stakingFeeSelector], ({ feeAmount, feeToken, useFeeBalance }) =>
  feeAmount > useFeeBalance && !feeToken.isBalanceUnknown ? MESSAGES.NOT_ENOUGH_QIV_NETWORK_FEE : undefined,
)

/**
 * An amount equal to the limit passes, so everything available can be used.
 */
const beyondBalance = ({ inputValue, maxDepositValue }: { inputValue: Units; maxDepositValue: Units }) =>
  exact(inputValue).gt(maxDepositValue) ? MESSAGES.BALANCE_INSUFFICIENT : undefined

/**
 * Zero, a negative amount and something that isn't a number are refused before the check runs. The
 * button is then off without any message, as for an empty field.
 */
const isRefused = (amount: Units, check: Check) => !exact(amount).gt(0) || !!check()

// Staking

export const stakingInvestSelector = stakingField('invest')

export const investPoolSelector = createSelector([stakingInvestSelector, stakingPoolByTokenId], ({ tokenID }, find) =>
  find(tokenID),
)

/**
 * The comparison is strict, so of equal stakes the first wins: 5, 8, 8 gives the first 8. Stakes
 * of 0 are never picked, and without a larger one the result is undefined.
 */
const largestOf = (stakes: readonly StakingCoin[] = []) =>
  stakes.reduce<StakingCoin | undefined>(
    (largest, stake) => (exact(stake.amount).gt(largest?.amount ?? 0) ? stake : largest),
    undefined,
  )

/** A new stake joins the coin's largest, and takes a free ticket only where there is none. */
export const investStakingCoinSelector = createSelector(
  [stakingInvestSelector, stakingCoinByTokenIDSelector, nftTokenDataSelector],
  ({ tokenID }, find, { nftToken }): Partial<StakingCoinGroup> & { nftStaking: string } => {
    // There is no group while the account has no stake in this coin. Spreading undefined adds
    // nothing, hence the Partial in the result, and the free ticket is used.
    const group = find(tokenID)
    return { ...group, nftStaking: largestOf(group?.coins)?.nftId || nftToken }
  },
)

interface InvestAmount {
  inputValue: Units
  maxDepositValue: Units
  tokenId?: string
  token?: MaybeCoin
  inputText?: DisplayAmount
  inputSymbolStr?: string
  /** What leaves the wallet in this coin, so with the fee where that is paid in it. */
  depositText?: DisplayAmount
  depositSymbolStr?: string
  maxDepositText?: string
}

export const investInputAmount = createSelector(
  [amountIn(formConfigsInvest, investPoolSelector), investPoolSelector, stakingFeeSelector],
  (inputValue, pool, { feeAmount, feeToken }): InvestAmount => {
    // The input of 0 keeps the button off until a pool is found.
    if (!pool) return { inputValue: 0, maxDepositValue: 0 }
    const { tokenId, token, userBalance } = pool
    // The fee is set aside only if it is paid in the staked coin and the balance is above it. With
    // a balance of 1000 and a fee of 100, a typed 300 shows a deposit of 400. For a smaller
    // balance, subtracting the fee would push the limit below zero.
    const fee = tokenId === feeToken.tokenId && userBalance > feeAmount ? feeAmount : 0
    const inputText = fullText(inputValue, token)
    const depositText = fullText(sumOf([inputValue, fee]), token)
    const maxDepositValue = sumOf([certainPart(userBalance), -fee])
    // inputValue stays without the fee, and the limit already has the fee taken off, so the two
    // can be compared directly.
    return {
      tokenId,
      token,
      inputText,
      inputSymbolStr: withSymbol(inputText, token),
      inputValue,
      depositText,
      depositSymbolStr: withSymbol(depositText, token),
      maxDepositValue,
      maxDepositText: token.isBalanceUnknown ? undefined : fieldText(maxDepositValue, token),
    }
  },
)

/**
 * The fee's message comes first. An unread balance must be caught before the limit is compared,
 * because it counts as 0 and any amount would look like too much.
 */
export const investInputValidate = createSelector(
  [feeProblem, investInputAmount],
  (noFee, amount): Check =>
    () =>
      noFee ?? (amount.token?.isBalanceUnknown ? NOT_LOADED : beyondBalance(amount)),
)

/**
 * The waiting title needs tickets that were read, an account with its first ticket made, and none
 * to stake with. In the other cases the title is the usual one, even when the button is off.
 */
export const investButton = createSelector(
  [investInputAmount, investInputValidate, investPoolSelector, investStakingCoinSelector, nftTokenDataSelector],
  ({ inputValue }, check, pool, { nftStaking }, { initNFTToken, isUnread }) => ({
    disabled: isRefused(inputValue, check) || !pool || pool.disabled || !nftStaking,
    title: !nftStaking && initNFTToken && !isUnread ? STAKING_MESSAGES.waitNFT : STAKING_MESSAGES.staking,
  }),
)

// Withdrawing a stake

export const stakingWithdrawInvestSelector = stakingField('withdrawInvest')

export const withdrawInvestCoinSelector = createSelector(
  [stakingWithdrawInvestSelector, stakingCoinByTokenIDSelector],
  ({ tokenID }, find) => find(tokenID),
)

export const withdrawInvestInputSelector = (state: RootState) => withdrawInvestCoinSelector(state)?.withdrawInvest

const unstakeAmount = amountIn(formConfigsWithdrawInvest, withdrawInvestCoinSelector)

/**
 * The missing group is tested first since the limit comes from it. The limit covers the stakes
 * whose ticket is valid, and withdrawing exactly that much is allowed.
 */
export const withdrawInvestValidate = createSelector(
  [withdrawInvestInputSelector, feeProblem, unstakeAmount],
  (limits, noFee, amount): Check =>
    () => {
      if (!limits) return MESSAGES.STAKING_POOL_NOT_FOUND
      if (noFee) return noFee
      const isTooMuch = exact(amount).gt(limits.maxWithdrawAmount)
      return isTooMuch ? MESSAGES.STAKING_MAX(limits.maxWithdrawAmountSymbolStr) : undefined
    },
)

/**
 * isRefused is itself the combining function, so the inputs must stay in the order of its
 * parameters: the amount, then the check.
 */
export const withdrawInvestDisable = createSelector([unstakeAmount, withdrawInvestValidate], isRefused)

/**
 * Undefined without a group and an empty list for an amount of 0. The limit isn't tested here, so
 * the requests are meant for use only when withdrawInvestDisable is false.
 */
export const withdrawCoinsSelector = createSelector(
  [withdrawInvestCoinSelector, unstakeAmount, stakingField('fee')],
  (group, amount, fee) => group && unstakeRequestsOf(group, amount, fee),
)

// Withdrawing rewards

export const stakingWithdrawRewardSelector = stakingField('withdrawReward')

export const withdrawRewardCoinSelector = createSelector(
  [stakingWithdrawRewardSelector, stakingCoinByTokenIDSelector],
  ({ tokenID }, find) => find(tokenID),
)

/**
 * The limit is the reward in the staked coin itself. Rewards in other coins don't raise it.
 */
export const withdrawRewardInputAmount = createSelector(
  [amountIn(formConfigsWithdrawReward, withdrawRewardCoinSelector), withdrawRewardCoinSelector],
  (inputValue, group) => {
    // Without a group an empty coin stands in, so the texts can still be made.
    const token = group?.token ?? {}
    const maxDepositValue = group ? ownRewardOf(group).reward : 0
    return {
      inputText: fullText(inputValue, token),
      inputValue,
      maxDepositValue,
      maxDepositText: fieldText(maxDepositValue, token),
    }
  },
)

/**
 * The limit comes from the stakes and not from the wallet, so an unread balance of the coin
 * doesn't matter here.
 */
export const withdrawRewardValidate = createSelector(
  [feeProblem, withdrawRewardInputAmount],
  (noFee, amount): Check =>
    () =>
      noFee ?? beyondBalance(amount),
)

export const withdrawRewardDisable = createSelector(
  [withdrawRewardInputAmount, withdrawRewardValidate],
  ({ inputValue }, check) => isRefused(inputValue, check),
)
