/*
 * Works out which coins each activity offers, which stay chosen, and the figures that go with
 * them. Each choice builds its list from the exchange's state, keeps an earlier coin that is still
 * offered, finds the pair and asks for the balances last. The result is a partial record for the
 * caller to merge; nothing here writes to the store.
 */
import { QIVIDSTR, type SDXPairs } from 'chain-sdk'
import { Decimal } from '@/utils/numbers/decimal'
import type { LiquidityField, LiquidityToken } from './liquidityTypes'
import { findPair, findShare, ownPart } from './shareMath'

type BalanceOf = (tokenID: string) => Promise<number>

/** Which coins an activity offers, which of them stand chosen, and their figures. */
export type OutputChoice = (
  field: LiquidityField,
  sdxState: SDXPairs,
  balanceOf: BalanceOf,
) => Promise<Partial<LiquidityField>>

/**
 * Compares ids, so a token that was made anew still counts as the same coin. An empty list leaves
 * nothing chosen.
 */
const keepOrFirst = (offered: readonly LiquidityToken[], chosen?: LiquidityToken) =>
  offered.some(({ id }) => id === chosen?.id) ? chosen : offered[0]

const tokenOf = ({ tokens }: SDXPairs, id: string): LiquidityToken => {
  const token = tokens.find(listed => listed.id === id)
  // One unlisted coin rejects the whole choice, so no entry goes out without its symbol and
  // decimals.
  if (!token) throw new Error(`The exchange lists no coin ${id}`)
  return token
}

/**
 * The input side is always QIV here. Without an output coin no second balance is asked for, and it
 * stays undefined.
 */
const balancesWith = async (outputToken: LiquidityToken | undefined, balanceOf: BalanceOf) => ({
  inputBalance: await balanceOf(QIVIDSTR),
  outputBalance: outputToken && (await balanceOf(outputToken.tokenId || outputToken.id)),
})

export const contributeChoice: OutputChoice = async (field, { tokens, pairs }, balanceOf) => {
  // The input coin can't be its own partner.
  const outputList = tokens.filter(({ id }) => id !== field.inputToken?.id)
  const outputToken = keepOrFirst(outputList, field.outputToken)
  const pair = findPair(pairs, field.inputToken, outputToken)
  return { outputList, outputToken, pair, ...(await balancesWith(outputToken, balanceOf)) }
}

export const removeChoice: OutputChoice = async ({ inputToken, outputToken: chosen }, sdxState, balanceOf) => {
  // Only pools with QIV on either side count, and the coin offered is the other one, whichever
  // place it has in the pair.
  const outputList = sdxState.userPairs
    .filter(({ token1, token2 }) => token1.id === QIVIDSTR || token2.id === QIVIDSTR)
    .map(({ token1, token2 }) => tokenOf(sdxState, token1.id === QIVIDSTR ? token2.id : token1.id))
  const outputToken = keepOrFirst(outputList, chosen)
  const pair = findPair(sdxState.pairs, inputToken, outputToken)
  const own = findShare(sdxState.userPairs, inputToken, outputToken)
  // A share of 30 out of 200 in a pool that holds 1001 owns 150.15. `maxInputShare` then becomes
  // 151, while `maxInputShareOriginal` keeps 150.15 for reckoning the share to remove.
  const ownAmount = (token?: LiquidityToken) => ownPart(own, token && pair?.[token.id])
  return {
    outputList,
    outputToken,
    pair,
    share: own.share,
    totalShare: own.totalShare,
    sharePercent: pair && own.totalShare ? new Decimal(own.share).div(own.totalShare).toNumber() : 0,
    maxInputShareOriginal: ownAmount(inputToken),
    maxInputShare: Math.ceil(ownAmount(inputToken)),
    maxOutputShare: Math.ceil(ownAmount(outputToken)),
    ...(await balancesWith(outputToken, balanceOf)),
  }
}

export const withdrawChoice: OutputChoice = async (field, sdxState, balanceOf) => {
  const outputList = sdxState.feePairs.map(({ token1, token2, share }) => ({
    inputToken: tokenOf(sdxState, token1.id),
    outputToken: tokenOf(sdxState, token2.id),
    shareFee: share,
  }))
  // Withdrawals choose on both sides, each from its own column of the entries.
  const choose = (side: 'inputToken' | 'outputToken') =>
    keepOrFirst(
      outputList.map(entry => entry[side]),
      field[side],
    )
  const inputToken = choose('inputToken')
  const outputToken = choose('outputToken')
  // Both coins must match on their own sides; without such an entry the share is 0.
  const earned = outputList.find(
    entry => entry.inputToken.id === inputToken?.id && entry.outputToken.id === outputToken?.id,
  )
  return {
    outputList,
    inputToken,
    outputToken,
    pair: findPair(sdxState.pairs, inputToken, outputToken),
    share: earned?.shareFee ?? 0,
    inputBalance: inputToken ? await balanceOf(inputToken.id) : 0,
    outputBalance: outputToken ? await balanceOf(outputToken.id) : 0,
  }
}
