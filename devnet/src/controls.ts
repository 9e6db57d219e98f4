import type { HttpBindings } from '@hono/node-server'
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response'
import { Hono, type MiddlewareHandler } from 'hono'
import type { Sessions } from './api/session'
import type { Bridge } from './bridge/bridge'
import type { Chain } from './chain/types'
import type { Devices } from './devices/devices'
import type { ExchangeControls } from './exchange/exchange'
import { reply } from './http/reply'
import type { OlderExchangeControls } from './older-exchange/controls'
import type { Portal } from './portal/portal'
import type { Switch } from './seed/switches'
import type { DeviceLogs } from './services/deviceNetwork'
import type { Push, PushMessage } from './services/push'
import type { Update, Updates } from './services/updates'
import type { Shop } from './shop/shop'
import type { Validators } from './validators/validators'
import type { Vendor } from './vendor/vendor'

// What tests do to the local network. A test that embeds it calls these functions; one that runs
// outside posts the list of arguments to /controls/<name>, such as ["0x…", "0.5"] to
// /controls/deposit, which exists only when the network was started with `controls: true`.

export interface Fault {
  /** text that the path contains, such as "/api/news" */
  path: string
  /** text that the body contains as well, such as the name of a node's method */
  body?: string
  /** milliseconds by which the answer comes late */
  delay?: number
  /** What is answered instead of asking the service. With "lost" the service does its work, and this is answered. */
  answer?: { status: number; body: unknown }
  /**
   * "refused": the connection ends before the service hears of it; "lost": it does its work, but nobody gets the
   * answer; "late": the connection ends at once, and the service hears of it after the `delay`
   */
  connection?: 'refused' | 'lost' | 'late'
  /** how many requests it meets; 1 when left out */
  times?: number
}

interface Options {
  chain: Chain
  exchange: ExchangeControls
  olderExchange: OlderExchangeControls
  validators: Validators['controls']
  devices: Devices['controls']
  vendor: Vendor
  deviceLogs: DeviceLogs
  moveClock: (milliseconds: number) => void
  sessions: Sessions
  bridge: Bridge
  portal: Portal
  push: Push
  updates: Updates
  switches: Map<string, Switch>
  shop: Shop
}

export type Controls = ReturnType<typeof createControls>

export const createControls = ({
  chain,
  exchange,
  olderExchange,
  validators,
  devices,
  vendor,
  deviceLogs,
  moveClock,
  sessions,
  bridge,
  portal,
  push,
  updates,
  switches,
  shop,
}: Options) => {
  let faults: Fault[] = []

  return {
    ...exchange,
    ...olderExchange,
    ...validators,
    ...devices,
    /** Spoils the next answers of a path. */
    fail: (fault: Fault) => {
      faults.push({ times: 1, ...fault })
    },
    /** Ends all faults that are still waiting. */
    heal: () => {
      faults = []
    },
    /** Every session token given so far is refused; new ones work. */
    expireTokens: () => sessions.expireAll(),
    /** The same for the access tokens of the device vendor. */
    expireVendorTokens: () => vendor.expireTokens(),
    /** The lines that wallets have sent to the remote log of the node features. */
    appLogs: () => deviceLogs.appLogs(),
    /** Refuses all session tokens for as long as this is true. */
    refuseTokens: (refusing: boolean) => {
      sessions.refusing = refusing
    },
    /** Stops blocks, and with them shields and unshields, or lets them go on. */
    confirm: (confirming: boolean) => {
      chain.confirming = confirming
    },
    /** Lets so many milliseconds pass for the chain and all services. */
    moveClock,
    /** Makes a ticket for an address and gives its id. */
    giveTicket: (address: string) => chain.giveTicket(address),
    /** Makes coins for an address; the amount is in base units. */
    give: (address: string, tokenID: string, amount: string | number) => chain.give(address, tokenID, amount),
    /** Pays whole coins to a deposit address on the outside chain. */
    deposit: (address: string, amount: string) => {
      if (portal.ownerOf(address)) portal.deposit(address, amount)
      else bridge.deposit(address, amount)
    },
    /** Sends a push message to everyone who listens, or to one topic. */
    push: (message: PushMessage, topic?: string) => push.broadcast(message, topic),
    offerUpdate: (update?: Partial<Update>) => updates.offer(update),
    /** Switches a feature of the wallet off, or on again. */
    switchFeature: (name: string, on: boolean, message = '') => {
      switches.set(name, { Name: name, Message: message, Disable: on ? 0 : 1 })
    },
    /** The orders of node devices, with what the chain shows of their payment. */
    shopOrders: () => shop.orders(),
    /** First fault that a request meets; it is used up. */
    takeFault: (path: string, body: string): Fault | undefined => {
      const fault = faults.find(({ path: part, body: text }) => path.includes(part) && (!text || body.includes(text)))
      if (fault && --fault.times! <= 0) faults = faults.filter(other => other !== fault)
      return fault
    },
    hasFaults: () => faults.length > 0,
  }
}

export const controlRoutes = (controls: Controls) =>
  new Hono().post('/:name', async c => {
    const name = c.req.param('name')
    if (!Object.hasOwn(controls, name)) return c.notFound()
    const text = await c.req.text()
    const operation = controls[name as keyof Controls] as (...values: unknown[]) => unknown
    return reply(c, operation(...(text ? (JSON.parse(text) as unknown[]) : [])))
  })

/** Lets requests meet the faults that tests have set. */
export const faulty =
  (controls: Controls): MiddlewareHandler<{ Bindings: HttpBindings }> =>
  async (c, next) => {
    if (!controls.hasFaults() || c.req.method === 'OPTIONS' || c.req.path.startsWith('/controls/')) return next()
    const fault = controls.takeFault(c.req.path, c.req.method === 'GET' ? '' : await c.req.text())
    if (!fault) return next()
    const hangUp = () => {
      c.env.outgoing.destroy()
      return RESPONSE_ALREADY_SENT
    }
    const { answer, connection } = fault
    if (connection === 'late') hangUp()
    if (fault.delay) await new Promise(resolve => setTimeout(resolve, fault.delay).unref())
    if (connection === 'refused') return hangUp()
    if (!answer || connection === 'lost') await next()
    if (answer) c.res = c.json(answer.body as object, answer.status as 200)
    else if (connection) c.res = hangUp()
  }
