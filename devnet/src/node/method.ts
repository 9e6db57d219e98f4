/** One call of the full node; `params` is what the caller sent, unchecked. */
export type Method = (params: unknown) => unknown

export class RpcError extends Error {
  constructor(
    readonly code: number,
    message: string,
    /** why the chain refused a transaction */
    readonly reason?: string,
  ) {
    super(message)
  }
}

const invalid = (what: string) => new RpcError(-32602, `${what} is missing or malformed.`)

/** First entry of a list of arguments. */
export const textParam = (params: unknown, what: string): string => {
  const value: unknown = Array.isArray(params) ? params[0] : undefined
  if (typeof value !== 'string' || !value) throw invalid(what)
  return value
}

/** The members of a record of arguments, also when it stands alone in a list. */
export const recordParam = (params: unknown): Record<string, unknown> => {
  const value: unknown = Array.isArray(params) ? params[0] : params
  if (!value || typeof value !== 'object') throw invalid('The record of arguments')
  return value as Record<string, unknown>
}

export const textOf = (record: Record<string, unknown>, key: string): string => {
  const value = record[key]
  if (typeof value !== 'string') throw invalid(key)
  return value
}

/** A count from 0 to `most`. */
export const countOf = (
  record: Record<string, unknown>,
  key: string,
  usual: number,
  most = Number.MAX_SAFE_INTEGER,
): number => {
  const value = record[key] ?? usual
  if (!Number.isSafeInteger(value) || (value as number) < 0) throw invalid(key)
  return Math.min(value as number, most)
}
