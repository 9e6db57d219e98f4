/*
 * Joins the route groups into one Hono app made of two halves. Requests meet the open half first;
 * whatever it doesn't answer goes on to the closed half, where the session check puts the user
 * into the context before a handler runs. Handlers here and in the mounted groups read that user
 * instead of taking an id from the request. Accounts reported by a wallet are kept on its session
 * user, while recovery lists lie in a table of their own, shared by all users and found by key.
 */
import { Hono } from 'hono'
import type { Bridge } from '../bridge/bridge'
import type { Chain } from '../chain/types'
import type { CoinList } from '../coin/coinList'
import type { CustomCoins } from '../coin/customCoins'
import { bodyOf, ErrorCode, reply, requiredText, ServiceError, textOf, type Body } from '../http/reply'
import type { Switch } from '../seed/switches'
import type { Records } from '../store/records'
import type { Validators } from '../validators/validators'
import { bridgeRoutes } from './bridgeRoutes'
import { coinRoutes } from './coinRoutes'
import { newsRoutes } from './newsRoutes'
import type { ApiEnv, Sessions } from './session'
import { systemRoutes, versionRoutes } from './systemRoutes'

interface Options {
  chain: Chain
  validators: Validators
  records: Records
  sessions: Sessions
  coins: CoinList
  custom: CustomCoins
  bridge: Bridge
  switches: Map<string, Switch>
  /** the routes about node devices */
  devices: Hono
}

/**
 * Proves only that the value is an array. The entries are cast, not checked, so callers pick out
 * the fields they need.
 */
const listOf = (body: Body, key: string): Body[] => {
  const list = body[key]
  if (!Array.isArray(list)) throw new ServiceError(ErrorCode.arguments, `${key} must be a list.`)
  return list as Body[]
}

/**
 * The API service. Replies are {Result} or, with another status than 2xx, {Error: {Code, Message}}.
 * Everything but a new token and the latest version needs a valid session token.
 */
export const apiService = ({
  chain,
  validators,
  records,
  sessions,
  coins,
  custom,
  bridge,
  switches,
  devices,
}: Options) => {
  // Names and ids of the accounts of a master key, by its public key.
  const recovery = records.table<Body[]>('recovery')

  const open = new Hono().route('/', versionRoutes()).post('/auth/new-token', async c => {
    const body = await bodyOf(c)
    const { token, expiredAt } = sessions.logIn(requiredText(body, 'DeviceID'), requiredText(body, 'DeviceToken'))
    return reply(c, { Token: token, Expired: new Date(expiredAt).toISOString() })
  })

  const closed = new Hono<ApiEnv>()
    .use(sessions.check)
    .get('/auth/profile', c => {
      const { id, createdAt } = c.get('user')
      return reply(c, { ID: id, UserName: `wallet-${id}`, CreatedAt: new Date(createdAt).toISOString() })
    })
    .post('/auth/public-key', async c => {
      const accounts = listOf(await bodyOf(c), 'Data').map(account => ({
        publicKey: textOf(account, 'PublicKey'),
        paymentAddress: textOf(account, 'Wallet'),
        name: textOf(account, 'AccountName'),
      }))
      // Replaces the whole list: an account left out of this request is no longer found by
      // holdersOf.
      sessions.setAccounts(c.get('user'), accounts)
      return reply(c, true)
    })
    .get('/hd-wallet/recovery', c => reply(c, { Accounts: recovery.get(c.req.query('Key') ?? '') ?? [] }))
    .put('/hd-wallet/recovery', async c => {
      const body = await bodyOf(c)
      // Copies just these two fields, so anything else that the wallet sends along isn't stored.
      const accounts = listOf(body, 'Accounts').map(({ Name, AccountID }) => ({ Name, AccountID }))
      recovery.set(requiredText(body, 'Key'), accounts)
      return reply(c, true)
    })
    .route('/', systemRoutes(coins, switches))
    .route('/', devices)
    .route('/', newsRoutes(records))
    .route('/', coinRoutes(chain, coins, custom))
    .route('/', bridgeRoutes(bridge, coins))
    .route('/', validators.routes)
    .all('*', c => {
      throw new ServiceError(ErrorCode.notFound, `The service has no ${c.req.method} ${c.req.path}.`, 404)
    })

  // The order matters: the closed half checks every path that reaches it, so mounted first it
  // would demand a token for /auth/new-token as well.
  return new Hono().route('/', open).route('/', closed)
}
