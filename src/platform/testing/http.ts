import { AxiosError, type AxiosInstance, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios'

/** What a canned server says. Without a status it is 200; nothing at all means "no reply". */
export type Answer = { status?: number; data?: unknown } | undefined

/**
 * Lets `handler` answer all requests of a client in place of the network, so that interceptors and
 * errors work as in the app.
 */
export const answerRequests = (
  client: AxiosInstance,
  handler: (request: InternalAxiosRequestConfig) => Answer | Promise<Answer>,
): void => {
  client.defaults.adapter = async config => {
    const answer = await handler(config)
    if (!answer) throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config)
    const { status = 200, data } = answer
    const response: AxiosResponse = { status, data, statusText: '', headers: {}, config }
    if (config.validateStatus?.(status) ?? true) return response
    throw new AxiosError(
      `Request failed with status code ${status}`,
      AxiosError.ERR_BAD_RESPONSE,
      config,
      undefined,
      response,
    )
  }
}
