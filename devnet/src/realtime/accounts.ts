/*
 * Plays the sign-in service for the database's client: it creates accounts, checks passwords, and
 * hands out and renews tokens. Accounts lie in the records under their email in lower case. A
 * token is signed with its account's own secret, and is later recognised by signing its text
 * again, so no list of tokens is kept.
 */
import { createHash, createHmac, randomBytes } from 'node:crypto'
import { Hono, type Context } from 'hono'
import { bodyOf, textOf } from '../http/reply'
import type { Records } from '../store/records'

interface Account {
  email: string
  passwordHash: string
  /** signs the account's tokens */
  secret: string
}

const TOKEN_SECONDS = 3600

const sha256 = (text: string) => createHash('sha256').update(text).digest('hex')
const part = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url')

/** Follows from the name, so that a played device can listen before a phone has created its account. */
export const uidOf = (email: string) => sha256(email.toLowerCase()).slice(0, 28)

const refuse = (c: Context, message: string) => c.json({ error: { code: 400, message } }, 400)

/** The database's accounts, over the calls that its official client makes to a sign-in emulator. */
export const openAccounts = (records: Records) => {
  const accounts = records.table<Account>('realtimeAccounts')

  const signed = (account: Account, text: string) =>
    `${text}.${createHmac('sha256', account.secret).update(text).digest('base64url')}`

  // By the machine's clock: the client renews by its own, wherever the chain's was moved.
  const tokenOf = (account: Account) => {
    const iat = Math.floor(Date.now() / 1000)
    // The lifetime is for the client, which renews by it. byToken doesn't look at exp, because the
    // same string is also the refresh token and has to be taken after the hour is over.
    const claims = { sub: uidOf(account.email), iat, exp: iat + TOKEN_SECONDS }
    return signed(account, `${part({ alg: 'HS256', typ: 'JWT' })}.${part(claims)}`)
  }

  const byToken = (token: unknown): Account | undefined => {
    // Header and claims are signed again with each account's secret until the whole token comes
    // out. A missing token or one that isn't a string equals none of them.
    const text = String(token).split('.').slice(0, 2).join('.')
    return accounts.values().find(account => signed(account, text) === token)
  }

  const session = (c: Context, account: Account) => {
    const token = tokenOf(account)
    const { email } = account
    return c.json({ localId: uidOf(email), email, idToken: token, refreshToken: token, expiresIn: `${TOKEN_SECONDS}` })
  }

  const identity = new Hono().post('/v1/:call', async c => {
    const body = await bodyOf(c)
    // Lower case comes before the hash, which covers the email as well. Otherwise the same
    // password would fail when the address is typed with other capitals.
    const email = textOf(body, 'email').toLowerCase()
    const passwordHash = sha256(`${email} ${textOf(body, 'password')}`)
    const known = accounts.get(email)
    switch (c.req.param('call')) {
      case 'accounts:signUp': {
        if (!email.includes('@')) return refuse(c, 'INVALID_EMAIL')
        if (known) return refuse(c, 'EMAIL_EXISTS')
        const account = { email, passwordHash, secret: randomBytes(16).toString('hex') }
        accounts.set(email, account)
        return session(c, account)
      }
      case 'accounts:signInWithPassword':
        // An unknown email and a wrong password get the same answer.
        return known?.passwordHash === passwordHash ? session(c, known) : refuse(c, 'INVALID_LOGIN_CREDENTIALS')
      case 'accounts:lookup': {
        const account = byToken(body.idToken)
        if (!account) return refuse(c, 'INVALID_ID_TOKEN')
        return c.json({ users: [{ localId: uidOf(account.email), email: account.email }] })
      }
      default:
        return refuse(c, 'OPERATION_NOT_ALLOWED')
    }
  })

  const renewal = new Hono().post('/v1/token', async c => {
    // The client sends this call as a form, not as JSON. Without the field the lookup finds no
    // account and the renewal is refused.
    const account = byToken(new URLSearchParams(await c.req.text()).get('refresh_token'))
    if (!account) return refuse(c, 'INVALID_REFRESH_TOKEN')
    const token = tokenOf(account)
    return c.json({ access_token: token, refresh_token: token, expires_in: `${TOKEN_SECONDS}` })
  })

  return {
    isSignedIn: (token: unknown) => !!byToken(token),
    /** By the prefixes that the client puts after the emulator's address. */
    services: { '/identitytoolkit.googleapis.com': identity, '/securetoken.googleapis.com': renewal },
  }
}
