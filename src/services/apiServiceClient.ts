import { AxiosError, type AxiosRequestConfig } from 'axios'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { createCancelHandle, isCancel } from '@/platform/http'
import { logger } from './logger'
import { isApiAddress, sessionHttp, sessionToken, setTokenHeader } from './sessionHttp'

/** A path that contains this text, as a bare query item, cancels the request under way to the same path. */
export const CANCEL_KEY = 'cancelPrevious'

const REPLACED = 'Request cancelled'

/** How often one request is sent again with another token before it counts as refused for good. */
const MAX_RENEWALS = 2

export interface ApiRequestOptions extends AxiosRequestConfig {
  /** For the token request itself: a refusal is final, or it would wait for its own answer. */
  isTokenRequest?: boolean
}

/** Gives a session token other than the refused one. */
type Login = (refusedToken: string) => Promise<string>

interface Envelope {
  Result?: unknown
  Error?: { Code?: number; Message?: string } | null
}

let login: Login | undefined
let renewal: Promise<string> | undefined
const latest = new Map<string, ReturnType<typeof createCancelHandle>>()

/** The session-token service puts its login here when it is loaded. */
export const setLoginHook = (hook: Login | undefined): void => {
  login = hook
}

const notAuthorized = (rawError?: unknown) => new CustomError(ErrorCode.user_login_failed, { rawError })

const renewToken = async (refusedToken: string): Promise<string> => {
  if (refusedToken) logger.log('Token was expired')
  if (sessionToken() !== refusedToken) return sessionToken() // renewed while this request was under way
  if (!login) {
    console.debug('Token was expired, but can not re-new it!')
    throw notAuthorized()
  }
  const token = await login(refusedToken)
  setTokenHeader(token)
  return token
}

/** One renewal at a time: everybody who was refused meanwhile waits for it and shares its outcome. */
const sharedRenewal = (refusedToken: string): Promise<string> => {
  renewal ??= renewToken(refusedToken).finally(() => {
    renewal = undefined
  })
  return renewal
}

const serviceError = (body: unknown): CustomError | undefined => {
  const { Error: error } = (body ?? {}) as Envelope
  if (!error || typeof error !== 'object') return undefined
  const message = error.Message ?? (error.Code === undefined ? UNREADABLE_ANSWER : undefined)
  return new CustomError(String(error.Code), { name: CustomError.TYPES.API_ERROR, message })
}

/** What a request to one of the makers’ services failed with, as its callers get it. */
export const failureOf = (error: unknown): unknown => {
  if (isCancel(error)) {
    const isReplaced = (error as Error).message === REPLACED
    return isReplaced ? new CustomError(ErrorCode.api_request_cancelled) : error
  }
  if (!(error instanceof AxiosError)) return error
  if (!error.response) return new CustomError(ErrorCode.network_make_request_failed, { rawError: error })
  return serviceError(error.response.data) ?? error
}

const send = async (config: ApiRequestOptions, renewals = 0): Promise<unknown> => {
  const needsToken = !config.isTokenRequest && isApiAddress(sessionHttp.getUri(config))
  // The first requests of a run would only be refused.
  if (needsToken && login && !sessionToken()) await sharedRenewal('')
  const token = sessionToken()
  try {
    const { data } = await sessionHttp.request(config)
    // A service that answers "fine" with nothing but an error has failed all the same: callers drop the
    // records of burnt coins once a request has succeeded.
    const result = (data as Envelope | undefined)?.Result
    const error = result == null && serviceError(data)
    if (error) throw error
    return result
  } catch (error) {
    const isRefused = error instanceof AxiosError && error.response?.status === 401
    if (!isRefused || !needsToken) throw failureOf(error)
    if (renewals === MAX_RENEWALS) throw notAuthorized(error)
  }
  await sharedRenewal(token)
  return send(config, renewals + 1)
}

/** Cancels the request under way to the same path; sending this one again later doesn't cancel a newer one. */
const cancelPrevious = (path: string) => {
  latest.get(path)?.cancel(REPLACED)
  const handle = createCancelHandle()
  latest.set(path, handle)
  return handle.token
}

const call = <Result>(method: string, url: string, data: unknown, options?: ApiRequestOptions): Promise<Result> => {
  const config: ApiRequestOptions = { ...options, method, url, data, baseURL: CONSTANT_CONFIGS.API_BASE_URL }
  if (url.includes(CANCEL_KEY)) config.cancelToken = cancelPrevious(url)
  return send(config) as Promise<Result>
}

/**
 * Requests to the maker's API service. Paths are relative to it, with or without a slash before them, or
 * complete addresses. They resolve with the reply's `Result`; a failure that the service reports rejects with
 * a `CustomError` of its number and text. An expired session token is renewed without the caller noticing.
 */
export const apiServiceClient = {
  CANCEL_KEY,
  setTokenHeader,
  get: <Result = unknown>(path: string, options?: ApiRequestOptions) => call<Result>('get', path, undefined, options),
  post: <Result = unknown>(path: string, body?: unknown, options?: ApiRequestOptions) =>
    call<Result>('post', path, body, options),
  put: <Result = unknown>(path: string, body?: unknown, options?: ApiRequestOptions) =>
    call<Result>('put', path, body, options),
}
