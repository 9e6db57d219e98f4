import { randomBytes } from 'node:crypto'
import { Hono } from 'hono'
import { ErrorCode, originOf, reply, ServiceError } from '../http/reply'

const LIFETIME = 120_000

const script = (tokenUrl: string) => `window.grecaptcha = {
  ready: function (work) { setTimeout(work, 0) },
  execute: function (siteKey) {
    if (!siteKey) return Promise.reject(new Error('The site key is missing.'))
    return fetch(${JSON.stringify(tokenUrl)}, { method: 'POST' })
      .then(function (response) { return response.json() })
      .then(function (body) {
        if (typeof body.Result !== 'string') throw new Error('The check has failed.')
        return body.Result
      })
  }
}
`

export type Captcha = ReturnType<typeof openCaptcha>

/**
 * Plays the human verification, and takes everybody for a human. A token serves one request, within two minutes.
 * Tokens live in memory only, so no restart makes a used one good again.
 */
export const openCaptcha = (now: () => number) => {
  const expiries = new Map<string, number>()
  /** By token: the request that it has served. */
  const served = new Map<string, { request: string; at: number }>()

  return {
    router: new Hono()
      .get('/api.js', c => c.body(script(`${originOf(c)}/captcha/token`), 200, { 'Content-Type': 'text/javascript' }))
      .post('/token', c => {
        for (const [old, expiry] of expiries) if (expiry < now()) expiries.delete(old)
        for (const [old, { at }] of served) if (at + LIFETIME < now()) served.delete(old)
        const token = randomBytes(24).toString('base64url')
        expiries.set(token, now() + LIFETIME)
        return reply(c, token)
      }),

    /**
     * Does the work of the token's one request. Browsers and phones repeat a request by themselves when its connection
     * breaks: the repeat succeeds as the first did, for a refusal would invite the user to withdraw again.
     * Refuses with a code of its own: on those for a wrong request a wallet gives up a provision that it has paid.
     */
    redeem: (token: string, request: string, work: () => void) => {
      if (served.get(token)?.request === request) return
      const expiry = expiries.get(token) ?? 0
      expiries.delete(token)
      if (expiry < now()) throw new ServiceError(ErrorCode.captcha, 'The human verification failed. Please try again.')
      work()
      served.set(token, { request, at: now() })
    },
  }
}
