import BigNumber from 'bignumber.js'
import type { PoolPair } from 'chain-sdk'
import { Decimal, decimalPlaces, humanAmount, type Amount } from '@/utils/numbers/decimal'
import { formatUtils, type DisplayAmount } from '@/utils/numbers/formatUtils'
import { getDecimalSeparator } from '@/utils/numbers/separators'

/**
 * Base units as an amount field takes them: in whole coins, to the nearest unit, without grouping. No double is
 * involved: it could write a large balance one unit too high.
 */
export const convertAmount = ({
  originalNum,
  shadeDecimals,
}: {
  originalNum: Amount
  shadeDecimals?: number
}): string =>
  humanAmount(originalNum, shadeDecimals)
    .decimalPlaces(decimalPlaces(shadeDecimals))
    .toFixed()
    .replace('.', getDecimalSeparator())

/** `amount` × `part` ÷ `whole`; 0 when that is no finite number. */
export const proportionOf = (amount: Amount, part: Amount, whole: Amount): BigNumber => {
  const result = new Decimal(amount ?? NaN).times(part ?? NaN).div(whole ?? NaN)
  return result.isFinite() ? result : new Decimal(0)
}

interface Partners {
  tokenId?: string
  pools?: readonly Pick<PoolPair, 'token1Id' | 'token2Id'>[]
  tokenIds?: readonly string[]
  ignoreTokens?: readonly (string | undefined)[]
}

/** The coins that can still form a new pool with `tokenId`, in their order. */
export const filterTokenList = ({ tokenId, pools = [], tokenIds = [], ignoreTokens = [] }: Partners): string[] => {
  const taken = new Set(ignoreTokens)
  for (const { token1Id, token2Id } of pools) {
    if (token1Id === tokenId) taken.add(token2Id)
    if (token2Id === tokenId) taken.add(token1Id)
  }
  return tokenIds.filter(id => !taken.has(id))
}

export interface ShareData {
  share?: number
  totalShare?: number
  token1PoolValue?: Amount
  token2PoolValue?: Amount
}

/** What a share is worth in its pool's two coins. */
export interface ShareValue {
  share?: number
  totalShare?: number
  /** Between 0 and 1. */
  sharePercent: number
  /** Base units, not rounded. */
  maxInputShare: number
  maxOutputShare: number
  maxInputHuman?: number
  maxOutputHuman?: number
  /** As a field takes them. */
  maxInputShareStr: string
  maxOutputShareStr: string
  maxInputShareDisplayStr?: DisplayAmount
  maxOutputShareDisplayStr?: DisplayAmount
}

const NO_SHARE: ShareValue = {
  share: 0,
  totalShare: 0,
  sharePercent: 0,
  maxInputShare: 0,
  maxInputShareStr: '',
  maxOutputShare: 0,
  maxOutputShareStr: '',
}

interface HeldShare {
  shareData?: ShareData
  inputToken?: { shadeDecimals?: number }
  outputToken?: { shadeDecimals?: number }
}

export const getShareDataValue = ({ shareData, inputToken, outputToken }: HeldShare): ShareValue => {
  if (!shareData) return NO_SHARE
  const { share, totalShare } = shareData
  const partOf = (poolValue: Amount, shadeDecimals?: number) => {
    const originalNum = proportionOf(poolValue, share, totalShare)
    return {
      units: originalNum.toNumber(),
      human: humanAmount(originalNum, shadeDecimals).toNumber(),
      text: convertAmount({ originalNum, shadeDecimals }),
      display: formatUtils.amountVer2(originalNum.integerValue(BigNumber.ROUND_FLOOR), shadeDecimals),
    }
  }
  const input = partOf(shareData.token1PoolValue, inputToken?.shadeDecimals)
  const output = partOf(shareData.token2PoolValue, outputToken?.shadeDecimals)
  return {
    share,
    totalShare,
    sharePercent: new Decimal(share ?? NaN).div(totalShare ?? NaN).toNumber(),
    maxInputShare: input.units,
    maxOutputShare: output.units,
    maxInputHuman: input.human,
    maxOutputHuman: output.human,
    maxInputShareStr: input.text,
    maxOutputShareStr: output.text,
    maxInputShareDisplayStr: input.display,
    maxOutputShareDisplayStr: output.display,
  }
}
