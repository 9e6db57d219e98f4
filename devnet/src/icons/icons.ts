import { Hono, type Context } from 'hono'
import type { CustomCoins } from '../coin/customCoins'
import { coinPicture } from './coinPicture'

// Pictures of coins, drawn when they are first asked for: /icons/cmc/symbols/128x128/<SYMBOL>.png in
// either letter case, and the pictures that owners gave to the coins they minted.

const MOST_KEPT = 500

const send = (c: Context, picture: Uint8Array) =>
  c.body(new Uint8Array(picture), 200, { 'Content-Type': 'image/png', 'Cache-Control': 'public, max-age=86400' })

export const icons = (custom: CustomCoins) => {
  const drawn = new Map<string, Uint8Array>()

  return new Hono()
    .get('/coins/:file{[0-9a-f]+\\.png}', c => {
      const logo = custom.logo(c.req.param('file').slice(0, -4))
      return logo ? send(c, logo) : c.notFound()
    })
    .get('/cmc/symbols/:size/:file{[\\w-]{1,20}\\.png}', async c => {
      const symbol = c.req.param('file').slice(0, -4).toUpperCase()
      let picture = drawn.get(symbol)
      if (!picture) {
        // The drawing library is large; most runs of tests never need it.
        const { Resvg } = await import('@resvg/resvg-js')
        picture = new Resvg(coinPicture(symbol)).render().asPng()
        if (drawn.size < MOST_KEPT) drawn.set(symbol, picture)
      }
      return send(c, picture)
    })
}
