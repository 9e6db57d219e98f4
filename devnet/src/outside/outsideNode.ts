/*
 * Serves a played chain over JSON-RPC. A posted request is looked up by its method name, and the
 * handler gets just the first parameter, which the readers check before the chain sees it.
 * Refusals by the readers or the contracts become JSON-RPC errors, while other errors are thrown
 * on. The played wallet uses the same readers.
 */
import { Hono } from 'hono'
import { Revert, type Hex } from './contract'
import type { OutsideChain } from './outsideChain'

class RpcError extends Error {
  constructor(
    readonly code: number,
    message: string,
  ) {
    super(message)
  }
}

/**
 * Makes a reader that gives the text back unchanged, in its own case, or throws the error for
 * invalid parameters.
 */
const checked = (form: RegExp, what: string) => (value: unknown) => {
  if (typeof value !== 'string' || !form.test(value)) throw new RpcError(-32602, `${what} is expected.`)
  return value as Hex
}
export const readAddress = checked(/^0x[0-9a-f]{40}$/i, 'An address')
/**
 * Bytes need an even number of digits, so '0x' passes and '0xabc' doesn't.
 */
export const readBytes = checked(/^0x([0-9a-f]{2})*$/i, 'Call data')
export const readQuantity = checked(/^0x[0-9a-f]+$/i, 'A hexadecimal number')

/** Played contracts have no byte code; this tells them from plain addresses. */
const CODE = '0xfe'

/**
 * Without leading zeros: 1337 becomes '0x539'.
 */
const quantity = (value: number | bigint) => `0x${value.toString(16)}`

/** The JSON-RPC of a played chain, as far as the wallet reads it. */
export const outsideNode = (chain: OutsideChain) => {
  const methods = new Map<unknown, (first: unknown) => string>([
    ['eth_chainId', () => quantity(chain.chainId)],
    ['eth_getBalance', owner => quantity(chain.balanceOf(readAddress(owner)))],
    ['eth_getCode', address => (Object.hasOwn(chain.contracts, readAddress(address).toLowerCase()) ? CODE : '0x')],
    ['eth_getTransactionCount', owner => quantity(chain.nonceOf(readAddress(owner)))],
    [
      'eth_call',
      request => {
        // `Object` turns a missing request into an empty one, so that `readAddress` refuses it
        // with a proper error.
        const { to, data, from } = Object(request) as Record<string, unknown>
        return chain.call(readAddress(to), readBytes(data), from === undefined ? undefined : readAddress(from))
      },
    ],
  ])

  return new Hono().post('/', async c => {
    // A body that isn't JSON ends up as an empty request and is answered as an unknown method with
    // a null id.
    const { id = null, method, params } = Object(await c.req.json().catch(() => null)) as Record<string, unknown>
    try {
      const answer = methods.get(method)
      if (!answer) throw new RpcError(-32601, 'There is no such method.')
      return c.json({ jsonrpc: '2.0', id, result: answer(Array.isArray(params) ? params[0] : undefined) })
    } catch (error) {
      // A contract's refusal gets code 3 and the usual "execution reverted" wording.
      const refusal = error instanceof Revert ? new RpcError(3, `execution reverted: ${error.message}`) : error
      if (!(refusal instanceof RpcError)) throw error
      return c.json({ jsonrpc: '2.0', id, error: { code: refusal.code, message: refusal.message } })
    }
  })
}
