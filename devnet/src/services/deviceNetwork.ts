import { Hono } from 'hono'

/** The service that node devices report to. No device has ever logged anything here. */
export const deviceNetwork = () =>
  new Hono()
    .get('/device', c => c.json({ Result: [] }))
    .post('/:log{device|app-logs}', async c => {
      await c.req.text()
      return c.json({ Result: true })
    })
