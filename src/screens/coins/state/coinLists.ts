import { createSelectorCreator, lruMemoize } from 'reselect'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { QIV_ID } from '@/constants/tokenIds'
import { currencySelector, decimalDigitsSelector } from '@/screens/settings/state/settingSlice'
import {
  defaultAccountNameSelector,
  defaultAccountSelector,
  isGettingBalance as isGettingAccountBalance,
} from '@/screens/wallet/state/account/accountSelectors'
import { walletSelector } from '@/screens/wallet/state/walletSlice'
import { getAccountWallet } from '@/services/wallet/accountWallet'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal } from '@/utils/numbers/decimal'
import { formatAmount } from '@/utils/numbers/formatCoinValue'
import { createSelector, oncePerState } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getPrivacyDataByTokenID, type CoinView, type MaybeCoin } from './coinLookup'
import { followed, internalTokens, isGettingBalance as isGettingTokenBalance, shadeTokens } from './tokenSelectors'

const { QIV_SPECIAL_SYMBOL, USD_SPECIAL_SYMBOL, DECIMALS } = CONSTANT_COMMONS

const isSameList = (one: unknown, other: unknown) =>
  Array.isArray(one) &&
  Array.isArray(other) &&
  one.length === other.length &&
  one.every((entry, i) => entry === other[i])

/** For lists that are often worked out again with the same result: that is then the same list, too. */
const createListSelector = createSelectorCreator({
  argsMemoize: oncePerState,
  memoize: lruMemoize,
  memoizeOptions: { resultEqualityCheck: isSameList },
})

/** Ids of the coins whose balance is loading, QIV's among them. */
export const isGettingBalance = createListSelector(
  [isGettingTokenBalance, isGettingAccountBalance, defaultAccountNameSelector],
  (tokenIds, accountNames, defaultName) =>
    accountNames.some(name => name === defaultName) ? [...tokenIds, QIV_ID] : [...tokenIds],
)

const coinIdsSelector = createListSelector([internalTokens, shadeTokens], (internal, shade) => [
  ...new Set([...internal.map(({ id }) => id), ...shade.map(({ tokenId }) => tokenId)]),
])

const isListed = (coin: MaybeCoin): coin is CoinView => !!(coin.name && coin.symbol && coin.tokenId)

/** Every known coin, QIV among them: those minted on the chain first. Screens sort the list themselves. */
export const marketTokens = createListSelector(
  [coinIdsSelector, getPrivacyDataByTokenID],
  (ids, find): readonly CoinView[] => [...new Set(ids.map(find).filter(isListed))],
)

/** The coins that can be followed: all but QIV. */
export const availableTokensSelector = createListSelector([marketTokens], (coins): readonly CoinView[] =>
  coins.filter(({ tokenId }) => tokenId !== QIV_ID),
)

export const unFollowTokensSelector = createSelector([availableTokensSelector], coins =>
  coins.filter(({ isFollowed }) => !isFollowed),
)

/** The coin in which values are shown. */
export const shadeTokenSelector = createSelector([getPrivacyDataByTokenID, currencySelector], (find, isToggleUSD) => ({
  shadeToken: find(isToggleUSD ? CONSTANT_CONFIGS.USDT_TOKEN_ID : QIV_ID),
  isToggleUSD,
}))

/** The sign before values. */
export const prefixCurrency = createSelector([currencySelector], isToggleUSD =>
  isToggleUSD ? USD_SPECIAL_SYMBOL : QIV_SPECIAL_SYMBOL,
)

/** Gives a function that tells what the account's balance of a coin is worth. It works each coin out once. */
export const valueOfCoin = createSelector([currencySelector, decimalDigitsSelector], (isToggleUSD, decimalDigits) => {
  const values = new WeakMap<MaybeCoin, number>()
  return (coin: MaybeCoin): number => {
    let value = values.get(coin)
    if (value === undefined) {
      const price = isToggleUSD ? coin.priceUsd : coin.priceQiv
      const decimals = coin.shadeDecimals || 0
      value = formatAmount(price || 0, coin.amount, decimals, decimals, decimalDigits, true)
      values.set(coin, value)
    }
    return value
  }
})

/** What the account holds of QIV and the followed coins, in the currency shown, as base units of 9 decimals. */
export const totalShieldedTokensSelector = createSelector(
  [availableTokensSelector, getPrivacyDataByTokenID, followed, valueOfCoin],
  (coins, find, followedTokens, valueOf) => {
    const available = new Map(coins.map(coin => [coin.tokenId, coin]))
    const held = [...followedTokens.flatMap(({ id }) => available.get(id) ?? []), find(QIV_ID)]
    const total = held.reduce((sum, coin) => sum.plus(valueOf(coin)), new Decimal(0))
    return convertUtils.toOriginalAmount(total, DECIMALS.QIV)
  },
)

/**
 * The default account's own object in the wallet. Throws without a wallet. It isn't remembered: each use points the
 * account at its services anew, with the session token of the moment.
 */
export const getDefaultAccountWalletSelector = (state: RootState) =>
  getAccountWallet(defaultAccountSelector(state), walletSelector(state))
