/*
 * Turns a POST body into a call of one method from a merged table and wraps the outcome as
 * `Result` or `Error`. Methods signal an expected failure by throwing `RpcError`; anything else is
 * logged and answered with a general error.
 */
import { Hono } from 'hono'
import type { NodeChain } from '../chain/types'
import { accountMethods } from './accountMethods'
import { chainMethods } from './chainMethods'
import { RpcError, type Method } from './method'
import { transactionMethods } from './transactionMethods'

/**
 * The full node: JSON-RPC 1.0 over POST. Every answer has HTTP status 200 and holds `Result` or `Error`
 * {Code, Message}; a refused transaction also has the chain's `Reason`.
 */
export const nodeService = (chain: NodeChain, more: Record<string, Method> = {}) => {
  // Later tables win, so an entry of `more` replaces a built-in one of the same name. Keys must be
  // in lower case, as the lookup lowers the name that was asked for.
  const methods = new Map<string, Method>(
    Object.entries({ ...transactionMethods(chain), ...accountMethods(chain), ...chainMethods(chain), ...more }),
  )
  return new Hono().post('/', async c => {
    let id: unknown = null
    try {
      const request = (await c.req.json().catch(() => undefined)) as
        { id?: unknown; method?: unknown; params?: unknown } | undefined
      // Set before the method is looked up, so that error answers carry the caller's id too.
      id = request?.id ?? null
      const method = typeof request?.method === 'string' ? methods.get(request.method.toLowerCase()) : undefined
      if (!method) throw new RpcError(-32601, 'The node does not know this method.')
      // The result is not awaited: a method must return its value directly, since a promise would
      // be written as an empty object and its rejection would miss the catch.
      return c.json({ Id: id, Result: method(request?.params) ?? null, Error: null })
    } catch (error) {
      if (!(error instanceof RpcError)) console.error('The full node failed:', error)
      const { code, message, reason } = error instanceof RpcError ? error : new RpcError(-32603, 'The node failed.')
      return c.json({ Id: id, Result: null, Error: { Code: code, Message: message, Reason: reason } })
    }
  })
}
