import type { Context, ErrorHandler } from 'hono'
import type { ContentfulStatusCode } from 'hono/utils/http-status'

/** A refusal that reaches the caller as {Error: {Code, Message}}. */
export class ServiceError extends Error {
  constructor(
    readonly code: number,
    message: string,
    readonly status: ContentfulStatusCode = 400,
  ) {
    super(message)
  }
}

/** Codes that the wallet knows; it has its own text for some of them. */
export const ErrorCode = {
  tokenExists: -1023,
  memoRequired: -1027,
  tokenNotSupported: -1029,
  fileType: -8001,
  fileSize: -8002,
  arguments: -9000,
  notFound: -9001,
  txAdded: -80002,
  amount: -80003,
  txHash: -80006,
  captcha: -80020,
  signature: -80021,
  internal: -1,
  token: -2,
} as const

export const reply = (c: Context, result: unknown) => c.json({ Result: result ?? null })

export const onError: ErrorHandler = (error, c) => {
  if (error instanceof ServiceError)
    return c.json({ Error: { Code: error.code, Message: error.message } }, error.status)
  console.error(`${c.req.method} ${c.req.path} failed:`, error)
  return c.json({ Error: { Code: ErrorCode.internal, Message: 'The service failed. Please try again.' } }, 500)
}

/** Address under which the caller reached us: links in replies must work on a phone too. */
export const originOf = (c: Context): string => new URL(c.req.url).origin

export type Body = Record<string, unknown>

/** JSON body of a request; an empty one counts as an empty record. */
export const bodyOf = async (c: Context): Promise<Body> => {
  const text = await c.req.text()
  if (!text) return {}
  try {
    const body: unknown = JSON.parse(text)
    if (body && typeof body === 'object' && !Array.isArray(body)) return body as Body
  } catch {
    // refused below, like a list or a bare value
  }
  throw new ServiceError(ErrorCode.arguments, 'The body must be a JSON record.')
}

/** A text member; numbers pass as their text. */
export const textOf = (body: Body, key: string): string => {
  const value = body[key]
  return typeof value === 'string' ? value.trim() : typeof value === 'number' ? String(value) : ''
}

export const requiredText = (body: Body, key: string): string => {
  const value = textOf(body, key)
  if (!value) throw new ServiceError(ErrorCode.arguments, `${key} is missing.`)
  return value
}
