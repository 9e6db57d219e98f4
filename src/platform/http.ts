import axios, { AxiosError, type AxiosInstance, type CreateAxiosDefaults } from 'axios'

const hide = (target: object, name: string) => {
  const value = (target as Record<string, unknown>)[name]
  if (value !== undefined)
    Object.defineProperty(target, name, { value, enumerable: false, configurable: true, writable: true })
}

/**
 * An error keeps the request and its reply for callers that send again, but out of the way of
 * everything that prints or serialises it: headers carry the session token, bodies carry keys.
 */
const harden = (error: unknown): unknown => {
  if (!(error instanceof AxiosError)) return error
  if (error.code === AxiosError.ETIMEDOUT) error.code = AxiosError.ECONNABORTED
  // The event of a broken connection leads to the request, too.
  for (const name of ['config', 'request', 'response', 'event']) hide(error, name)
  error.toJSON = () => ({ name: error.name, message: error.message, code: error.code, status: error.status })
  return error
}

/**
 * HTTP client with the options, interceptors and errors of axios. A time-out has the code
 * "ECONNABORTED"; an error without a reply has no `response`.
 */
export const createHttpClient = (options: CreateAxiosDefaults = {}): AxiosInstance => {
  const client = axios.create(options)
  client.interceptors.response.use(undefined, error => Promise.reject(harden(error)))
  return client
}

/** Plain requests: no base address, no credentials. */
export const http = createHttpClient({ timeout: 45_000 })

/** True for a request that its caller cancelled through an abort signal or a cancel token. */
export const isCancel = (error: unknown): boolean => axios.isCancel(error)

/** Cancels a request with a reason: give `token` as `cancelToken`; `error.message` is the reason. */
export const createCancelHandle = () => axios.CancelToken.source()
