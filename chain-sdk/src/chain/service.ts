import { SdkError } from '../errors'
import { noAnswer, requestJson } from './http'

interface CallOptions {
  /** makes it a POST */
  body?: object
  token?: string
}

/** A service's own codes, given in `detail`, mean other things than the numbers of this library. */
const REFUSED_BY_SERVICE = -9003

/** Shorter than for the node: a service that hangs must not hold back what the chain knows, nor a form that waits. */
const TIME_OUT = 8000

/** Asks one of the makers' services, which answer {Result} or {Error: {Code, Message}}. */
export const callService = async <T>(base: string, path: string, { body, token }: CallOptions = {}): Promise<T> => {
  const { data } = await requestJson(`${base.replace(/\/+$/, '')}/${path}`, {
    method: body ? 'POST' : 'GET',
    body,
    timeout: TIME_OUT,
    headers: token ? { Authorization: `Bearer ${token}` } : undefined,
  })
  const answer = data as { Result?: T; Error?: { Code: number; Message: string } }
  if (answer.Error) {
    const { Code, Message } = answer.Error
    if (typeof Message !== 'string' || !Message) throw noAnswer('The service')
    throw new SdkError(REFUSED_BY_SERVICE, Message, { detail: String(Code) })
  }
  if (answer.Result === undefined) throw noAnswer('The service')
  return answer.Result
}
