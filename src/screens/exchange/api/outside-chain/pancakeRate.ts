import BigNumber from 'bignumber.js'
import * as AbiFunction from 'ox/AbiFunction'
import { PANCAKE_CONSTANTS, type PancakeToken } from 'chain-sdk'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { createChainClient, type ChainClient } from '@/services/outside-chain/chainClient'
import { toAddress, type Hex } from '@/services/outside-chain/hex'
import type { PancakeConfigs } from '@/services/wallet/ServerRecord'
import { Decimal } from '@/utils/numbers/decimal'
import { bestPath, type PairReserves } from './pancakeRoute'

const [TRY_AGGREGATE] = PANCAKE_CONSTANTS.MULTI_CALL_ABI
const [GET_PAIR] = PANCAKE_CONSTANTS.PANCAKE_FACTORY_ABI
const [GET_RESERVES, TOKEN_0] = PANCAKE_CONSTANTS.PANCAKE_PAIR_ABI
const [GET_AMOUNTS_OUT, GET_AMOUNTS_IN] = PANCAKE_CONSTANTS.PANCAKE_ABI

// The library lists these interfaces as plain data, so the types of their arguments and results are stated here.
const encode = (fn: AbiFunction.AbiFunction, ...args: unknown[]) => AbiFunction.encodeData(fn, args)
const decode = <Result>(fn: AbiFunction.AbiFunction, data: Hex) => AbiFunction.decodeResult(fn, data) as Result

type Call = { target: string; callData: Hex }
type CallResult = { success: boolean; returnData: Hex }

/** Every pair among the tokens, in two requests however many they are. */
const readPairs = async (client: ChainClient, configs: PancakeConfigs, tokens: string[]): Promise<PairReserves[]> => {
  const multicall = async (calls: Call[]) =>
    decode<CallResult[]>(
      TRY_AGGREGATE,
      await client.call(configs.multiCallContract, encode(TRY_AGGREGATE, false, calls)),
    )

  const target = toAddress(configs.factoryAddress)
  const candidates = tokens.flatMap((one, i) => tokens.slice(i + 1).map(other => [one, other] as const))
  const found = await multicall(candidates.map(both => ({ target, callData: encode(GET_PAIR, ...both) })))
  const pairs = candidates.flatMap((both, i) => {
    const address = found[i]?.success && toAddress(decode(GET_PAIR, found[i].returnData))
    return address && address !== CONSTANT_COMMONS.ETH_TOKEN_ADDRESS ? [{ both, address }] : []
  })
  if (!pairs.length) return []

  const questions = [encode(GET_RESERVES), encode(TOKEN_0)]
  const results = await multicall(
    pairs.flatMap(pair => questions.map(callData => ({ target: pair.address, callData }))),
  )
  if (results.length < 2) return []
  return pairs.map(({ both: [one, other] }, i) => {
    const [reserve0, reserve1] = decode<[bigint, bigint]>(GET_RESERVES, results[2 * i]!.returnData)
    const isInOrder = toAddress(decode(TOKEN_0, results[2 * i + 1]!.returnData)) === one
    return new Map([
      [one, isInOrder ? reserve0 : reserve1],
      [other, isInOrder ? reserve1 : reserve0],
    ])
  })
}

const unitsOf = (coins: BigNumber.Value, decimals: number) =>
  BigInt(new Decimal(coins).shiftedBy(decimals).toFixed(0, BigNumber.ROUND_FLOOR))

export interface PancakeRateRequest {
  sourceToken: PancakeToken
  destToken: PancakeToken
  /** Whole coins: of the source, or with `isSwapFromBuyToSell` of the destination. */
  amount: BigNumber.Value
  isSwapFromBuyToSell: boolean
  /** Whole coins of the destination that would do as well: `leastInput` is what they take along the same route. */
  leastAmount?: BigNumber.Value
  /** The tokens that a route may pass, by contract address. */
  listDecimals: Record<string, { symbol: string; decimals: number }>
  bscConfigs: { host: string }
  pancakeConfigs: PancakeConfigs
}

/**
 * The best route and the router's own amounts along it, input first, in base units of Binance Smart Chain. Nothing
 * when there is no route; a failed call rejects.
 */
export const getBestRateFromPancake = async (
  request: PancakeRateRequest,
): Promise<{ paths: string[]; outputs: string[]; leastInput?: string } | undefined> => {
  const { sourceToken, destToken, isSwapFromBuyToSell: isExactOutput, pancakeConfigs } = request
  const client = createChainClient(request.bscConfigs.host)
  const [source, dest] = [toAddress(sourceToken.contractIdGetRate), toAddress(destToken.contractIdGetRate)]
  const tokens = new Set([...Object.keys(request.listDecimals).map(toAddress), source, dest])
  const pairs = await readPairs(client, pancakeConfigs, [...tokens])

  const { decimals } = isExactOutput ? destToken : sourceToken
  const amount = unitsOf(request.amount, decimals)
  const paths = bestPath(pairs, { source, dest, amount, isExactOutput })
  if (!paths) return undefined

  const askRouter = async (fn: AbiFunction.AbiFunction, units: bigint) =>
    decode<bigint[]>(fn, await client.call(pancakeConfigs.routerV2, encode(fn, units, paths))).map(String)
  const [outputs, least] = await Promise.all([
    askRouter(isExactOutput ? GET_AMOUNTS_IN : GET_AMOUNTS_OUT, amount),
    request.leastAmount ? askRouter(GET_AMOUNTS_IN, unitsOf(request.leastAmount, destToken.decimals)) : undefined,
  ])
  return { paths, outputs, leastInput: least?.[0] }
}
