/*
 * Asks Quorlan and PancakeSwap for a price and brings both answers into one shape, so that the
 * caller can compare them. The wrapper platformQuote does what both share: it skips a hidden
 * platform, stores the estimate or the reason for its absence, and turns a failure into a zero
 * result. The two wrapped functions only ask and convert. The caller must have put its question
 * into the state first, because watchQuote takes the question it finds there as the one being
 * answered.
 */
import BigNumber from 'bignumber.js'
import type { EstimateTradeRequest } from 'chain-sdk'
import { QIV_ID } from '@/constants/tokenIds'
import { Server } from '@/services/wallet/Server'
import { humanAmount } from '@/utils/numbers/decimal'
import type { RootState, Thunk } from '@/utils/store/state'
import { actionGetShadeDexV3Inst, requireClient } from '../client'
import { NOT_ON_PANCAKE } from './fillActions'
import { isQuoteForPairSelector } from './swapFormSelectors'
import {
  findTokenPancakeByIdSelector,
  hashmapContractIDsSelector,
  isExchangeVisibleSelector,
  swapSelector,
} from './swapSelectors'
import { actionChangeEstimateData, KEYS_PLATFORMS_SUPPORTED, NO_QUOTES } from './swapSlice'
import type { PlatformKey, TradeEstimate } from './swapTypes'

/** Has `sellamount` or `buyamount`, by the side that the user fixed. */
export type QuoteRequest = EstimateTradeRequest

/** What a platform takes and what it gives, in base units. */
export interface PlatformResult {
  minSellOriginalAmount: number
  maxBuyOriginalAmount: number
}

/**
 * Zero on both sides stands for no quote, so a caller has to test for it before taking the smaller
 * sell amount as the better one.
 */
const NO_RESULT: PlatformResult = { minSellOriginalAmount: 0, maxBuyOriginalAmount: 0 }

/** Tells what has become of the quote that is being made now. */
export const watchQuote = (getState: () => RootState) => {
  const question = () => swapSelector(getState()).data.question
  // Compared by identity: every new question is a new object, so asking for the same pair and
  // amount again also makes the earlier quote outdated.
  const watched = question()
  /** No later quote, set-up or reset has come. */
  const isNewest = () => question() === watched
  return { isNewest, isWanted: () => isNewest() && isQuoteForPairSelector(getState()) }
}

/** `amount` is that of the side which the user left open. */
type Answer = { estimate: TradeEstimate; amount: number }

/** A reason that the user can be told; any other failure may be the connection's. */
class NoPrice extends Error {}

/** A platform that fails keeps its reason with its quotes: the other may well serve, and then nobody asks. */
const platformQuote =
  (platform: PlatformKey, ask: (request: QuoteRequest) => Thunk<Promise<Answer>>) =>
  (request: QuoteRequest): Thunk<Promise<PlatformResult>> =>
  async (dispatch, getState) => {
    if (!isExchangeVisibleSelector(getState())(platform)) return NO_RESULT
    const { isWanted } = watchQuote(getState)
    let failure: string | undefined
    // Nothing is thrown further, so a caller that waits for both platforms with Promise.all still
    // gets the other one's result.
    const answer = await dispatch(ask(request)).catch((error: unknown) => {
      if (error instanceof NoPrice) failure = error.message
    })
    const estimate = answer?.estimate ?? { ...NO_QUOTES[platform], failure }
    // A failure is stored too, with the platform's empty quotes.
    if (isWanted()) dispatch(actionChangeEstimateData({ [platform]: estimate }))
    if (!answer) return NO_RESULT
    // The fixed side comes from the request and the open one from the answer: a sellamount of
    // '1000' answered with 250 gives 1000 and 250.
    return {
      minSellOriginalAmount: Number(request.sellamount ?? answer.amount),
      maxBuyOriginalAmount: Number(request.buyamount ?? answer.amount),
    }
  }

