/*
 * Derives what the swap screen and its actions need from the form's texts, the swap slice and the
 * coin records. feetokenDataSelector joins the held quotes with the chosen fee coin, and
 * inputAmountSelector builds on it to describe both sides. The selectors below them judge whether
 * the quote still fits the form, sum up what the swap costs, and gather it all for the screen in
 * swapInfoSelector. Calculations use base units, while fields and labels get texts.
 */
import { selectFormErrors, selectFormValues, selectIsFormValid } from '@/components/form/state/formSelectors'
import { QIV } from '@/constants/coins'
import { isGettingBalance } from '@/screens/coins/state/coinLists'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { formatUtils, UNKNOWN } from '@/utils/numbers/formatUtils'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { getPoolSize } from '../../models/maths'
import { fieldText, getInputAmount, type SwapInputAmount } from './swapAmounts'
import { FORM_SWAP } from './swapConstants'
import {
  feeSelectedSelector,
  focustokenSelector,
  inpuTokenSelector,
  platformIdSelectedSelector,
  selltokenSelector,
  swapField,
  swapSelector,
} from './swapSelectors'
import { KEYS_PLATFORMS_SUPPORTED } from './swapSlice'
import type { SwapSide } from './swapTypes'

type SwapTexts = Record<SwapSide | 'slippagetolerance' | 'feetoken', string>

const textsSelector = (state: RootState) => selectFormValues<SwapTexts>(state, FORM_SWAP)

export const swapFormErrorSelector = (state: RootState) => selectFormErrors(state, FORM_SWAP)

/**
 * An empty or unreadable text counts as 0 percent.
 */
export const slippagetoleranceSelector = (state: RootState): number =>
  convertUtils.toNumber(textsSelector(state).slippagetolerance) || 0

export const qivBalanceSelector = (state: RootState): number => getPrivacyDataByTokenID(state)(QIV.id).amount || 0

/** The fee coin's record, the held quotes, and the selected platform's quote for that coin. */
export const feetokenDataSelector = createSelector(
  [
    swapField('data'),
    swapField('networkfee'),
    feeSelectedSelector,
    selltokenSelector,
    platformIdSelectedSelector,
    getPrivacyDataByTokenID,
    (state: RootState) => textsSelector(state).feetoken,
  ],
  (data, networkfee, feetoken, sellCoin, platform, coinOf, text = '') => {
    const coin = coinOf(feetoken)
    const { shadeDecimals, symbol = '' } = coin
    const feeDataByPlatform = data[platform]
    // The platform can hold two quotes, one with the fee in QIV and one with it in the sold token.
    // The empty defaults turn a missing quote into undefined fields instead of an error.
    const { feeQiv: feeQivEst = {}, feeToken: feeTokenEst = {} } = feeDataByPlatform
    const payFeeByQIV = feetoken === QIV.id
    const quote = payFeeByQIV ? feeQivEst : feeTokenEst
    // This is the fee that stands in the form and gets sent. The minFee fields below come from the
    // quote instead, so the two can differ.
    const origininalFeeAmount = convertUtils.toOriginalAmount(text, shadeDecimals)
    const minFeeAmountText = formatUtils.amountFull(quote.fee, shadeDecimals)
    // Adds base units of the fee coin to the network fee, so it is a QIV total only while the fee
    // is paid in QIV.
    const totalFeeQIV = formatUtils.amountFull(origininalFeeAmount + networkfee, QIV.shadeDecimals)
    // Order matters: the slice's data overrides coin fields of the same name, and the fields named
    // below override both. Through the spread of `data`, callers also get `question`, `field` and
    // `useMax` from here.
    return {
      ...coin,
      ...data,
      feetoken,
      payFeeByQIV,
      feeAmount: convertUtils.toNumber(text) || 0,
      feeAmountText: `${formatUtils.amountFull(origininalFeeAmount, shadeDecimals)} ${symbol}`,
      origininalFeeAmount,
      minFeeOriginal: quote.fee,
      minFeeAmount: convertUtils.toHumanAmount(quote.fee, shadeDecimals),
      minFeeAmountFixed: fieldText(quote.fee, shadeDecimals),
      minFeeAmountText,
      minFeeAmountStr: `${minFeeAmountText} ${symbol}`,
      totalFeeQIV,
      totalFeeQIVText: `${totalFeeQIV} ${QIV.symbol}`,
      minFeeOriginalQIV: feeQivEst.fee,
      minFeeOriginalToken: feeTokenEst.fee,
      minFeeQIVFixed: fieldText(feeQivEst.fee, QIV.shadeDecimals),
      minFeeTokenFixed: fieldText(feeTokenEst.fee, sellCoin.shadeDecimals),
      availableFixedSellAmountQIV: fieldText(feeQivEst.sellAmount, sellCoin.shadeDecimals),
      availableFixedSellAmountToken: fieldText(feeTokenEst.sellAmount, sellCoin.shadeDecimals),
      canNotPayFeeByQIV: !sellCoin.isMainCrypto && !!feeTokenEst.fee && !feeQivEst.fee,
      tradePath: quote.route,
      maxGet: quote.maxGet,
      sellAmount: quote.sellAmount,
      leastSellAmount: quote.leastSellAmount,
      isSignificant: quote.isSignificant,
      allPoolSize: Object.values(quote.poolDetails ?? {}).map(pool =>
        getPoolSize(coinOf(pool.token1Id), coinOf(pool.token2Id), pool.token1Value, pool.token2Value),
      ),
      feeDataByPlatform,
      feeQivEst,
      feeTokenEst,
    }
  },
)

