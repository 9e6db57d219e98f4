import * as AbiFunction from 'ox/AbiFunction'

export type Hex = `0x${string}`

/** Stands for a chain's own coin wherever a token's address is expected. */
export const NATIVE = '0x0000000000000000000000000000000000000000'

/** A call or transaction fails, and changes nothing. */
export class Revert extends Error {}

/** Whole numbers by name: all that contracts remember. What was never set is 0. */
export interface Storage {
  get(name: string): bigint
  set(name: string, value: bigint): void
}

/** Coins have entered the vault for an account of the Quorlan chain. */
export interface DepositEvent {
  vault: string
  tokenID: string
  /** base units of the shielded coin */
  amount: string
  wallet: string
}

/** What a contract knows while it runs. Addresses are in lower case. */
export interface Context {
  self: string
  sender: string
  value: bigint
  storage: Storage
  /** Calls another contract, as this one. */
  call(to: string, data: Hex): Hex
  emit(event: DepositEvent): void
}

interface Method {
  selector: Hex
  run(data: Hex, context: Context): Hex
}

export type Contract = readonly Method[]

/** The contracts of a chain by their address in lower case. */
export type Contracts = Record<string, Contract>

/**
 * One function of a contract, by its signature in Solidity's words:
 *
 *     method('function balanceOf(address) view returns (uint256)', ([owner]: [string], { storage }) => …)
 *
 * Several results are given as a list.
 */
export const method = <Args extends unknown[]>(
  signature: string,
  run: (args: Args, context: Context) => unknown,
): Method => {
  const fn = AbiFunction.from(signature as never) as AbiFunction.AbiFunction
  const decode = (data: Hex) => {
    try {
      return (fn.inputs.length ? AbiFunction.decodeData(fn, data) : []) as unknown as Args
    } catch {
      throw new Revert(`The arguments of ${fn.name} can't be read.`)
    }
  }
  return {
    selector: AbiFunction.getSelector(fn),
    run: (data, context) => {
      if (context.value && fn.stateMutability !== 'payable') throw new Revert(`${fn.name} takes no coins.`)
      const result = run(decode(data), context)
      return fn.outputs.length ? AbiFunction.encodeResult(fn, result as never) : '0x'
    },
  }
}