export const actionEstimateTradeForShadeDex = platformQuote(
  KEYS_PLATFORMS_SUPPORTED.quorlan,
  request => async dispatch => {
    const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
    const estimate = await client.getEstimateTrade(request)
    // A QIV fee of 0 means that the pair has no quote with its fee in QIV, so the quote with the
    // fee in the sold token is used even when QIV was chosen.
    const quote = request.feetoken === QIV_ID && estimate.feeQiv.fee ? estimate.feeQiv : estimate.feeToken
    return { estimate, amount: request.sellamount ? quote.maxGet : quote.sellAmount }
  },
)

const NO_PANCAKE_HERE = 'PancakeSwap has no prices on this network. Swap through Quorlan instead, on the Trade tab.'
const NO_ROUTE = 'PancakeSwap has no route for this swap. Try another amount, or another coin.'

export const actionEstimateTradeForPancake = platformQuote(
  KEYS_PLATFORMS_SUPPORTED.pancake,
  ({ selltoken, buytoken, sellamount, buyamount, minAcceptableAmount }) =>
    async (dispatch, getState) => {
      const find = findTokenPancakeByIdSelector(getState())
      const [sourceToken, destToken] = [find(selltoken), find(buytoken)]
      if (!sourceToken || !destToken) throw new Error(NOT_ON_PANCAKE)
      const { pancakeConfigs, bscConfigs } = await Server.getDefault()
      if (!pancakeConfigs || !bscConfigs) throw new NoPrice(NO_PANCAKE_HERE)

      // A request has one of the two amounts, so a missing sellamount means that the buy side was
      // fixed.
      const isSwapFromBuyToSell = !sellamount
      const [fixedToken, openToken] = isSwapFromBuyToSell ? [destToken, sourceToken] : [sourceToken, destToken]
      const { getBestRateFromPancake } = await import('../../api/outside-chain/pancakeRate')
      const best = await getBestRateFromPancake({
        sourceToken,
        destToken,
        amount: humanAmount(sellamount ?? buyamount, fixedToken.shadeDecimals),
        isSwapFromBuyToSell,
        leastAmount: minAcceptableAmount && humanAmount(minAcceptableAmount, destToken.shadeDecimals),
        listDecimals: hashmapContractIDsSelector(getState()),
        bscConfigs,
        pancakeConfigs,
      })
      // The amounts follow the route from the first token to the last. With the buy side fixed the
      // open amount is what goes in, the first; otherwise it is what comes out, the last.
      const output = best?.outputs.at(isSwapFromBuyToSell ? 0 : -1)
      if (!best || !output) throw new NoPrice(NO_ROUTE)
      // What is needed rounds up and what is given down: a part of a unit too little would refund the swap.
      const shielded = (units: string) =>
        humanAmount(units, openToken.decimals)
          .shiftedBy(openToken.shadeDecimals)
          .integerValue(isSwapFromBuyToSell ? BigNumber.ROUND_CEIL : BigNumber.ROUND_FLOOR)
      // With 18 decimals outside and 9 inside, 1500000001 outer units are 1.500000001 inner ones:
      // 2 when they have to be paid, 1 when they are received.
      const amount = shielded(output)
      const leastSellAmount = best.leastInput ? shielded(best.leastInput).toNumber() : undefined

      // The trading fee is asked for by the sell amount, so with the buy side fixed it can only be
      // requested once the rate is known.
      const srcQties = sellamount ?? amount.toFixed()
      const client = requireClient(await dispatch(actionGetShadeDexV3Inst()))
      const fee = await client.estimatePancakeTradingFee({ srcTokens: selltoken, destTokens: buytoken, srcQties })
      if (!fee) throw new Error('Can not estimate trading fee')

      const { originalTradeFee, tradeID, feeAddress, signAddress } = fee
      const quote = {
        isSignificant: false,
        maxGet: amount.toNumber(),
        route: best.paths,
        sellAmount: Number(srcQties),
        leastSellAmount,
      }
      // The trade fee is charged in QIV. The entry for the sold token therefore has a fee of 0.
      const [feeQiv, feeToken] = [
        { ...quote, fee: originalTradeFee },
        { ...quote, fee: 0 },
      ]
      return { estimate: { feeQiv, feeToken, tradeID, feeAddress, signAddress }, amount: quote.maxGet }
    },
)
