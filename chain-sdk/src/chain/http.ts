import { SdkError } from '../errors'

/** The other side gave no answer that can be read: whether it acted on the request is unknown. */
const NO_ANSWER = -9002

export const noAnswer = (who: string, detail?: string) =>
  new SdkError(NO_ANSWER, `${who} did not answer. Please check your internet connection and try again.`, { detail })

export interface Reply {
  status: number
  /** parsed JSON body; an empty record when the body is something else, such as a proxy's error page */
  data: unknown
}

const TIME_OUT = 20_000

export interface RequestOptions {
  method?: 'GET' | 'POST'
  body?: unknown
  headers?: Record<string, string>
  timeout?: number
  /** No second try: the caller must know that the first one may still be on its way. */
  once?: boolean
}

/**
 * One request with a time-out. Every HTTP status resolves; only no answer rejects.
 *
 * A connection that breaks at once is tried a second time: it was often an old one that the other side had closed.
 * Every request of this library may arrive twice without doing harm.
 */
export const requestJson = async (address: string, options: RequestOptions = {}): Promise<Reply> => {
  const { method = 'POST', body, headers, timeout = TIME_OUT, once } = options
  const abort = new AbortController()
  const timer = setTimeout(() => abort.abort(), timeout)
  const ask = () =>
    fetch(address, {
      method,
      signal: abort.signal,
      headers: { ...(body === undefined ? undefined : { 'Content-Type': 'application/json' }), ...headers },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
  try {
    const response = await ask().catch((error: unknown) => {
      if (once || abort.signal.aborted) throw error
      return ask()
    })
    return { status: response.status, data: parse(await response.text()) }
  } catch (error) {
    throw noAnswer('The network', error instanceof Error ? error.message : undefined)
  } finally {
    clearTimeout(timer)
  }
}

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text) ?? {}
  } catch {
    return {}
  }
}
