import * as AbiFunction from 'ox/AbiFunction'
import { http } from '@/platform/http'
import { toAddress, type Hex } from './hex'

/** The node answered, but with a refusal or with something that is no answer to the question. */
export class NodeError extends Error {
  override name = 'NodeError'
}

const QUANTITY = /^0x[0-9a-f]+$/i
const BYTES = /^0x([0-9a-f]{2})*$/i

type Reply = { result?: unknown; error?: { message?: unknown } } | null

export type ChainClient = ReturnType<typeof createChainClient>

/** Reads from a JSON-RPC node of Ethereum or of a chain like it. It holds no key and sends no transaction. */
export const createChainClient = (host: string) => {
  let lastId = 0
  let knownChainId: number | undefined

  const request = async (method: string, params: unknown[], form: RegExp): Promise<Hex> => {
    const { data } = await http.post<Reply>(host, { jsonrpc: '2.0', id: ++lastId, method, params })
    if (data?.error) throw new NodeError(`The network's node refused: ${String(data.error.message ?? method)}`)
    if (typeof data?.result !== 'string' || !form.test(data.result))
      throw new NodeError("The network's node gave an answer that can't be read.")
    return data.result as Hex
  }

  const quantity = async (method: string, ...params: unknown[]) => BigInt(await request(method, params, QUANTITY))

  const call = async (contract: string, data: Hex) =>
    request('eth_call', [{ to: toAddress(contract), data }, 'latest'], BYTES)

  return {
    call,
    getChainId: async () => (knownChainId ??= Number(await quantity('eth_chainId'))),
    getBalance: async (owner: string) => quantity('eth_getBalance', toAddress(owner), 'latest'),
    isContract: async (address: string) =>
      (await request('eth_getCode', [toAddress(address), 'latest'], BYTES)) !== '0x',
    /** Counts waiting transactions too: a nonce without them would replace one. */
    getTransactionCount: async (owner: string) =>
      Number(await quantity('eth_getTransactionCount', toAddress(owner), 'pending')),

    /** Calls a function of a contract that changes nothing, and gives its result. */
    read: async <const Fn extends AbiFunction.AbiFunction>(
      contract: string,
      fn: Fn,
      ...args: AbiFunction.encodeData.Args<Fn>
    ) => {
      const result = await call(contract, AbiFunction.encodeData<Fn>(fn, ...args))
      if (result === '0x') throw new NodeError('The network has no such contract.')
      return AbiFunction.decodeResult<Fn>(fn, result)
    },
  }
}
