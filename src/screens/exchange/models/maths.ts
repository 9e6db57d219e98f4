import BigNumber from 'bignumber.js'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal, humanAmount, type Amount } from '@/utils/numbers/decimal'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'
import { getShareDataValue, type ShareData } from '../state/liquidity/shareMaths'

// Rates and amounts as all of the exchange shows them. "Values" are base units; texts have the user's separators.

/** What the maths reads of a coin. */
export interface MathsToken {
  shadeDecimals?: number
  symbol?: string
  priceUsd?: number
}

export interface PairValues {
  token1?: MathsToken
  token2?: MathsToken
  token1Value?: Amount
  token2Value?: Amount
}

/** How many token2 one token1 is worth, to token2's decimals. */
export const getPairRate = ({ token1, token2, token1Value, token2Value }: PairValues): string | undefined => {
  try {
    const rate = humanAmount(token2Value, token2?.shadeDecimals).div(humanAmount(token1Value, token1?.shadeDecimals))
    return String(formatUtils.toFixed(rate.toNumber() || 0, token2?.shadeDecimals || 0))
  } catch {
    return undefined
  }
}

/** The same rate in base units of token2; 0 when there is none. */
export const getOriginalPairRate = (pair: PairValues): number =>
  convertUtils.toOriginalAmount(getPairRate(pair), pair.token2?.shadeDecimals)

/** "1 QIV = 1.5 USDT"; empty while anything is missing. */
export const getExchangeRate = (
  token1?: MathsToken,
  token2?: MathsToken,
  token1Value?: Amount,
  token2Value?: Amount,
): string => {
  if (!token1 || !token2 || !Number(token1Value) || !Number(token2Value)) return ''
  const rate = getOriginalPairRate({ token1, token2, token1Value, token2Value })
  return `1 ${token1.symbol ?? ''} = ${formatUtils.amountVer2(rate, token2.shadeDecimals)} ${token2.symbol ?? ''}`
}

/** The dollars that a shown amount is worth, in units of the coin's decimals, rounded up. */
export const convertToUSD = ({ amount, priceUsd, shadeDecimals }: MathsToken & { amount: unknown }): number =>
  new Decimal(convertUtils.toNumber(amount, true))
    .times(priceUsd ?? NaN)
    .times(new Decimal(`1e${shadeDecimals}`))
    .integerValue(BigNumber.ROUND_CEIL)
    .toNumber()

/** What a share holds of its pool's two coins. The dollar values are those of the amounts as they are shown. */
export const getPrincipal = ({
  token1,
  token2,
  shareData,
}: {
  token1: MathsToken
  token2: MathsToken
  shareData?: ShareData
}) => {
  const value = getShareDataValue({ inputToken: token1, outputToken: token2, shareData })
  const sideOf = (amount: DisplayAmount = 0, { symbol = '', priceUsd, shadeDecimals }: MathsToken) => {
    const usd = convertToUSD({ amount, priceUsd, shadeDecimals })
    return { text: `${amount} ${symbol}`, usd, usdHuman: convertUtils.toHumanAmount(usd, shadeDecimals) }
  }
  const first = sideOf(value.maxInputShareDisplayStr, token1)
  const second = sideOf(value.maxOutputShareDisplayStr, token2)
  return {
    token1: first.text,
    token2: second.text,
    str: `${first.text} + ${second.text}`,
    token1USD: first.usd,
    token2USD: second.usd,
    token1USDHuman: first.usdHuman,
    token2USDHuman: second.usdHuman,
  }
}

export const getShareStr = (share: Amount, totalShare?: Amount): string => {
  const percent = new Decimal(share ?? NaN).div(Number(totalShare) ? totalShare! : 1).times(100)
  return `${formatUtils.toFixed(percent.toNumber(), 3)}%`
}

const withSymbol = (value: Amount, token?: MathsToken) =>
  `${formatUtils.amountVer2(value, token?.shadeDecimals)} ${token?.symbol ?? ''}`

export const getPoolSize = (
  token1: MathsToken | undefined,
  token2: MathsToken | undefined,
  token1Value: Amount = 0,
  token2Value: Amount = 0,
): string => `${withSymbol(token1Value, token1)} + ${withSymbol(token2Value, token2)}`

/**
 * Typed text in base units; 0 for what the fields refuse as no number. A coin without decimals keeps a typed fraction,
 * so that the field's rule can refuse it.
 */
export const parseInputWithText = ({ text, token }: { text?: unknown; token?: MathsToken }): number =>
  convertUtils.toOriginalAmount(text, token?.shadeDecimals, token?.shadeDecimals !== 0)

interface Contribution {
  inputValue?: unknown
  outputToken?: MathsToken
  inputPool?: Amount
  outputPool?: Amount
}

/** The amount of the other coin that keeps a contribution at the pool's ratio, as a field takes it. */
export const calculateContributeValue = (contribution: Contribution): string | undefined => {
  const { inputValue, outputToken, inputPool, outputPool } = contribution
  if (!Number(inputPool) || !Number(outputPool)) return undefined
  if (!outputToken || typeof inputValue !== 'number' || !inputValue) return ''
  const value = new Decimal(inputValue).times(outputPool!).div(inputPool!)
  const { shadeDecimals } = outputToken
  return String(formatUtils.toFixed(convertUtils.toHumanAmount(value, shadeDecimals), shadeDecimals))
}
