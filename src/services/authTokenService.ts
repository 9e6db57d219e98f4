import { device } from '@/platform/device'
import { uuid } from '@/platform/random'
import { analyticsService } from './analyticsService'
import { apiServiceClient, setLoginHook } from './apiServiceClient'
import { authApi } from './authApi'
import { LocalStore } from './LocalStore'
import { cachePromise, clearCache, getCache } from './memoryCache'

const CACHE_KEY = 'AUTH_TOKEN'

/** In practice as long as the app runs; the service says when the token has expired. */
const LIFETIME = 100_000_000_000

/** A new session token for this phone. */
const getTokenNoCache = async (): Promise<string> => {
  const pushToken = await analyticsService.getToken()
  // Strict, since it is written back: the service knows the phone's owner by it.
  const storedId = await LocalStore.strict.getDeviceId()
  const deviceId = storedId || (await device.uniqueId()) || uuid()
  const { token } = await authApi.getToken(deviceId, pushToken)
  if (!storedId) await LocalStore.saveDeviceId(deviceId) // opening the wallet waits for it
  return token
}

const failures = new WeakSet<object>()

/** Whether this was thrown for want of a session token, however far it has travelled: nothing else is at fault then. */
const isTokenFailure = (error: unknown): boolean => error instanceof Object && failures.has(error)

const noteFailure = (error: unknown): never => {
  if (error instanceof Object) failures.add(error)
  throw error
}

/** The cache stops sharing a slow request, or one from before it was cleared; a second could name a new phone anew. */
let asking: Promise<string> | undefined

/** The session token; the API service is asked once per run, also when several want it at the start. */
const getToken = (): Promise<string> => {
  asking ??= cachePromise(CACHE_KEY, getTokenNoCache, LIFETIME)
    .catch(noteFailure)
    .finally(() => {
      asking = undefined
    })
  return asking
}

/** Gets the session token and puts it into all requests to the API service. A refused one isn't given again. */
const login = async (refusedToken?: string): Promise<string> => {
  if (refusedToken && getCache(CACHE_KEY) === refusedToken) clearCache(CACHE_KEY)
  const token = await getToken()
  apiServiceClient.setTokenHeader(token)
  return token
}

setLoginHook(login)

export const authTokenService = { getTokenNoCache, getToken, login, isTokenFailure }
