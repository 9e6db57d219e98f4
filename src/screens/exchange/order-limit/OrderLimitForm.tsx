/*
 * Lets the user enter the amount and the limit price of an order, or fill the amount by a percent
 * button. The active tab decides the side, and with it which form field the amount goes into and
 * which limit it is checked against. Choosing another coin looks up the pool for the new pair and
 * sets the form up again around it. Typing an amount clears the chosen percent, so a button
 * doesn't stay marked for an amount it didn't give.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import RFTradeInputAmount from '@/components/form/RFTradeInputAmount'
import Field from '@/components/form/state/Field'
import type { ValidationRule } from '@/components/form/state/fieldRules'
import { change, focus } from '@/components/form/state/formSlice'
import { validator } from '@/components/form/validator'
import Divider from '@/components/layout/Divider'
import { routeNames } from '@/constants/routeNames'
import { isWholeOnly } from '@/screens/coins/models/isWholeOnly'
import type { CoinView, MaybeCoin } from '@/screens/coins/state/coinLookup'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector, type Thunk } from '@/utils/store/state'
import SelectPercentAmount from '../components/SelectPercentAmount'
import { percentToBuy, percentToSell } from '../state/order-limit/orderAmounts'
import { actionInit, actionSetPoolSelected } from '../state/order-limit/orderFormActions'
import {
  buyInputAmountSelector,
  orderLimitDataSelector,
  rateDataSelector,
  sellInputAmountSelector,
} from '../state/order-limit/orderFormSelectors'
import {
  poolSelectedDataSelector,
  selectableTokens1Selector,
  selectableTokens2Selector,
} from '../state/order-limit/orderLimitSelectors'
import { actionSetPercent } from '../state/order-limit/orderLimitSlice'
import { formConfigs, type OrderSide } from '../state/order-limit/orderLimitState'
import { maxAmountValidatorForBuyInput, maxAmountValidatorForSellInput } from '../state/order-limit/orderValidators'
import { findPoolByPairSelector } from '../state/pools/poolsSelectors'
import { TAB_BUY_LIMIT_ID, TAB_SELL_LIMIT_ID } from '../state/trade/tradeTabs'

const { formName } = formConfigs

/**
 * A tab that isn't listed has no side: the form then shows neither the amount nor the price field,
 * just the percent buttons.
 */
const SIDE_OF_TAB: Record<string, OrderSide | undefined> = {
  [TAB_BUY_LIMIT_ID]: 'buytoken',
  [TAB_SELL_LIMIT_ID]: 'selltoken',
}

const styles = StyleSheet.create({
  divider: { flex: 0, flexBasis: 'auto', marginTop: 8, marginBottom: 16 },
  percents: { marginTop: 16 },
})

/**
 * Coins that take whole amounts only get a stricter set of rules. The empty default covers a coin
 * that isn't known yet.
 */
const amountRules = (coin: MaybeCoin = {}) =>
  isWholeOnly(coin) ? validator.combinedNanoAmount : validator.combinedAmount

/**
 * One coin changes and the other stays as it was, so the new pair may have no pool. In that case
 * nothing is dispatched and the present pair remains. Otherwise the pool is selected before the
 * set-up starts, as the set-up is meant for the new pair.
 */
const choosePair =
  (token1Id: string, token2Id: string): Thunk =>
  (dispatch, getState) => {
    const pool = findPoolByPairSelector(getState())({ token1Id, token2Id })
    if (!pool) return
    void dispatch(actionSetPoolSelected(pool.poolId))
    void dispatch(actionInit(true))
  }

/** The amount of the active tab's side, the limit price and the percent buttons. */
const OrderLimitForm = () => {
  const dispatch = useAppDispatch()
  const { navigate } = useNavigation()
  const pool = useAppSelector(poolSelectedDataSelector)
  const sell = useAppSelector(sellInputAmountSelector)
  const buy = useAppSelector(buyInputAmountSelector)
  const { customRate, rateToken } = useAppSelector(rateDataSelector)
  const { activedTab, editableInput, percent, mainColor, balanceStr } = useAppSelector(orderLimitDataSelector)
  const tradedCoins = useAppSelector(selectableTokens1Selector)
  const priceCoins = useAppSelector(selectableTokens2Selector)
  // This has to stay below the hooks, which React needs to be called in the same order at every
  // render, with or without a pool.
  if (!pool) return null

  // The side is also the amount field's name and key, so going from Buy to Sell mounts a new field
  // instead of reusing the old one with its local state.
  const side = SIDE_OF_TAB[activedTab ?? '']
  const buys = side === 'buytoken'
  const traded = buys ? buy : sell

  // The rule ignores the arguments it is called with and judges the amounts of this render. A buy
  // is limited by what the sell coin can pay at the custom rate, so it needs both sides; a sell
  // needs its own side alone.
  const limitRule: ValidationRule = () =>
    buys
      ? maxAmountValidatorForBuyInput({
          sellInputAmount: sell,
          customRate,
          buyToken: buy.tokenData,
          sellToken: sell.tokenData,
          buyOriginalAmount: buy.originalAmount,
        })
      : maxAmountValidatorForSellInput(sell)

  const pressPercent = (key: string) => {
    // A share of nothing would be an amount of 0.
    if (sell.tokenData?.isBalanceUnknown) return
    // A second press on the chosen percent takes it back: with percent '50', pressing '50' chooses
    // 0, and the amount is worked out for a share of 0.
    const chosen = key === percent ? 0 : key
    dispatch(actionSetPercent(chosen))
    // Without a side there is no amount field to fill, though the percent has been stored by then.
    if (!side) return
    const share = Number(chosen)
    // Both amounts start from the sell side, since that is the coin being spent; a buy is then
    // converted by the custom rate and needs the buy coin's decimals.
    dispatch(
      change(
        formName,
        side,
        buys ? percentToBuy(share, sell, customRate, buy.shadeDecimals) : percentToSell(share, sell),
      ),
    )
    dispatch(focus(formName, side))
  }

  const pick = (data: readonly MaybeCoin[], onPress: (coin: CoinView) => void) =>
    navigate(routeNames.SelectTokenModal, { data: data as readonly CoinView[], onPress })

  const look = { component: RFTradeInputAmount, visibleHeader: true, canSelectSymbol: true, editableInput }

  return (
    <>
      {side && (
        <>
          <Field
            {...look}
            key={side}
            name={side}
            label="Amount"
            symbol={traded.symbol}
            validate={[...amountRules(traded.tokenData), limitRule]}
            onChange={() => dispatch(actionSetPercent(0))}
            onPressSymbol={() => pick(tradedCoins, ({ tokenId = '' }) => dispatch(choosePair(tokenId, pool.token2Id)))}
          />
          <Divider dividerStyled={styles.divider} />
          <Field
            {...look}
            name={formConfigs.rate}
            label="Limit price"
            symbol={rateToken?.symbol}
            validate={amountRules(rateToken)}
            onPressSymbol={() => pick(priceCoins, ({ tokenId = '' }) => dispatch(choosePair(pool.token1Id, tokenId)))}
          />
        </>
      )}
      <SelectPercentAmount
        selected={percent}
        percentBtnColor={mainColor}
        lastPercent={balanceStr}
        containerStyled={styles.percents}
        onPressPercent={pressPercent}
      />
    </>
  )
}

export default memo(OrderLimitForm)
