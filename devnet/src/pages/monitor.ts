import { Hono } from 'hono'
import { html } from 'hono/html'
import type { NodeChain } from '../chain/types'
import { fromUnits } from '../coin/units'
import type { Stakes, Validator } from '../validators/stakes'
import { page } from './page'

const stateOf = (validator?: Validator) => {
  if (!validator) return 'This node is not staked.'
  if (!validator.isAutoStake) return 'Unstaking: it leaves at the end of its term.'
  return validator.isInCommittee ? 'In a committee, creating blocks.' : 'Waiting to be selected.'
}

/** Page of one validator, by its mining key. */
export const monitor = (chain: NodeChain, stakes: Stakes) =>
  new Hono().get('/monitor-detail', c => {
    const key = c.req.query('mpk') ?? ''
    return c.html(
      page(
        'Node monitor',
        html`<h1>Node monitor</h1>
          <dl class="card">
            <dt>Mining key</dt>
            <dd><code>${key || '-'}</code></dd>
            <dt>State</dt>
            <dd>${stateOf(stakes.validator(key, chain.now()))}</dd>
            <dt>Rewards</dt>
            <dd>${fromUnits(stakes.rewardOfKey(key, chain.now()), 9)} QIV</dd>
          </dl>`,
      ),
    )
  })
