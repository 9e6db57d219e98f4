/*
 * Derives what the limit order form shows from the store: the fee, the amounts on both sides, the
 * price in effect, and finally the total, titles and button state. The fee feeds the sell side,
 * because that is the coin that pays on either tab; both sides and the price then meet in the last
 * selector. The selectors build on one another through `createSelector`, so an input that returned
 * a new object each time would make everything after it compute again.
 */
import BigNumber from 'bignumber.js'
import { selectFieldValue, selectIsFormValid } from '@/components/form/state/formSelectors'
import { QIV_ID } from '@/constants/tokenIds'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { COLORS } from '@/theme/colors'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { decimalPlaces, humanAmount } from '@/utils/numbers/decimal'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { activeTradeTabSelector } from '../trade/tradeSelectors'
import { TAB_BUY_LIMIT_ID, TAB_SELL_LIMIT_ID } from '../trade/tradeTabs'
import { getInputAmount, priceTexts, totalAt, type OrderInputAmount } from './orderAmounts'
import { feeSelectedSelector, orderLimitSelector, poolSelectedDataSelector } from './orderLimitSelectors'
import { formConfigs, type OrderSide } from './orderLimitState'

/**
 * A field without a value reads as an empty string, so the code that parses it gets text in either
 * case.
 */
const typed = (field: string) => (state: RootState) => selectFieldValue(state, formConfigs.formName, field) ?? ''

const coinOf = (side: OrderSide) => (state: RootState) =>
  getPrivacyDataByTokenID(state)(orderLimitSelector(state)[side])

export const feetokenDataSelector = createSelector(
  [feeSelectedSelector, getPrivacyDataByTokenID, typed(formConfigs.feetoken)],
  (feetoken, findCoin, feeAmountText) => {
    const { symbol, shadeDecimals } = findCoin(feetoken)
    // `|| 0` keeps a NaN out of the fee, from where it would spread into the available balance.
    const feeAmount = convertUtils.toNumber(feeAmountText) || 0
    const origininalFeeAmount = convertUtils.toOriginalAmount(feeAmount, shadeDecimals, false)
    return { feetoken, symbol, shadeDecimals, feeAmountText, feeAmount, origininalFeeAmount }
  },
)

/**
 * Fees reduce the available amount only if the coin being sold also pays them. With a balance of
 * 1000, a fee of 100 and a network fee of 20, the main coin has 880 left and another fee coin 900.
 * Otherwise `undefined` is passed rather than 0, because `usingFee` is true for any number, even
 * 0.
 */
export const sellInputAmountSelector = createSelector(
  [
    coinOf('selltoken'),
    typed(formConfigs.selltoken),
    feetokenDataSelector,
    (state: RootState) => orderLimitSelector(state).networkfee,
  ],
  (coin, text, { feetoken, origininalFeeAmount }, networkfee) =>
    getInputAmount(
      coin,
      text,
      coin.tokenId === feetoken ? origininalFeeAmount + (coin.isMainCrypto ? networkfee : 0) : undefined,
    ),
)

/**
 * The bought coin pays nothing, so no fees are passed and its whole balance counts as available.
 */
export const buyInputAmountSelector = createSelector([coinOf('buytoken'), typed(formConfigs.buytoken)], (coin, text) =>
  getInputAmount(coin, text),
)

/**
 * Returns a lookup function, which stays the same until one of the sides changes.
 */
export const inputAmountSelector = createSelector(
  [sellInputAmountSelector, buyInputAmountSelector],
  (selltoken, buytoken) => (side: OrderSide) => ({ selltoken, buytoken })[side],
)

/** Prices are those of the pool's first coin in its second, `rateToken`. `customRate` is the limit price in effect. */
export const rateDataSelector = createSelector([poolSelectedDataSelector, typed(formConfigs.rate)], (pool, text) => {
  // Without a pool the price is taken as 0 and there is no `rateToken`. Typed text takes
  // precedence for `customRate`; an empty field falls back to the pool's `rate`.
  const rateToken = pool?.token2
  const { rate, rateStr } = priceTexts(pool?.price || 0, rateToken)
  return { rate, rateStr, rateToken, customRate: convertUtils.toNumber(text || rate) }
})

const LOOK = {
  buy: { mainColor: COLORS.green, title: 'Place buy order' },
  sell: { mainColor: COLORS.red, title: 'Place sell order' },
}

/** The order of a tab: `traded` is the side whose amount the user types, `other` the side of the total. */
const orderOf = (
  type: keyof typeof LOOK,
  traded: OrderInputAmount,
  other: OrderInputAmount,
  paying: OrderInputAmount,
  rate: number,
) => {
  // Cut to the decimals of the coin that pays, also where another is bought.
  const amount = humanAmount(traded.originalAmount, traded.shadeDecimals).decimalPlaces(
    decimalPlaces(paying.shadeDecimals),
    BigNumber.ROUND_FLOOR,
  )
  // The total is worked out from the cut amount. Buying 0.1234567 with a coin of 6 decimals counts
  // as 0.123456, which at a price of 2 makes 0.246912 in the other coin.
  const totalAmountData = totalAt(amount, rate, other.tokenData)
  return {
    ...LOOK[type],
    isEmpty: amount.isZero(),
    totalAmountData,
    cfmTitle: `You placed an order to ${type} ${traded.amountText} ${traded.symbol} for ${totalAmountData.totalStr}`,
  }
}

/**
 * Has the same shape as an order, so that `totalAmountData` can be read on other tabs, too,
 * without a check.
 */
const NO_ORDER = {
  mainColor: undefined,
  title: undefined,
  isEmpty: true,
  totalAmountData: {
    totalAmountToken: undefined,
    totalOriginalAmount: 0,
    totalAmount: 0,
    totalAmountStr: '',
    totalStr: '',
  },
  cfmTitle: '',
}

/**
 * Recomputes on changes of the slice, the tab, either side, the price, the form's validity or the
 * QIV balance.
 */
export const orderLimitDataSelector = createSelector(
  [
    orderLimitSelector,
    activeTradeTabSelector,
    sellInputAmountSelector,
    buyInputAmountSelector,
    rateDataSelector,
    (state: RootState) => selectIsFormValid(state, formConfigs.formName),
    (state: RootState) => getPrivacyDataByTokenID(state)(QIV_ID).amount || 0,
  ],
  ({ isFetching, ordering, percent }, activedTab, sell, buy, { customRate }, isValid, accountBalance) => {
    // Both tabs pass `sell` as the paying side; only the side whose amount is typed changes.
    // `title` and `isEmpty` are taken out here because they go into the button's fields and not
    // into the result under their own names.
    const { title, isEmpty, ...order } =
      activedTab === TAB_BUY_LIMIT_ID
        ? orderOf('buy', buy, sell, sell, customRate)
        : activedTab === TAB_SELL_LIMIT_ID
          ? orderOf('sell', sell, buy, sell, customRate)
          : NO_ORDER
    return {
      ...order,
      activedTab,
      btnActionTitle: isFetching ? 'Calculating...' : title,
      editableInput: !isFetching,
      calculating: isFetching,
      ordering,
      percent,
      balanceStr: sell.balanceStr,
      disabledBtn: isEmpty && (isFetching || !isValid),
      accountBalance,
    }
  },
)
