import { QIV } from '@/constants/coins'
import { CONSTANT_COMMONS } from '@/constants/commons'
import type { SelectedPrivacy } from '@/screens/coins/models/SelectedPrivacy'
import type { UserFeesData } from '@/screens/shield/models/unshield'
import { certainPart } from '@/utils/numbers/decimal'
import { symbolOf, toAmountText } from './amounts'
import type { EstimateFeeState, UserFees } from './feeTypes'

export * from '@/constants/fees'

const { ETH, BTC } = CONSTANT_COMMONS.PRIVATE_TOKEN_CURRENCY_TYPE

type Coin = Partial<SelectedPrivacy>

const tableOf = (data: UserFeesData | null | undefined, isUsedQIVFee: boolean) =>
  isUsedQIVFee ? data?.PrivacyFees : data?.TokenFees

export const hasMultiLevelUsersFee = (data: UserFeesData | null | undefined): boolean =>
  !!(Number(data?.PrivacyFees?.Level2) || Number(data?.TokenFees?.Level2))

/** A fast level that only the other unit has can't be chosen: it would pay the bridge nothing. */
export const hasFastLevel = ({ data }: Pick<UserFees, 'data'>, isUsedQIVFee: boolean): boolean =>
  !!Number(tableOf(data, isUsedQIVFee)?.Level2)

/** False where the bridge wants a fee but names no readable one in that unit: the coins would leave with none paid. */
export const isPayableIn = (data: UserFeesData, isUsedQIVFee: boolean): boolean => {
  const level = tableOf(data, isUsedQIVFee)?.Level1
  if (level === undefined || level === null) return !Number(tableOf(data, !isUsedQIVFee)?.Level1)
  return Number(level) >= 0
}

interface TotalFeeRequest {
  fast2x?: boolean
  userFeesData?: UserFeesData | null
  /** The network fee, multiplied by the rate already. */
  feeEst?: number | null
  shadeDecimals?: number
  isUsedQIVFee: boolean
  hasMultiLevel?: boolean
}

/** The network fee and the bridge's fee of the chosen level together. */
export const getTotalFee = (request: TotalFeeRequest) => {
  const { fast2x, userFeesData, feeEst, shadeDecimals, isUsedQIVFee, hasMultiLevel } = request
  const table = tableOf(userFeesData, isUsedQIVFee)
  const userFee = Number(hasMultiLevel && fast2x ? table?.Level2 : table?.Level1) || 0
  const totalFee = Math.floor(userFee + Number(feeEst ?? 0))
  return { totalFee, totalFeeText: toAmountText(totalFee, shadeDecimals), userFee }
}

interface MaxAmountRequest {
  selectedPrivacy: Coin
  isUseTokenFee: boolean
  totalFee?: number | null
}

/** The balance, less the fee where that is paid from it. */
export const getMaxAmount = ({ selectedPrivacy: coin, isUseTokenFee, totalFee }: MaxAmountRequest) => {
  const fee = isUseTokenFee || coin.isMainCrypto ? (totalFee ?? 0) : 0
  const maxAmount = Math.max(Math.floor(certainPart(coin.amount ?? 0) - fee), 0)
  return { maxAmount, maxAmountText: toAmountText(maxAmount, coin.shadeDecimals) }
}

/** What the send form reads of the fee, in the unit that pays it. */
export const getFeeData = (state: EstimateFeeState, coin: Coin) => {
  const isUseTokenFee = state.actived !== QIV.id
  const pick = <Token, Qiv>(ofToken: Token, ofQIV: Qiv) => (isUseTokenFee ? ofToken : ofQIV)
  const fee = pick(state.feeShadeToken, state.feeQiv)
  const feeShadeDecimals = pick(coin.shadeDecimals ?? 0, QIV.shadeDecimals)
  const totalFee = pick(state.totalFeeShadeToken, state.totalFeeQiv)
  const isSend = state.screen === 'Send'
  const title = isSend ? 'Send anonymously' : 'Unshield my crypto'

  return {
    isUseTokenFee,
    fee,
    feeText: toAmountText(fee, feeShadeDecimals),
    feeUnit: pick(symbolOf(coin), QIV.symbol),
    feeUnitByTokenId: state.actived,
    feeShadeDecimals,
    minFee: pick(state.minFeeShadeTokenText, state.minFeeQivText),
    maxFee: pick(state.maxFeeShadeTokenText, state.maxFeeQivText),
    amount: coin.amount,
    amountText: state.amountText,
    screen: state.screen,
    rate: state.rate,
    minAmount: state.minAmount,
    minAmountText: state.minAmountText,
    ...getMaxAmount({ selectedPrivacy: coin, isUseTokenFee, totalFee }),
    isUsedQIVFee: !isUseTokenFee,
    shadeDecimals: coin.shadeDecimals,
    titleBtnSubmit: state.isFetching ? 'Calculating fee...' : title,
    isFetching: state.isFetching,
    isUnShield: state.screen === 'UnShield',
    isSend,
    isAddressValidated: state.isAddressValidated,
    isValidETHAddress: state.isValidETHAddress,
    isETH: coin.currencyType === ETH,
    userFees: state.userFees,
    isFetched: state.isFetched,
    userFee: pick(state.userFeeShadeToken, state.userFeeQiv),
    totalFee,
    totalFeeText: pick(state.totalFeeShadeTokenText, state.totalFeeQivText),
    types: state.types,
    actived: state.actived,
    fast2x: state.fast2x,
    feeQiv: state.feeQiv,
    feeShadeToken: state.feeShadeToken,
    feeQivText: state.feeQivText,
    feeShadeTokenText: state.feeShadeTokenText,
    isBTC: coin.currencyType === BTC,
    hasMultiLevel: state.userFees.hasMultiLevel,
    editableInput: true,
  }
}

export type FeeData = ReturnType<typeof getFeeData>

/** The total of an unshield in one unit, at the level that the bridge has for that unit. */
export const getUnshieldTotal = (feeData: FeeData, isUsedQIVFee: boolean, feeEst: number | null, fast2x: boolean) =>
  getTotalFee({
    fast2x,
    userFeesData: feeData.userFees.data,
    feeEst,
    shadeDecimals: isUsedQIVFee ? QIV.shadeDecimals : feeData.shadeDecimals,
    isUsedQIVFee,
    hasMultiLevel: hasFastLevel(feeData.userFees, isUsedQIVFee),
  })
