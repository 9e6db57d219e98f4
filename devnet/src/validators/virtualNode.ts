/*
 * Plays a single validator node that a person starts and stops on a web page. The stored BLS key
 * is the only switch: while it is there, the listed methods are passed to an RPC service, and
 * without it they answer 503. What the node says of its state is looked up in the stakes, so a
 * node can run without being staked.
 */
import { Hono, type Context } from 'hono'
import { html } from 'hono/html'
import { blsKeyOfValidatorKey } from 'chain-sdk/protocol'
import type { NodeChain } from '../chain/types'
import type { Method } from '../node/method'
import { nodeService } from '../node/nodeService'
import { page } from '../pages/page'
import type { Records } from '../store/records'
import type { Stakes } from './stakes'

// A node on a machine of the user's own. The wallet knows one by IPv4 address and port only, and asks at
// /<method>: so it answers at the root of the local network's port. It is started on the page /virtual-node.

const METHODS = [
  'getpublickeymining',
  'getmininginfo',
  'getchainminingstatus',
  'getpublickeyrole',
  'getrewardamount',
  'listprivacycustomtoken',
]

export const openVirtualNode = (chain: NodeChain, stakes: Stakes, records: Records, shared: Record<string, Method>) => {
  /** Holds the BLS key while the node runs; the validator key is not kept. */
  const state = records.table<string>('virtual-node')
  const key = () => state.get('key') ?? ''

  // A text that gives no key changes nothing, so a node already running keeps its key.
  const run = (validatorKey: string) => {
    const blsKey = blsKeyOfValidatorKey(validatorKey.trim())
    if (blsKey) state.set('key', blsKey)
    return !!blsKey
  }
  const stop = () => state.remove('key')

  const status = () => {
    const validator = stakes.validator(key(), chain.now())
    return !validator ? 'notmining' : validator.isInCommittee ? 'mining' : 'waiting'
  }
  // The entries after the shared ones win where names are equal, and they speak for this node's
  // own key.
  const rpc = nodeService(chain, {
    ...shared,
    getpublickeymining: () => [`bls:${key()}`],
    getmininginfo: () => ({ ShardID: 0, MiningPublickey: key(), BeaconHeight: chain.height() }),
    getchainminingstatus: status,
  })

  const show = (c: Context, problem = '') => {
    const address = new URL(c.req.url).host.replace('localhost', '127.0.0.1')
    const running = html`<form class="card" method="post">
      <p>It runs. In the wallet, open Node, choose “Node Virtual” and add this address:</p>
      <p class="amount">${address}</p>
      <p class="soft">Mining key <code>${key()}</code></p>
      <button>Stop the node</button>
    </form>`
    const stopped = html`<form class="card" method="post">
      <label>
        Validator key of one of your keychains
        <input name="validatorKey" required autocomplete="off" spellcheck="false" />
      </label>
      ${problem && html`<p role="alert">${problem}</p>`}
      <button>Start the node</button>
    </form>`
    const content = html`<h1>Virtual node</h1>
      <p class="soft">This plays a node on a machine of your own.</p>
      ${key() ? running : stopped}`
    return c.html(page('Virtual node', content), problem ? 400 : 200)
  }

  const router = new Hono()
    .get('/virtual-node', c => show(c))
    .post('/virtual-node', async c => {
      const { validatorKey } = await c.req.parseBody()
      // The form of a running node has no such field, so its absence means stop. An empty field is
      // still a text and goes to `run`.
      if (typeof validatorKey !== 'string') stop()
      else if (!run(validatorKey)) return show(c, 'This is no validator key.')
      // Reads the key again, so the page shows the state after the change.
      return show(c)
    })
  for (const method of METHODS) {
    // The key is checked at each request, not when the route is made, so starting and stopping
    // work at once. Only the body is handed on, to the root of the service.
    router.post(`/${method}`, async c =>
      key() ? rpc.request('/', { method: 'POST', body: await c.req.text() }) : c.text('The node is stopped.', 503),
    )
  }

  return { router, run, stop }
}
