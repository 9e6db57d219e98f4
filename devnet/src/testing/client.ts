/*
 * Gives tests an HTTP session with a running network, and a way to poll for a result. The login
 * goes out with an empty token and fetches the real one, which later requests send along. Error
 * replies are returned with their status instead of being thrown.
 */
import type { Devnet } from '../index'

interface Reply {
  status: number
  result?: unknown
  error?: { Code: number; Message: string }
}

/** Talks to a running network over HTTP, like a wallet that has logged in. */
export const logIn = async ({ url }: Devnet, device = 'test phone') => {
  // Read anew at each request, so `renew` also takes effect in the functions handed out before.
  let token = ''
  const request = async (method: string, path: string, body?: unknown): Promise<Reply> => {
    const response = await fetch(url + path, {
      method,
      headers: { Authorization: `Bearer ${token}` },
      body: body instanceof FormData ? body : body === undefined ? undefined : JSON.stringify(body),
    })
    const { Result, Error: error } = (await response.json()) as { Result?: unknown; Error?: Reply['error'] }
    return { status: response.status, result: Result, error }
  }
  const renew = async () => {
    const { result } = await request('POST', '/api/auth/new-token', { DeviceID: device, DeviceToken: `${device} push` })
    token = (result as { Token: string }).Token
  }
  await renew()
  return {
    renew,
    get: (path: string) => request('GET', path),
    post: (path: string, body: unknown = {}) => request('POST', path, body),
    put: (path: string, body: unknown) => request('PUT', path, body),
  }
}

/** Asks again until the answer is there. */
export const until = async <T>(ask: () => Promise<T | undefined | false> | T | undefined | false): Promise<T> => {
  const end = Date.now() + 60_000
  for (;;) {
    const answer = await ask()
    if (answer) return answer
    // Checked after asking, so there is at least one try. An answer of 0 or an empty string counts
    // as none.
    if (Date.now() > end) throw new Error('It did not happen in time.')
    await new Promise(resolve => setTimeout(resolve, 5))
  }
}
