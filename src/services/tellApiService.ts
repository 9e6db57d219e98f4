import { UNREADABLE_ANSWER } from '@/errors/unreadableAnswer'
import { apiServiceClient } from './apiServiceClient'

/**
 * Posts a request of which only one thing matters: that the service has it. An answer without a `Result`, such as a
 * gateway's page or a hotel's log-in, isn't its word for that, and false is a no. Null counts: the service names its
 * failures in `Error`, and need have nothing to say of a success.
 */
export const tellApiService = async (path: string, body: object): Promise<unknown> => {
  const result = await apiServiceClient.post(path, body)
  if (result === undefined || result === false) throw new Error(UNREADABLE_ANSWER)
  return result
}
