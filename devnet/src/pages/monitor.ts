/*
 * Serves `/monitor-detail`, which shows the state and the reward of one validator, named by the
 * mining key in the query. The key is looked up among the funded devices first and among the
 * stakes only if it is not there; both ways end in one `{ state, reward }` that the page prints.
 */
import { Hono } from 'hono'
import { html } from 'hono/html'
import type { NodeChain } from '../chain/types'
import { fromUnits } from '../coin/units'
import type { FundedStakes } from '../funded/fundedStakes'
import type { Stakes, Validator } from '../validators/stakes'
import { page } from './page'

const stateOf = (validator?: Omit<Validator, 'key'>) => {
  if (!validator) return 'This node is not staked.'
  // This check goes before the committee's: a validator that is on its way out is told as
  // unstaking even while it still sits in a committee.
  if (!validator.isAutoStake) return 'Unstaking: it leaves at the end of its term.'
  return validator.isInCommittee ? 'In a committee, creating blocks.' : 'Waiting to be selected.'
}

/** Page of one validator, by its mining key: with a stake of its owner's, or the one that its maker laid down. */
export const monitor = (chain: NodeChain, stakes: Stakes, funded: FundedStakes) => {
  const read = (key: string) => {
    const device = funded.byMiningKey(key)
    if (!device) {
      const time = chain.now()
      return { state: stateOf(stakes.validator(key, time)), reward: stakes.rewardOfKey(key, time) }
    }
    // A funded device counts as outside any committee, so it reads as waiting, or as unstaking
    // once `unstake` is set.
    const state = stateOf({ isInCommittee: false, isAutoStake: !device.unstake })
    return { state, reward: BigInt(funded.rewardOf(device)) }
  }

  return new Hono().get('/monitor-detail', c => {
    const key = c.req.query('mpk') ?? ''
    const { state, reward } = read(key)
    return c.html(
      page(
        'Node monitor',
        html`<h1>Node monitor</h1>
          <dl class="card">
            <dt>Mining key</dt>
            <dd><code>${key || '-'}</code></dd>
            <dt>State</dt>
            <dd>${state}</dd>
            <dt>Rewards</dt>
            <dd>${fromUnits(reward, 9)} QIV</dd>
          </dl>`,
      ),
    )
  })
}
