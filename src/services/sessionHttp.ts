import { CONSTANT_CONFIGS } from '@/constants/configs'
import { createHttpClient } from '@/platform/http'

let token = ''

/** Keeps the token for all later requests to the API service. */
export const setTokenHeader = (newToken: string): void => {
  token = newToken
}

export const sessionToken = (): string => token

/** Whether an address lies under the API service's: "https://api.x.org" is no part of "https://api.x.organic". */
export const isApiAddress = (address: string, base: string = CONSTANT_CONFIGS.API_BASE_URL): boolean =>
  address === base || ['/', '?'].some(boundary => address.startsWith(base + boundary))

/**
 * Plain HTTP requests by complete address. Those to the API service carry the session token, those to any
 * other host never do. For the API service's usual requests there is `apiServiceClient`.
 */
export const sessionHttp = createHttpClient({ timeout: 45_000 })

sessionHttp.interceptors.request.use(config => {
  if (isApiAddress(sessionHttp.getUri(config))) config.headers.set('Authorization', `Bearer ${token}`)
  return config
})
