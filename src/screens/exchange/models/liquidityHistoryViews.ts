/*
 * Turns the history records of contributions, removals and reward withdrawals into views with
 * ready texts. Each view spreads its record first and adds to it, with coins looked up through the
 * `coinOf` that the caller passes. Small helpers build the entry for one coin, and the exported
 * functions pair them with the record's lists.
 */
import type { ContributeHistory, RemoveLPHistory, SecondHalf, WithdrawFeeLPHistory } from 'chain-sdk'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { formatUtils } from '@/utils/numbers/formatUtils'
import { clippedAmount, fullAmount, withSymbol } from './coinTexts'

type CoinOf = (tokenId: string) => MaybeCoin

/**
 * Seconds become milliseconds: 1,700,000,000 is formatted as 1,700,000,000,000.
 */
const timeOf = ({ requestTime }: { requestTime: number }) => formatUtils.formatDateTime(requestTime * 1000)

/**
 * The same clipped text without and with the symbol, as a tuple so that callers can name both
 * parts.
 */
const textsOf = (amount: number, token: MaybeCoin) => {
  const text = clippedAmount(amount, token)
  return [text, withSymbol(text, token)] as const
}

/**
 * The defaults serve lists of unequal length: a coin with no amount or request at its index shows
 * 0 and an empty requestTx.
 */
const contributed = (token: MaybeCoin, contributeAmount = 0, requestTx = '') => {
  const [contributeAmountStr, contributeAmountSymbolStr] = textsOf(contributeAmount, token)
  return { token, contributeAmount, contributeAmountStr, contributeAmountSymbolStr, requestTx }
}

const returned = (token: MaybeCoin, returnAmount = 0, respondTx?: string) => {
  const [returnAmountStr, returnAmountSymbolStr] = textsOf(returnAmount, token)
  // A coin of which nothing came back has no respondTx, even if the record holds one at its index.
  return {
    token,
    returnAmount,
    returnAmountStr,
    returnAmountSymbolStr,
    respondTx: returnAmount ? respondTx : undefined,
  }
}

const removed = (token: MaybeCoin, amount?: number) => {
  // Unlike a default parameter, this also turns null and NaN into 0.
  const removeAmount = amount || 0
  const [removeAmountStr, removeAmountSymbolStr] = textsOf(removeAmount, token)
  return { token, removeAmount, removeAmountStr, removeAmountSymbolStr }
}

/** What stands behind the Refund or the Retry button. */
export interface SecondHalfOffer extends SecondHalf {
  title: string
  token: MaybeCoin
  pairHash: string
  nftId: string
  poolId: string
}

export const contributeViewOf = (item: ContributeHistory, coinOf: CoinOf) => {
  const { pairHash, nftid: nftId, poolId, requestTxs = [], respondTxs = [] } = item
  // Without a half, or with one whose amp is missing or 0, there is no offer and the view's field
  // is undefined. The half's own fields are spread first, so the ones named here win.
  const offer = (title: string, half?: SecondHalf): SecondHalfOffer | undefined =>
    half?.amp ? { ...half, token: coinOf(half.tokenId), title, pairHash, nftId, poolId } : undefined
  // Tokens, amounts and requests are parallel lists: index 1 of each belongs to the second coin.
  // contributeAmount must exist as soon as there are tokens.
  const contributes = (item.contributeTokens ?? []).map((tokenId, index) =>
    contributed(coinOf(tokenId), item.contributeAmount[index], requestTxs[index]),
  )
  return {
    ...item,
    key: requestTxs.join('-'),
    timeStr: timeOf(item),
    contributes,
    storageValue: (item.storageContribute ?? []).map(({ tokenId, contributeAmount, requestTx }) =>
      contributed(coinOf(tokenId), contributeAmount, requestTx),
    ),
    contributeAmountDesc: contributes.map(half => half.contributeAmountSymbolStr).join(' + '),
    returnValue: (item.returnTokens ?? []).map((tokenId, index) =>
      returned(coinOf(tokenId), item.returnAmount[index], respondTxs[index]),
    ),
    refundData: offer('Refund', item.refund),
    retryData: offer('Retry', item.retry),
  }
}

export const removeLPViewOf = (item: RemoveLPHistory, coinOf: CoinOf) => {
  // Both coins are always listed, in the record's order, even when one amount is 0.
  const removeData = [removed(coinOf(item.tokenId1), item.amount1), removed(coinOf(item.tokenId2), item.amount2)]
  const removeLPAmountDesc = removeData.map(side => side.removeAmountSymbolStr).join(' + ')
  return { ...item, timeStr: timeOf(item), removeData, removeLPAmountDesc }
}

export const withdrawFeeLPViewOf = (item: WithdrawFeeLPHistory, coinOf: CoinOf) => {
  // Here the list is an object from token id to amount. Rewards are written with every digit,
  // where the other views clip theirs.
  const rewards = Object.entries(item.withdrawTokens ?? {}).map(([tokenId, amount]) => {
    const token = coinOf(tokenId)
    const amountStr = fullAmount(amount, token)
    return { token, amountStr, amountSymbolStr: withSymbol(amountStr, token) }
  })
  return { ...item, timeStr: timeOf(item), rewards, showRewards: rewards.length > 0 }
}

/**
 * Derived from the functions, so that a field added to a view is in its type at once.
 */
export type ContributeView = ReturnType<typeof contributeViewOf>
export type RemoveLPView = ReturnType<typeof removeLPViewOf>
export type WithdrawFeeLPView = ReturnType<typeof withdrawFeeLPViewOf>
