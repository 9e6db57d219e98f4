import { Hono } from 'hono'

/** Takes the wallet's usage reports and events, and forgets them. */
export const collector = () =>
  new Hono().post('/:kind{churn|events}', async c => {
    await c.req.text()
    return c.json({ Result: true })
  })
