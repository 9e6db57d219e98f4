import { Hono } from 'hono'
import { html } from 'hono/html'
import { page } from './page'

/** Page of one validator, by its mining key. */
export const monitor = () =>
  new Hono().get('/monitor-detail', c =>
    c.html(
      page(
        'Node monitor',
        html`<h1>Node monitor</h1>
          <dl class="card">
            <dt>Mining key</dt>
            <dd><code>${c.req.query('mpk') ?? ''}</code></dd>
            <dt>State</dt>
            <dd>This node has not taken part in a committee yet.</dd>
          </dl>`,
      ),
    ),
  )
