import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { Hono } from 'hono'

const FOLDER = join(__dirname, '../../../src/assets/fonts')

/** The wallet's own font, for the pages that it shows. */
export const fonts = () =>
  new Hono().get('/:weight{(?:Regular|Bold)}', async c =>
    c.body(await readFile(join(FOLDER, `InterDisplay-${c.req.param('weight')}.otf`)), 200, {
      'Content-Type': 'font/otf',
      'Cache-Control': 'public, max-age=86400',
    }),
  )
