/*
 * Derives from the trade state what the screens show: fees, past prices and the history rows.
 * Several selectors give a function instead of a value, so the work waits until a component calls
 * it, and `once` keeps the result for later calls. History passes through an ownership check
 * before its rows are joined with their coins.
 */
import once from 'lodash/once'
import { QIV } from '@/constants/coins'
import { getPrivacyDataByTokenID } from '@/screens/coins/state/coinLookup'
import { defaultAccountSelector } from '@/screens/wallet/state/account/accountSelectors'
import { getPaymentAddress } from '@/services/wallet/accountRecord'
import { Decimal } from '@/utils/numbers/decimal'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'
import { toNumber } from '@/utils/numbers/userNumber'
import { createSelector } from '@/utils/store/createSelector'
import type { RootState } from '@/utils/store/state'
import { ShadeDexTradeHistoryModel } from '../../models/ShadeDexTradeHistoryModel'
import { priceText } from './amountTexts'
import { getTradingFee, sumTradingFeeAndNetworkFee } from './tradeFees'
import { noHistories } from './tradeState'
import type { TradeHistories } from './tradeTypes'

const slice = (state: RootState) => state.trade

export const tradeSelector = createSelector([slice], trade => ({ ...trade, isErc20: false }))

/**
 * A level that the list lacks counts as a fee of 0.
 */
export const tradingFeeSelector = createSelector([slice], ({ priority, priorityList }) =>
  once(() => ({ tradingFee: getTradingFee(priority, priorityList) ?? 0, tradingFeeToken: QIV })),
)

/** Network fee and trading fee together, as a text. */
export const totalFeeSelector = createSelector([slice], trade =>
  once(() => formatUtils.amount(sumTradingFeeAndNetworkFee(trade), trade.feeToken.shadeDecimals)),
)

/** What one bought coin cost in a past trade, from the two amounts as they are shown. */
export const maxPriceSelector = createSelector(
  [getPrivacyDataByTokenID],
  coinOf =>
    (
      sellTokenId?: string,
      buyTokenId?: string,
      sellAmount?: DisplayAmount,
      buyAmount?: DisplayAmount,
    ): string | null => {
      // Stops a missing amount, an empty text or the number 0; the text '0' gets past this and is
      // caught after parsing.
      if (!sellAmount || !buyAmount) return null
      const [sold, bought] = [toNumber(sellAmount, true), toNumber(buyAmount, true)]
      if (sold === 0 || bought === 0) return null
      // Selling 10 QIV for 4 TEA gives 2.5, written as '2.5 QIV / TEA'.
      const ratio = new Decimal(sold).dividedBy(bought).toNumber()
      if (Number.isNaN(ratio)) return ''
      const symbols = [coinOf(sellTokenId), coinOf(buyTokenId)].map(coin => coin.externalSymbol || coin.symbol)
      return priceText(ratio, ...symbols)
    },
)

/**
 * One shared object, because `noHistories` makes a new list at each call and selectors would take
 * that for a change.
 */
const NO_HISTORIES = noHistories()

/** The loaded pages, unless they are those of an account that the user has left. */
export const ownHistoriesSelector = (state: RootState): TradeHistories => {
  // Pages stored without an owner count as belonging to the account in use.
  const owner = state.trade.historiesOwner
  return !owner || owner === getPaymentAddress(defaultAccountSelector(state)) ? state.trade : NO_HISTORIES
}

export const shadeDexHistoriesSelector = createSelector(
  [(state: RootState) => ownHistoriesSelector(state).shadeDexHistories, getPrivacyDataByTokenID],
  (rows, coinOf) =>
    once(() =>
      rows.map(
        row =>
          new ShadeDexTradeHistoryModel({
            history: { ...row, sellToken: coinOf(row.sellTokenId), buyToken: coinOf(row.buyTokenId) },
          }),
      ),
    ),
)