export const feeTypesSelector = createSelector(
  [
    selltokenSelector,
    feeSelectedSelector,
    platformIdSelectedSelector,
    (state: RootState) => feetokenDataSelector(state).canNotPayFeeByQIV,
  ],
  ({ tokenId, symbol = '' }, feetoken, platform, canNotPayFeeByQIV) => {
    // `actived` marks the coin that is now selected for the fee.
    const choice = (tokenId: string, symbol: string) => ({ tokenId, symbol, actived: tokenId === feetoken })
    const inQiv = choice(QIV.id, QIV.symbol)
    // Only quorlan offers a choice, and only when the sold token is known and is not QIV itself,
    // which would otherwise be listed twice.
    if (platform !== KEYS_PLATFORMS_SUPPORTED.quorlan || !tokenId || tokenId === QIV.id) return [inQiv]
    // QIV is left out when the platform has quoted a fee in the sold token but none in QIV.
    return [...(canNotPayFeeByQIV ? [] : [inQiv]), choice(tokenId, symbol)]
  },
)

export const inputAmountSelector = createSelector(
  [textsSelector, inpuTokenSelector, focustokenSelector, feetokenDataSelector, isGettingBalance],
  (...sources) => {
    // The sources are passed by position, so their order above must match the parameters of
    // getInputAmount.
    const inputOf = getInputAmount(...sources)
    // Both sides are worked out here, once per recalculation. The returned function only looks
    // them up, so repeated calls give the same objects.
    const inputs = { selltoken: inputOf('selltoken'), buytoken: inputOf('buytoken') }
    return (side: SwapSide) => inputs[side]
  },
)

export const sellInputTokenSelector = (state: RootState): SwapInputAmount => inputAmountSelector(state)('selltoken')

/** The held quotes were asked for this account and this pair. */
export const isQuoteForPairSelector = (state: RootState): boolean => {
  const { data, selltoken, buytoken } = swapSelector(state)
  const { question } = data
  return (
    question?.selltoken === selltoken &&
    question.buytoken === buytoken &&
    question.account === defaultAccountSelector(state).PaymentAddress
  )
}

/** The selected platform has quoted this account, this pair and the amount that stands in the form. */
export const isQuoteCurrentSelector = (state: RootState): boolean => {
  // `field` is the side whose amount was quoted, and the form's amount on that side is what gets
  // compared.
  const { question, field, useMax, maxGet, sellAmount } = feetokenDataSelector(state)
  if (!field || !maxGet || !isQuoteForPairSelector(state)) return false
  // If 2000000000 units were asked for and the user then types 2500000000 units' worth, the quote
  // is no longer current. With `useMax` the form is held against the amount that the quote itself
  // gives to sell.
  return inputAmountSelector(state)(field).originalAmount === (useMax ? sellAmount : question?.amount)
}

/** What the swap takes of each coin, in base units. */
export const swapNeedsSelector = (state: RootState): Record<string, number> => {
  const { feetoken, origininalFeeAmount } = feetokenDataSelector(state)
  const { tokenId = '', originalAmount } = sellInputTokenSelector(state)
  // The same coin may appear up to three times here, for example when QIV is sold and also pays
  // the fee.
  const taken = [
    [QIV.id, swapSelector(state).networkfee],
    [feetoken, origininalFeeAmount],
    [tokenId, originalAmount],
  ] as const
  const needs: Record<string, number> = {}
  // Adds up per coin instead of overwriting: a network fee of 100, a trading fee of 100 and 5000
  // sold, all in QIV, make one need of 5200. A sell side without a token adds 0 under an empty id.
  for (const [id, amount] of taken) needs[id] = (needs[id] ?? 0) + amount
  return needs
}

/**
 * A side without a token has no balance text, so UNKNOWN stands in its place.
 */
const balanceOf = ({ balanceStr, symbol = '' }: SwapInputAmount) => `${balanceStr ?? UNKNOWN} ${symbol}`
const amountOf = ({ amountText = '', symbol = '' }: SwapInputAmount) => `${amountText} ${symbol}`

export const swapInfoSelector = createSelector(
  [
    swapSelector,
    inputAmountSelector,
    qivBalanceSelector,
    isQuoteCurrentSelector,
    (state: RootState) => selectIsFormValid(state, FORM_SWAP),
  ],
  (swap, inputOf, accountBalance, isQuoteCurrent, isValid) => {
    const { networkfee, swaping, initing, toggleProTab, isFetching, isFetched } = swap
    const [sell, buy] = [inputOf('selltoken'), inputOf('buytoken')]
    // A running swap is not part of this: `swaping` is passed on separately, and actionFetchSwap
    // tests it on its own.
    const isBusy = swap.swapingToken || initing || swap.selecting || isFetching
    // disabledBtnSwap asks for more than not being busy: a finished fetch, a quote that matches
    // the form, and valid fields. actionFetchSwap reads the same flag again before it sends, so a
    // press that comes too late is refused.
    return {
      networkfee,
      networkfeeAmountStr: `${fieldText(networkfee, QIV.shadeDecimals)} ${QIV.symbol}`,
      editableInput: !isBusy,
      btnSwapText: isBusy ? 'Calculating...' : 'Swap',
      disabledBtnSwap: isBusy || !isFetched || !isQuoteCurrent || !isValid,
      balanceStr: balanceOf(sell),
      sellInputBalanceStr: balanceOf(sell),
      buyInputBalanceStr: balanceOf(buy),
      sellInputAmountStr: amountOf(sell),
      buyInputAmountStr: amountOf(buy),
      showQIVBalance: !sell.isMainCrypto,
      qivBalanceStr: `${formatUtils.amountVer2(accountBalance, QIV.shadeDecimals)} ${QIV.symbol}`,
      accountBalance,
      swaping,
      refreshing: initing,
      toggleProTab,
      isFetching,
      isFetched,
      defaultPair: { selltoken: sell.tokenId, buytoken: buy.tokenId },
    }
  },
)
