/*
 * Asks the network's played BSC node for pair reserves and prices, and builds trade requests from
 * them. Every question is a named contract call, encoded and decoded with the wallet's interfaces,
 * and sent alone or bundled through the multicall contract. The reserves come out in contract
 * units, while a trade request takes and gives amounts in shade units, so the quote converts in
 * both directions.
 */
import * as AbiFunction from 'ox/AbiFunction'
import * as Address from 'ox/Address'
import { PANCAKE_CONSTANTS, QIVIDSTR, type PancakeToken, type PancakeTradeRequest, type ShadeDexV3 } from 'chain-sdk'
import { rescale } from '../coin/units'
import type { Devnet } from '../index'
import { NATIVE } from '../outside/contract'

const { MULTI_CALL_ABI, PANCAKE_ABI, PANCAKE_FACTORY_ABI, PANCAKE_PAIR_ABI, PANCAKE_TESTNET_CONFIGS } =
  PANCAKE_CONSTANTS
const { routerV2, factoryAddress, multiCallContract } = PANCAKE_TESTNET_CONFIGS
const FUNCTIONS = [...MULTI_CALL_ABI, ...PANCAKE_ABI, ...PANCAKE_FACTORY_ABI, ...PANCAKE_PAIR_ABI]

type Call = [to: string, name: string, ...args: unknown[]]
/**
 * The first function of that name wins, in the order of the lists above. The cast hides a name
 * that none of them has.
 */
const functionOf = (name: string) => FUNCTIONS.find(fn => fn.name === name) as AbiFunction.AbiFunction
const dataOf = ([, name, ...args]: Call) => AbiFunction.encodeData(functionOf(name), args)
const resultOf = <T>([, name]: Call, data: string) => AbiFunction.decodeResult(functionOf(name), data as never) as T

/** Asks the played node over HTTP, with the interfaces that the wallet has. */
export const callBsc = async <T>({ url }: Devnet, ...call: Call): Promise<T> => {
  const params = [{ to: call[0], data: dataOf(call) }, 'latest']
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method: 'eth_call', params })
  const answer = await fetch(`${url}/outside/bsc`, { method: 'POST', body })
  const { result, error } = (await answer.json()) as { result: string; error?: { message: string } }
  if (error) throw new Error(error.message)
  return resultOf<T>(call, result)
}

/** Nothing for a call that failed. */
export const multicall = async <T>(devnet: Devnet, calls: Call[], requireSuccess = false) => {
  const list = calls.map(call => ({ target: call[0], callData: dataOf(call) }))
  type Result = { success: boolean; returnData: string }
  const results = await callBsc<Result[]>(devnet, multiCallContract, 'tryAggregate', requireSuccess, list)
  // Results come in the order of the calls, and each is decoded by the call at its own index.
  return results.map(({ success, returnData }, i) => (success ? resultOf<T>(calls[i]!, returnData) : undefined))
}

/** The reserves of every pair of these coins by token id, found as a wallet finds them. */
export const pancakeReserves = async (devnet: Devnet, tokens: PancakeToken[]): Promise<Record<string, bigint>[]> => {
  // Each pair once, whichever coin comes first: three coins a, b, c give ab, ac and bc.
  const candidates = tokens.flatMap((a, i) => tokens.slice(i + 1).map(b => [a, b] as const))
  const addresses = await multicall<string>(
    devnet,
    candidates.map(([a, b]) => [factoryAddress, 'getPair', a.contractIdGetRate, b.contractIdGetRate]),
  )
  // Addresses are matched to candidates by index before the filter. Afterwards an index counts
  // existing pairs only, which is what the two questions below rely on.
  const pairs = candidates.map((coins, i) => ({ coins, at: addresses[i]! })).filter(({ at }) => at !== NATIVE)
  const ask = <T>(name: string) =>
    multicall<T>(
      devnet,
      pairs.map(({ at }) => [at, name]),
    )
  const [reserves, firsts] = [await ask<bigint[]>('getReserves'), await ask<string>('token0')]
  // A pair keeps its reserves in the order of its own tokens, not of our candidates: the coin that
  // is `token0` has reserve 0, the other reserve 1. The decoded address is put in lower case for
  // the comparison, since its letters may be of mixed case.
  return pairs.map(({ coins }, i) =>
    Object.fromEntries(
      coins.map(coin => [coin.tokenID, reserves[i]![coin.contractIdGetRate === firsts[i]!.toLowerCase() ? 0 : 1]!]),
    ),
  )
}

/** The request for selling so many base units along a route of symbols, for no less than the router says now. */
export const pancakeQuote = async (devnet: Devnet, client: ShadeDexV3, symbols: string[], amount: number) => {
  const tokens = await client.getPancakeTokens()
  const route = symbols.map(symbol => tokens.find(token => token.symbol === symbol)!)
  const [sell, buy] = [route[0]!, route.at(-1)!]
  const path = route.map(token => Address.checksum(token.contractIdGetRate))
  const input = rescale(BigInt(amount), sell.shadeDecimals, sell.decimals)
  // One amount for each stop of the route, beginning with the input itself. Only the last is what
  // the buyer gets.
  const amounts = await callBsc<bigint[]>(devnet, routerV2, 'getAmountsOut', input, path)
  const srcQties = String(amount)
  // Both payloads below carry the `tradeID` of this one estimate, which ties the payment to the
  // trade.
  const fee = (await client.estimatePancakeTradingFee({ srcTokens: sell.tokenID, destTokens: buy.tokenID, srcQties }))!
  return {
    burningPayload: {
      originalBurnAmount: amount,
      tokenID: sell.tokenID,
      signKey: fee.signAddress,
      feeAddress: fee.feeAddress,
      tradeFee: fee.originalTradeFee,
      info: fee.tradeID,
      feeToken: QIVIDSTR,
    },
    tradePayload: {
      tradeID: fee.tradeID,
      srcTokenID: sell.tokenID,
      destTokenID: buy.tokenID,
      paths: path.join(),
      srcQties,
      expectedDestAmt: String(rescale(amounts.at(-1)!, buy.decimals, buy.shadeDecimals)),
      isNative: buy.contracId === NATIVE,
    },
  } satisfies PancakeTradeRequest
}
