/*
 * Asks the API service for its rates for a trade on Ethereum and turns the reply into one quote.
 * `apiGetQuote` accepts a single protocol and passes the request on to `apiGetKyberQuote`, which
 * finds the service's chosen exchange in the list of rates. `fill` then writes amounts and fees
 * into the quote in place, and the network is worked out last, because it depends on the protocol
 * that `fill` has set.
 */
import { TRADING } from '@/constants/trading'
import { apiServiceClient } from '@/services/apiServiceClient'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { Decimal, type Amount } from '@/utils/numbers/decimal'
import { ratePath, type OutsideToken } from './query'

export interface QuotePriority {
  key: string
  tradingFee: number
  /** from 1, in rising order of the fee */
  number: number
  gasPrice?: number | string
}

/** A quote for a trade on Ethereum. It has no amounts when the service's choice isn't among its own rates. */
export interface Erc20Quote {
  maxAmountOut?: number
  maxAmountIn?: number
  expectAmount?: number | string
  protocol?: string
  dAppAddress?: string
  priorityList: Record<string, QuotePriority>
  network: string
  /** The service chose this chain's own exchange. */
  crossTrade: boolean
}

export interface QuoteRequest {
  inputToken: OutsideToken
  outputToken: OutsideToken
  amountIn?: Amount
  amountOut?: Amount
}

/**
 * Serves both for an entry of the list and for the reply around it, which can carry the same
 * fields.
 */
interface Rate {
  DappName?: string
  AmountInput?: number | string
  AmountOutput?: number | string
  RatioTrade?: number | string
  DappAddress?: string
  Fee?: { Name: string; QIVAmount?: number | string; GasPrice?: number | string }[]
}

/**
 * Does two jobs: the network of a quote whose protocol has none in the table, and the mark by
 * which a cross trade is known.
 */
const OWN_NETWORK = 'Quorlan'

/**
 * Cuts off the fraction, so '7.9' gives 7. A missing amount gives 0, and so does one that comes
 * out as NaN.
 */
const wholeOf = (amount: Amount): number => new Decimal(amount ?? 0).integerValue(Decimal.ROUND_DOWN).toNumber() || 0

const fill = (quote: Erc20Quote, entry: Rate, reply: Rate) => {
  // The chosen entry goes first and the reply fills its gaps. With `??`, a 0 in the entry counts
  // as a value and isn't replaced.
  const field = <Key extends keyof Rate>(key: Key) => entry[key] ?? reply[key]
  quote.maxAmountIn = wholeOf(field('AmountInput'))
  quote.maxAmountOut = wholeOf(field('AmountOutput'))
  quote.expectAmount = field('RatioTrade')
  quote.protocol = field('DappName')
  quote.dAppAddress = field('DappAddress')
  // Sorted on a copy, since `sort` would reorder the reply's own array. Fees of 2000 for 'fast'
  // and 100 for 'medium' make MEDIUM number 1 and FAST number 2.
  const fees = [...(field('Fee') ?? [])].sort((a, b) => wholeOf(a.QIVAmount) - wholeOf(b.QIVAmount))
  fees.forEach(({ Name, QIVAmount, GasPrice }, index) => {
    const key = Name.toUpperCase()
    quote.priorityList[key] = { key, tradingFee: wholeOf(QIVAmount), number: index + 1, gasPrice: GasPrice }
  })
}

/** Quotes the output for `amountIn`, or, without one, the input for `amountOut`. */
export const apiGetKyberQuote = async ({
  inputToken,
  outputToken,
  amountIn,
  amountOut,
}: QuoteRequest): Promise<Erc20Quote> => {
  // An `amountIn` of 0, or one that isn't a number, also counts as absent. With 0 in and 5 out,
  // the path asks for `AmountOut`.
  const amount = Number(amountIn)
    ? { AmountIn: convertUtils.toDecimals(amountIn, inputToken) }
    : { AmountOut: convertUtils.toDecimals(amountOut || 0, outputToken) }
  const reply =
    (await apiServiceClient.get<(Rate & { ListRate?: Rate[] }) | undefined>(
      ratePath(inputToken, outputToken, amount),
    )) ?? {}
  const chosen = reply.ListRate?.find(({ DappName }) => DappName === reply.DappName)

  const quote: Erc20Quote = { priorityList: {}, network: OWN_NETWORK, crossTrade: false }
  try {
    // `fill` changes `quote` as it goes, so if it throws halfway, the fields set before that stay
    // in the quote that is returned.
    if (chosen) fill(quote, chosen, reply)
  } catch (error) {
    console.debug('ERROR', error)
  }
  // A protocol that the table lacks gets the own network too, but `crossTrade` stays false for it:
  // that needs the table itself to name the own network.
  const network = TRADING.ERC20_NETWORK[quote.protocol ?? '']
  quote.network = network ?? OWN_NETWORK
  quote.crossTrade = network === OWN_NETWORK
  console.debug('RESPONSE GETTING QUOTE ERC20 BEST RATE: ', chosen)
  console.debug('RESPONSE GETTING QUOTE ERC20 DATA: ', quote)
  return quote
}

export const apiGetQuote = async ({
  protocol,
  ...request
}: QuoteRequest & { protocol?: string }): Promise<Erc20Quote> => {
  // As the function is async, the caller sees this as a rejected promise, and no request goes out.
  if (protocol !== TRADING.PROTOCOLS.KYBER) throw new Error(`There are no quotes from ${protocol}.`)
  return apiGetKyberQuote(request)
}

export const apiTradeShadeKyber = (body: object): Promise<unknown> => apiServiceClient.post('/uniswap/execute', body)
