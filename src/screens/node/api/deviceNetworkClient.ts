import type { AxiosRequestConfig } from 'axios'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { createHttpClient } from '@/platform/http'
import { failureOf } from '@/services/apiServiceClient'

/** A client of the maker's device-network service, without a token. It resolves with one member of the reply. */
export const createDeviceNetworkClient = (baseURL: string, member: 'Result' | 'Data') => {
  const http = createHttpClient({
    baseURL,
    timeout: 20_000,
    headers: { 'Content-Type': 'application/json', Authorization: '' },
  })
  const ask = <Result>(config: AxiosRequestConfig): Promise<Result | undefined> =>
    http.request<Record<string, Result> | undefined>(config).then(
      ({ data }) => data?.[member],
      error => Promise.reject(failureOf(error)),
    )
  return {
    http,
    get: <Result = unknown>(url: string, options?: AxiosRequestConfig) => ask<Result>({ ...options, url }),
    post: <Result = unknown>(url: string, data?: unknown) => ask<Result>({ method: 'post', url, data }),
  }
}

/** The service of the selected network. */
export const deviceNetworkClient = createDeviceNetworkClient(CONSTANT_CONFIGS.API_BASE_URL2, 'Result')
