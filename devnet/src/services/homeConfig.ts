import { Hono } from 'hono'

/** Home configurations; the local network has none. */
export const homeConfig = () => new Hono().get('/v2/home-configs', c => c.json({ Result: [] }))
