import {
  BURNER_ADDRESS,
  MetadataType,
  PANCAKE_ADDRESS,
  QIVIDSTR,
  type PancakeToken,
  type PancakeTradeMetadata,
  type WirePancakeTrade,
} from 'chain-sdk/protocol'
import { amountIn, mustPay, refuse, textIn, type Request, type RequestTable } from '../chain/requests'
import { rescale } from '../coin/units'
import { Revert } from '../outside/contract'
import { createPairs } from './pairs'

// A trade on PancakeSwap is a request like any other, and the pairs' reserves follow from the journal too. So one
// written line decides the burn, the trade on the other chain and the coins that come back: none can happen alone.

/** Base units of QIV, for the gas on the other chain: the same for every amount. */
export const TRADE_FEE = 250_000_000n

export type PairMetadata = {
  Type: typeof MetadataType.PANCAKE_PAIR
  Sides: [Side, Side]
}
type Side = { token: PancakeToken; reserve: string }

/** A request that has passed its check once, as the history lists it. */
export const rowOf = ({ id, time, metadata }: Pick<Request, 'id' | 'time' | 'metadata'>): WirePancakeTrade => ({
  requestTx: id,
  time,
  order: metadata as PancakeTradeMetadata,
  status: 'pending',
  respondTxs: [],
})

/** What the other chain reverts, this one refuses. */
const outside = <T>(work: () => T): T => {
  try {
    return work()
  } catch (error) {
    if (error instanceof Revert) refuse(error.message)
    throw error
  }
}

export type PancakeTrades = ReturnType<typeof createPancakeTrades>

export const createPancakeTrades = () => {
  const pairs = createPairs()
  const tokens = new Map<string, PancakeToken>()
  /** by payment address and trade id, oldest first */
  const answered = new Map<string, Map<string, WirePancakeTrade>>()

  const tokenIn = (request: Request, name: string) =>
    tokens.get(textIn(request, name)) ?? refuse('PancakeSwap does not trade this coin.')

  const read = (request: Request) => {
    const [sell, buy] = [tokenIn(request, 'SellTokenID'), tokenIn(request, 'BuyTokenID')]
    const { Path } = request.metadata
    const path = Array.isArray(Path) && Path.every(token => typeof token === 'string') ? Path : []
    const route = path.map(token => token.toLowerCase())
    if (route[0] !== sell.contractIdGetRate || route.at(-1) !== buy.contractIdGetRate)
      refuse('The route does not lead from the sold coin to the bought one.')
    if (new Set(route).size < route.length) refuse('The route passes a coin twice.')
    outside(() => pairs.hopsOf(route))
    const amount = amountIn(request, 'SellAmount') || refuse('The amount must be above 0.')
    return { sell, buy, route, amount, least: amountIn(request, 'MinAccept'), fee: amountIn(request, 'Fee') }
  }

  const note = (request: Request, outcome: Partial<WirePancakeTrade>) => {
    const rows = answered.get(request.from) ?? new Map<string, WirePancakeTrade>()
    answered.set(request.from, rows.set(textIn(request, 'TradeID'), { ...rowOf(request), ...outcome }))
  }

  const requests: RequestTable = {
    [MetadataType.PANCAKE_PAIR]: {
      address: PANCAKE_ADDRESS,
      seed: true,
      check: () => {},
      effect: ({ metadata }, { time }) => {
        const listed = ({ token, reserve }: Side) => {
          tokens.set(token.tokenID, token)
          return [token.contractIdGetRate, BigInt(reserve)] as const
        }
        const [a, b] = (metadata as PairMetadata).Sides
        pairs.open(listed(a), listed(b), time)
      },
    },

    [MetadataType.PANCAKE_TRADE]: {
      address: PANCAKE_ADDRESS,
      check: (request, waiting) => {
        const { sell, amount, fee } = read(request)
        if (fee < TRADE_FEE) refuse('The trading fee is too low.')
        mustPay(request, [
          [sell.tokenID, amount],
          [QIVIDSTR, fee],
        ])
        const tradeID = textIn(request, 'TradeID')
        const isTwin = ({ from, metadata }: Request) => from === request.from && metadata.TradeID === tradeID
        if (answered.get(request.from)?.has(tradeID) || waiting().some(isTwin))
          refuse('This trade has been sent already. Please check your history.')
      },
      effect: (request, block) => {
        const { sell, buy, route, amount, least } = read(request)
        const input = rescale(amount, sell.shadeDecimals, sell.decimals)
        const bought = rescale(outside(() => pairs.amountsOut(input, route)).at(-1)!, buy.decimals, buy.shadeDecimals)
        if (!bought || bought < least) refuse('The price has moved: the trade would get less than its minimum.')
        // What is less than one shielded unit stays in the pair.
        outside(() => pairs.swap(input, rescale(bought, buy.shadeDecimals, buy.decimals), route, block.time))
        block.pay(BURNER_ADDRESS, [[sell.tokenID, amount]], { Type: MetadataType.PANCAKE_BURN })
        const answer = block.mint(request.from, [[buy.tokenID, bought]])
        note(request, { status: 'completed', bought: String(bought), respondTxs: [answer] })
      },
      refused: (request, { refund }) => note(request, { status: 'refunded', respondTxs: [refund] }),
    },
  }

  return {
    requests,
    pairs,
    tokens: tokens as ReadonlyMap<string, PancakeToken>,
    /** oldest first; the address in its current format */
    answered: (address: string) => [...(answered.get(address)?.values() ?? [])],
  }
}
