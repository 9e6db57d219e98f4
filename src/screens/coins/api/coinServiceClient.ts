import { CONSTANT_CONFIGS } from '@/constants/configs'
import { createHttpClient } from '@/platform/http'
import { failureOf } from '@/services/apiServiceClient'

/**
 * Requests to the coin service, by a path relative to it. They carry no credentials and resolve with the reply's
 * `Result`: `coinServiceClient.get<never, Row[]>('coins/tokenlist')`.
 */
export const coinServiceClient = createHttpClient({
  baseURL: CONSTANT_CONFIGS.TOKENS_URL,
  timeout: 20_000,
  headers: { 'Content-Type': 'application/json', Authorization: '' },
})

coinServiceClient.interceptors.response.use(
  ({ data }) => data?.Result,
  error => Promise.reject(failureOf(error)),
)
