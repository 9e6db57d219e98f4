import { createHash, randomBytes } from 'node:crypto'
import type { MiddlewareHandler } from 'hono'
import { ErrorCode, ServiceError } from '../http/reply'
import type { Records } from '../store/records'

/** One installation of the wallet. */
export interface User {
  /** hash of the device id */
  device: string
  id: number
  createdAt: number
  /** registration at the push service */
  pushToken: string
  /** accounts that it holds, for messages that concern one of them */
  accounts: { publicKey: string; paymentAddress: string; name: string }[]
}

export type ApiEnv = { Variables: { user: User } }

interface Token {
  device: string
  expiredAt: number
}

const LIFETIME = 7 * 86_400_000

/** Device ids and session tokens open a session, so only their hashes are kept. */
const hash = (secret: string) => createHash('sha256').update(secret).digest('hex')

export type Sessions = ReturnType<typeof openSessions>

export const openSessions = (records: Records, now: () => number) => {
  const tokens = records.table<Token>('tokens')
  const users = records.table<User>('users')
  let refusing = false

  for (const [key, token] of tokens.entries()) if (token.expiredAt < now()) tokens.remove(key)

  const userOf = (header: string | undefined): User | undefined => {
    const token = tokens.get(hash(header?.replace(/^Bearer /, '') ?? ''))
    return token && token.expiredAt > now() && !refusing ? users.get(token.device) : undefined
  }

  return {
    logIn: (deviceID: string, pushToken: string) => {
      const device = hash(deviceID)
      const user = users.get(device) ?? {
        device,
        id: users.values().length + 1,
        createdAt: now(),
        pushToken,
        accounts: [],
      }
      users.set(device, { ...user, pushToken })
      const token = randomBytes(32).toString('hex')
      const expiredAt = now() + LIFETIME
      tokens.set(hash(token), { device, expiredAt })
      return { token, expiredAt }
    },
    /** Refuses every request without a valid token. */
    check: (async (c, next) => {
      const user = userOf(c.req.header('Authorization'))
      if (!user) throw new ServiceError(ErrorCode.token, 'The session token is missing or has expired.', 401)
      c.set('user', user)
      await next()
    }) satisfies MiddlewareHandler<ApiEnv> as MiddlewareHandler<ApiEnv>,
    setAccounts: (user: User, accounts: User['accounts']) => users.set(user.device, { ...user, accounts }),
    /** Push registrations of the installations that hold an account. */
    holdersOf: (paymentAddress: string) =>
      users.values().flatMap(({ pushToken, accounts }) => {
        const account = accounts.find(held => held.paymentAddress === paymentAddress)
        return account ? [{ pushToken, publicKey: account.publicKey }] : []
      }),
    /** For tests: every token given so far is refused from now on. */
    expireAll: () => {
      for (const token of tokens.values()) token.expiredAt = 0
    },
    /** For tests: refuses all tokens, new ones too, while true. */
    set refusing(value: boolean) {
      refusing = value
    },
  }
}
