import BigNumber from 'bignumber.js'
import { selectFieldValue } from '@/components/form/state/formSelectors'
import { balanceText } from '@/screens/coins/models/balanceText'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { exchangeMessages as MESSAGES } from '@/utils/exchange/exchangeMessages'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { certainPart } from '@/utils/numbers/decimal'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'
import { typedCoins, typedUnits } from '@/utils/numbers/userNumber'
import type { RootState } from '@/utils/store/state'
import { shortfallText } from '../../models/coinTexts'
import type { AmountField } from './liquiditySlice'
import { convertAmount, type ShareValue } from './shareMaths'

// What the amount fields of the liquidity forms hold, and what is wrong with it. Amounts are base units.

export type TokenPairViews = Partial<Record<AmountField, MaybeCoin>>

export interface LiquidityFee {
  feeAmount: number
  feeToken: string
  token: MaybeCoin
  feeAmountStr: DisplayAmount
  /** The balance doesn't cover the fee. */
  showFaucet: boolean
}

/** While the field has no coin, little more than `loadingBalance` is there. */
export interface FieldAmount {
  tokenId?: string
  symbol?: string
  shadeDecimals?: number
  iconUrl?: string
  inputAmountStr?: string
  /** Whole coins. */
  inputAmount?: number
  originalInputAmount?: number
  inputAmountSymbolStr?: string
  loadingBalance: boolean
  balance?: MaybeCoin['amount']
  balanceStr?: string
  error?: string
}

export interface AmountInput extends FieldAmount {
  /** The balance, less the fee where that is paid in this coin. */
  maxOriginalAmount?: number
  /** Absent while the balance is unknown. */
  maxOriginalAmountText?: string
  /** The whole balance. */
  maxAmountDisplay?: DisplayAmount
}

export interface ShareInput extends FieldAmount {
  /** The units of the share that the amount stands for. */
  withdraw?: number
}

type Forms = Pick<RootState, 'form'>

const NO_COIN = { amount: '', originalAmount: 0, loadingBalance: true }

/** What is typed, in base units: a number could be off by one beyond 2^53, and so could what is sent. */
const unitsOf = ({ inputAmountStr, shadeDecimals }: FieldAmount) => typedUnits(inputAmountStr, shadeDecimals)

const readField = (text: string, coin: MaybeCoin, loadingIds: readonly string[]) => {
  const { tokenId, symbol, shadeDecimals, iconUrl, amount: balance } = coin
  const typed = typedCoins(text)
  return {
    tokenId,
    symbol,
    shadeDecimals,
    iconUrl,
    inputAmountStr: text,
    inputAmount: typed.toNumber(),
    originalInputAmount: convertUtils.toOriginalAmount(typed, shadeDecimals),
    inputAmountSymbolStr: `${text} ${symbol}`,
    loadingBalance: loadingIds.some(id => id === tokenId),
    balance,
    balanceStr: String(formatUtils.amountFull(balance, shadeDecimals)),
  }
}

const amountError = (amount: BigNumber, max: number, isFeeUncovered: boolean, coin: MaybeCoin) => {
  if (amount.isZero()) return MESSAGES.NEGATIVE_NUMBER
  if (amount.gt(max)) return shortfallText(coin, MESSAGES.BALANCE_INSUFFICIENT)
  return isFeeUncovered ? MESSAGES.NOT_ENOUGH_NETWORK_FEE : undefined
}

/** For coins that go into a pool. */
export const getInputAmount =
  (
    state: Forms,
    loadingIds: readonly string[],
    coins: TokenPairViews,
    { feeAmount, feeToken }: Pick<LiquidityFee, 'feeAmount' | 'feeToken'>,
  ) =>
  (formName: string, field: AmountField): AmountInput => {
    const coin = coins[field]
    if (!coin?.tokenId) return { ...NO_COIN, error: MESSAGES.NEGATIVE_NUMBER }
    const input = readField(selectFieldValue(state, formName, field) ?? '', coin, loadingIds)
    const { shadeDecimals } = coin
    const balance = Number(coin.amount) || 0
    const paysFee = coin.tokenId === feeToken
    const certain = certainPart(balance)
    const max = paysFee && certain > feeAmount ? certain - feeAmount : certain
    return {
      ...input,
      maxOriginalAmount: max,
      maxOriginalAmountText: coin.isBalanceUnknown ? undefined : convertAmount({ originalNum: max, shadeDecimals }),
      maxAmountDisplay: balanceText(coin),
      error: amountError(unitsOf(input), max, paysFee && feeAmount > max, coin),
    }
  }

/** For coins that come out of a share. */
export const getInputShareAmount =
  (
    state: Forms,
    loadingIds: readonly string[],
    coins: TokenPairViews,
    { feeAmount, token }: Pick<LiquidityFee, 'feeAmount' | 'token'>,
    { maxInputShareStr, maxOutputShareStr, share = 0 }: Pick<ShareValue, `max${'In' | 'Out'}putShareStr` | 'share'>,
  ) =>
  (formName: string, field: AmountField): ShareInput => {
    const coin = coins[field]
    if (!coin?.tokenId) return NO_COIN
    const input = readField(selectFieldValue(state, formName, field) ?? '', coin, loadingIds)
    const typed = typedCoins(input.inputAmountStr)
    const max = typedCoins(field === 'inputToken' ? maxInputShareStr : maxOutputShareStr)
    if (typed.gt(max)) return { ...input, withdraw: share, error: MESSAGES.BALANCE_INSUFFICIENT }
    return {
      ...input,
      withdraw: typed.times(share).div(max).integerValue(BigNumber.ROUND_CEIL).toNumber() || 0,
      error:
        (Number(token.amount) || 0) < feeAmount ? shortfallText(token, MESSAGES.NOT_ENOUGH_NETWORK_FEE) : undefined,
    }
  }

/** A field's base units in plain digits, however many. */
export const digitsOf = (field: FieldAmount): string => unitsOf(field).toFixed()

export const balanceRow = ({ symbol, maxAmountDisplay = 0 }: AmountInput) => ({
  label: `${symbol} Balance`,
  value: maxAmountDisplay,
})
