/*
 * Answers the contract calls by which a trade is priced: the factory finds a pair's address, the
 * pair tells its reserves, the router computes amounts along a path, and Multicall bundles several
 * calls into one. The pairs' own contracts are listed once, from `pairs.all()`, so a pair opened
 * after `pancakeContracts` has run gets no contract at its address.
 */
import { PANCAKE_CONSTANTS } from 'chain-sdk/protocol'
import { method, NATIVE, Revert, type Contract, type Contracts, type Hex } from '../outside/contract'
import type { Pair, Pairs } from './pairs'

const { routerV2, factoryAddress, multiCallContract } = PANCAKE_CONSTANTS.PANCAKE_TESTNET_CONFIGS

const multicall: Contract = [
  method(
    'function tryAggregate(bool, (address target, bytes callData)[]) view returns ((bool success, bytes returnData)[])',
    ([requireSuccess, calls]: [boolean, { target: string; callData: Hex }[]], { call }) =>
      calls.map(({ target, callData }) => {
        try {
          return { success: true, returnData: call(target, callData) }
        } catch (error) {
          // A `Revert` becomes a failed entry in its call's place, so results keep the order of
          // the calls. Other errors pass through even where failures are allowed.
          if (requireSuccess || !(error instanceof Revert)) throw error
          return { success: false, returnData: '0x' }
        }
      }),
  ),
]

/**
 * Reserves follow the order of `tokens`, so the first belongs to `token0`. The time goes out in
 * seconds, wrapped to 32 bits.
 */
const pairContract = (pair: Pair): Contract => [
  method('function token0() view returns (address)', () => pair.tokens[0]),
  method('function getReserves() view returns (uint112, uint112, uint32)', () => [
    ...pair.tokens.map(token => pair.reserves.get(token)),
    Math.floor(pair.time / 1000) % 2 ** 32,
  ]),
]

/** What a wallet asks for a quote. All of them read the very reserves that trades change. */
export const pancakeContracts = (pairs: Pairs): Contracts => ({
  [multiCallContract]: multicall,
  [factoryAddress]: [
    method(
      'function getPair(address, address) view returns (address)',
      ([a, b]: [string, string]) => pairs.find(a, b)?.address ?? NATIVE,
    ),
  ],
  [routerV2]: [
    method('function getAmountsOut(uint256, address[]) view returns (uint256[])', (args: [bigint, string[]]) =>
      pairs.amountsOut(...args),
    ),
    method('function getAmountsIn(uint256, address[]) view returns (uint256[])', (args: [bigint, string[]]) =>
      pairs.amountsIn(...args),
    ),
  ],
  ...Object.fromEntries(pairs.all().map(pair => [pair.address, pairContract(pair)])),
})
