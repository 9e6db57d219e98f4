import type { SDXPair, SDXUserPair } from 'chain-sdk'
import { Decimal } from '@/utils/numbers/decimal'
import type { LiquidityField, LiquidityToken } from './liquidityTypes'

type MaybeToken = LiquidityToken | undefined

export const findPair = (pairs: readonly SDXPair[], one: MaybeToken, other: MaybeToken): SDXPair | undefined =>
  one && other && pairs.find(pair => one.id in pair && other.id in pair)

export interface UserShare {
  share: number
  totalShare: number
  userPair?: SDXUserPair
}

export const findShare = (userPairs: readonly SDXUserPair[], one: MaybeToken, other: MaybeToken): UserShare => {
  const ids = one && other ? [one.id, other.id] : []
  const userPair = userPairs.find(({ token1, token2 }) => ids.includes(token1.id) && ids.includes(token2.id))
  return { share: userPair?.share ?? 0, totalShare: userPair?.totalShare ?? 0, userPair }
}

/** The share's part of an amount that lies in the pool; 0 where that can't be reckoned. */
export const ownPart = ({ share, totalShare }: UserShare, amount: unknown): number => {
  const part = new Decimal(share).div(totalShare).times(Number(amount))
  return part.isFinite() ? part.toNumber() : 0
}

/** How much of the share a removal gives up for the typed amount of the first coin. */
export const shareToRemove = ({
  inputValue,
  maxInputShareOriginal = 0,
  share = 0,
}: Pick<LiquidityField, 'inputValue' | 'maxInputShareOriginal' | 'share'>): number =>
  Math.min(share, Math.ceil(new Decimal(inputValue).div(maxInputShareOriginal).times(share).toNumber()))
